/*
 * Shows the login gift and starts the Facebook login. The popup can step aside when the login
 * begins; otherwise it waits for events: it closes when the gift box is claimed, or when the login
 * finds an account that already existed. The gem top bar is shown with the popup and updated on
 * both ways out.
 */
namespace SkilletStorm;

/// <summary>Recommends to connect the account, and shows the gift for it.</summary>
public sealed partial class UIRecomentLogin : UIPopWindows
{
    [FromTemplate] Button btnFacebook = null!;
    [FromTemplate] Label txtNumCoin = null!;

    bool hideWhenClickBtn;

    /// <summary>It makes room as soon as the login begins.</summary>
    public void SetHideWhenClickBtn() => hideWhenClickBtn = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Both events are static, so OnDestroyed has to remove these handlers, or they would try
        // to close a popup that is gone.
        EventManager.onClaimGiftBoxLogin += OnClickBtnClose;
        EventManager.onAfterLoginEvent += GameLoginEvent;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EventManager.onClaimGiftBoxLogin -= OnClickBtnClose;
        EventManager.onAfterLoginEvent -= GameLoginEvent;
    }

    public override void InitBtnEvents()
    {
        // Without a configured gift the label keeps the text it has.
        if (GameConfigManager.Instance.tableGlobal.reward_tut_login?.config is [{ } gift, ..]) txtNumCoin.Text = UIUtils.GetFormatRewardText(gift);
        btnFacebook.Clicked.Clear();
        btnFacebook.Clicked.Add(OnClickBtnFacebook);
        // Marked when the buttons are set up, so it counts whatever the player answers.
        DataManager.GetDataModel().tutorial.SetInt("tut_login", 1);
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    void OnClickBtnFacebook()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Without internet the popup stays open after the notice, and the player can try again.
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        if (hideWhenClickBtn) OnClickBtnOutSide();
        APIServerManager.Instance.LoginByFacebook();
    }

    /// <summary>An account that existed already has had its gift.</summary>
    void GameLoginEvent(APIResultBase? result, bool loginCloud)
    {
        // A failed login, one without the cloud, or a first cloud login (firstLoginCloud is 1)
        // leaves the popup open; in the last case onClaimGiftBoxLogin can still close it.
        if (result is APILoginResult login && loginCloud && login.IsSucessRequest() && login.firstLoginCloud != 1) OnClickBtnClose();
    }

    public override void OnClickBtnClose()
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide()
    {
        // OnShow changed the top bar, so a tap outside must update it just as the close button
        // does.
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnOutSide();
    }
}
