namespace EventCT;

/// <summary>The places in a tournament.</summary>
public sealed partial class UILeaderBoard : UIPopWindows
{
    public bool isShowAnim;

    public void OnClickBtnChampion(int event_id, bool forceClick)
    {
    }

    public void OnClickBtnLeader(int event_id, bool forceClick)
    {
    }
}
