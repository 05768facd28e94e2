/*
 * Starts the Apple login directly, but leads to the Facebook login through the recommendation
 * popup, which is told to close as soon as its own button is tapped. A caller may leave one
 * follow-up action for the closing.
 */
namespace SkilletStorm;

/// <summary>Lets the player choose the account.</summary>
public sealed class UILoginOptions : LoginPopup
{
    const string Recommendation = "Prefabs/UI/Map/UIRecomentLogin";

    [FromTemplate] Button btnApple = null!, btnFaceBook = null!;
    [FromTemplate] Label txtNum = null!;

    Action? nextAction;

    /// <summary>Runs when the popup has closed.</summary>
    public void SetNextAction(Action? action) => nextAction = action;

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowGift(txtNum);
        btnApple.Clicked.Add(() =>
        {
            if (RequireNetwork()) APIServerManager.Instance.LoginByApple();
        });
        btnFaceBook.Clicked.Add(() => PopupManager.Instance.OpenPopupWindows(Recommendation, popup => (popup as UIRecomentLogin)?.SetHideWhenClickBtn()));
    }

    public override void OnClickBtnClose()
    {
        base.OnClickBtnClose();
        // The field is emptied before the call, so a second close does not repeat the action, and
        // an action set during the call is kept.
        var next = nextAction;
        nextAction = null;
        next?.Invoke();
    }
}
