namespace EventSP;

/// <summary>The goal of a level of the event. There is an instance while it is open.</summary>
public sealed partial class UILevelGoal : UIPopWindows
{
    public readonly List<MsgIndicatorController> list_msg = [];

    static UILevelGoal() => StageHost.Stopped += () => Instance = null;

    public static UILevelGoal? Instance { get; private set; }
}
