/*
 * Shows the map's leaderboard button only where there is a server and a template for the popup,
 * and opens that popup, or the no-internet notice, on a tap.
 */
namespace LeaderBoard;

/// <summary>The way from the map to the best players.</summary>
public sealed class LeaderBoardButton : Component
{
    protected override void OnCreated()
    {
        Node.Active = LeaderBoardManager.IsUnLock() && PopupManager.HasTemplate(UILeaderBoard.Template);
        Node.Get<Button>()!.Clicked.Add(OnClickButton);
    }

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows(UILeaderBoard.Template);
        else UIUtils.NoInternetNotice();
    }
}
