/*
 * Shows the stars the player has against the stars required, and previews the gift in a chest.
 * Open hands the reward to Init, which stores it and hooks the preview to the show callback, so
 * the gift appears without a click. Clicking the chest toggles the preview, and pressing elsewhere
 * hides it. The find button closes the popup and passes on to the large button of UISelectLevel.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>A chest on the road that the player has not reached: what is in it, and how many stars are still missing.</summary>
public sealed class UIRequireKeyLevel : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/UIRequireKeyLevel";
    const float PreviewSeconds = 2;

    [FromTemplate] Label txtNumKey = null!;
    [FromTemplate] Image progressBar = null!;
    [FromTemplate] Button btnChest = null!, btnFind = null!;
    [FromTemplate] ChestAnimation chestAnimation = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgRewardInfo = null!;

    /// <summary>Of the line around the count: over the empty bar, and over the filled one.</summary>
    [FromTemplate] Color colorProgressDefault, colorProgressFocus;

    GameRewards? currentReward;

    public static void Open(GameRewards? reward) => PopupManager.Instance.OpenPopupWindows(Template, popup => (popup as UIRequireKeyLevel)?.Init(reward));

    public void Init(GameRewards? gw)
    {
        currentReward = gw;
        onShowCallBack += OnPreviewCheft;
    }

    public override void OnShow()
    {
        base.OnShow();
        // The skin follows the chest clicked last on the panel, so SetChestType must run before
        // this popup shows. Without a living panel the skin is left as it is.
        if (UISelectLevel.Instance.IsAlive()) chestAnimation.SetSkin(UISelectLevel.Instance.ChestType);
        SetStarRequest();
    }

    public void SetStarRequest()
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        int stars = DataManager.GetInstance().GetStarInRest(restaurant), required = APIItemMapSupport.GetNumStarRequireLevel(restaurant);
        txtNumKey.Text = $"{stars}/{required}";
        // Max keeps a requirement of 0 from dividing by zero, and Clamp caps a surplus: 3 of 4
        // gives 0.75, 6 of 4 gives 1.
        progressBar.FillAmount = Math.Clamp((float)stars / Math.Max(required, 1), 0, 1);
        // Exactly half already counts as filled: 5/10 takes the focus colour, 4/10 the default.
        UIUtils.SetTextShadows(txtNumKey, progressBar.FillAmount >= 0.5f ? colorProgressFocus : colorProgressDefault);
    }

    protected override void OnFirstFrame()
    {
        btnChest.Clicked.Add(OnClickBtnChest);
        btnFind.Clicked.Add(OnClickBtnFind);
    }

    /// <summary>What no button takes.</summary>
    protected override void OnPointerDown(in Pointer p) => HidePreviewGift();

    /// <summary>A second click hides the preview again.</summary>
    public void OnClickBtnChest()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (msgRewardInfo.Node.Active) HidePreviewGift();
        else OnPreviewCheft();
    }

    public void HidePreviewGift() => msgRewardInfo.Hide();

    void OnPreviewCheft()
    {
        // Comparing with true stops a null reward as well as an empty one.
        if (currentReward?.HasReward() != true) return;
        msgRewardInfo.Node.Active = true;
        msgRewardInfo.SetInfor(currentReward);
        msgRewardInfo.Show();
        msgRewardInfo.AutoHide(PreviewSeconds);
    }

    public void OnClickBtnFind()
    {
        OnClickBtnClose();
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    }
}
