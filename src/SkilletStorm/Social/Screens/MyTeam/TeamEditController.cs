/*
 * Fills a form from the team passed as args and sends the form's profile under that team's id.
 * Once the server agrees, the player's cached team is cleared and loaded again, and only then does
 * the edit event tell the other team screens to redraw.
 */
namespace SkilletStorm;

/// <summary>The leader changes the team. Nothing counts before the server agrees.</summary>
public sealed class TeamEditController : UIPopWindows
{
    const string Emblems = "Prefabs/UI/Map/social/UISocialAvatar";

    [FromTemplate] TeamForm form = null!;
    [FromTemplate] Button btnConfirm = null!;

    readonly Errand saving = new();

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
        // Without a team in args the last one stays, or the blank one at first.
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
        if (saving.Press()) APIHandler.Ask(new APITeamEdit(teamData.id, form.Profile), answer =>
        {
            if (!saving.End(answer, btnConfirm.Node)) return;
            SocialManager.Instance.ClearMyTeamDataFromDict();
            SocialManager.Instance.LoadTeamDatas(OnChanged, true);
        });
    }

    void OnChanged()
    {
        // Raised even if this window is gone, because the change is already saved and other
        // screens still show the old team.
        EventManager.RaiseOnTeamEditEvent();
        if (this.IsAlive()) OnClickBtnClose();
    }
}
