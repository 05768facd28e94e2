/*
 * Shared base of the server trouble popups: the OK button closes, while support closes and then
 * opens the help conversation, or the no-internet notice when the device is offline.
 */
namespace SkilletStorm;

/// <summary>The game's server has trouble. The player can go on, or ask.</summary>
public abstract class ServerErrorPopup : UIPopWindows
{
    [FromTemplate] Button btnOk = null!, btnSupport = null!;

    public override void InitBtnEvents()
    {
        btnOk.Clicked.Add(OnClickBtnClose);
        // Support is hidden where the help service is not available, so OnClickBtnSupport goes to
        // its Instance without asking again.
        btnSupport.Node.Active = AIHelpServiceManager.IsAvailable;
        btnSupport.Clicked.Add(OnClickBtnSupport);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnOk.Clicked.Clear();
        btnSupport.Clicked.Clear();
    }

    void OnClickBtnSupport()
    {
        OnClickBtnClose();
        if (GameUtils.HasInternet()) AIHelpServiceManager.Instance.ShowConversationWithConfig();
        else UIUtils.NoInternetNotice();
    }
}
