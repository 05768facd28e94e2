/*
 * Shows the login gift and starts the Facebook login when there is a network. The gem top bar
 * appears with the popup, and its former state is updated on closing, whichever way the popup is
 * left.
 */
namespace SkilletStorm;

/// <summary>Recommends the one account that most players have.</summary>
public sealed class UIRecomentLogin : LoginPopup
{
    [FromTemplate] Button btnFacebook = null!;
    [FromTemplate] Label txtNumCoin = null!;

    bool hideWhenClickBtn;

    /// <summary>It makes room as soon as the login begins.</summary>
    public void SetHideWhenClickBtn() => hideWhenClickBtn = true;

    public override void InitBtnEvents()
    {
        ShowGift(txtNumCoin);
        // Emptied first, so that a repeated call leaves one handler and a tap starts one login.
        btnFacebook.Clicked.Clear();
        btnFacebook.Clicked.Add(() =>
        {
            if (!RequireNetwork()) return;
            // This leads to OnClickBtnClose, so the top bar is updated before the login starts.
            if (hideWhenClickBtn) OnClickBtnOutSide();
            APIServerManager.Instance.LoginByFacebook();
        });
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    public override void OnClickBtnClose()
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
