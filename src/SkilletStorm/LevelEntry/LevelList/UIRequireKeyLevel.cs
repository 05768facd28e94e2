using Gameplay;

namespace SkilletStorm;

/// <summary>A chest on the road that the player has not reached: what is in it, and how many stars are still missing.</summary>
public sealed class UIRequireKeyLevel : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/UIRequireKeyLevel";
    const float PreviewSeconds = 2, PreviewOnOpening = 4;

    [FromTemplate] Label txtNumKey = null!;
    [FromTemplate] Image progressBar = null!;
    [FromTemplate] Button btnChest = null!, btnFind = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgRewardInfo = null!;
    GameRewards? currentReward;

    public static void Open(GameRewards? reward, int level) =>
        PopupManager.Instance.OpenPopupWindows(Template, popup => (popup as UIRequireKeyLevel)?.Init(reward, level));

    public void Init(GameRewards? gw, int level)
    {
        currentReward = gw;
        var stars = DataManager.GetInstance().GetStarInRest(GameplayManager.CurrentRestaurant);
        txtNumKey.Text = $"{stars}/{level}";
        progressBar.FillAmount = Math.Clamp((float)stars / level, 0, 1);
        OnPreviewCheft(PreviewOnOpening);
    }

    public override void InitBtnEvents()
    {
        btnChest.Clicked.Add(OnClickBtnChest);
        btnFind.Clicked.Add(OnClickBtnFind);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnChest.Clicked.Clear();
        btnFind.Clicked.Clear();
    }

    /// <summary>A second tap hides the preview again.</summary>
    public void OnClickBtnChest()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (msgRewardInfo.Node.Active) msgRewardInfo.Node.Active = false;
        else OnPreviewCheft(PreviewSeconds);
    }

    void OnPreviewCheft(float seconds)
    {
        msgRewardInfo.Node.Active = currentReward?.HasReward() == true;
        if (!msgRewardInfo.Node.Active) return;
        msgRewardInfo.SetInfor(currentReward!);
        msgRewardInfo.Show();
        msgRewardInfo.AutoHide(seconds);
    }

    public void OnClickBtnFind()
    {
        OnClickBtnClose();
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    }
}
