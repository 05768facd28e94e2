namespace LeaderBoard;

/// <summary>The screen of the best players. There is an instance while it is open.</summary>
public sealed partial class UILeaderBoard : UIPopWindows
{
    static UILeaderBoard() => StageHost.Stopped += () => Instance = null;

    public static UILeaderBoard? Instance { get; private set; }

    public void UpdateLeaderBoard()
    {
    }
}
