namespace SkilletStorm;

/// <summary>The leader changes the team. Nothing counts before the server agrees.</summary>
public sealed class TeamEditController : UIPopWindows
{
    const string Emblems = "Prefabs/UI/Map/social/UISocialAvatar";

    [FromTemplate] TeamForm form = null!;
    [FromTemplate] Button btnConfirm = null!;

    TeamData teamData = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        form.btnAvatar.Clicked.Add(OnClickBtnAvatar);
        btnConfirm.Clicked.Add(OnClickBtnConfirm);
    }

    public override void OnShow()
    {
        base.OnShow();
        teamData = args as TeamData ?? teamData;
        form.Show(teamData, true);
    }

    /// <summary>The emblems come back here by themselves.</summary>
    void OnClickBtnAvatar()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(Emblems, popup => (popup as SocialAvatarController)?.InitData(false), teamData);
    }

    void OnClickBtnConfirm()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        UIUtils.ShowLoadIndicator();
        APIHandler.SendPost(new APITeamEdit(teamData.id, form.Profile), answer =>
        {
            if (!answer.IsSucessRequest())
            {
                Fail();
                return;
            }
            SocialManager.Instance.ClearMyTeamDataFromDict();
            SocialManager.Instance.LoadTeamDatas(OnChanged, true);
        }, (_, _) => Fail());
    }

    void OnChanged()
    {
        UIUtils.HideLoadIndicator();
        EventManager.RaiseOnTeamEditEvent();
        if (this.IsAlive()) OnClickBtnClose();
    }

    void Fail()
    {
        UIUtils.HideLoadIndicator();
        if (this.IsAlive()) TipText.Create(btnConfirm.Node, TipDirection.Up, "Social/UNEXPECTED_ERROR_MSG");
    }
}
