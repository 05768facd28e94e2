namespace SkilletStorm;

/// <summary>The goal of a level of the tour. There is an instance while it is open.</summary>
public sealed partial class LevelGoalEventController : UIPopWindows
{
    public readonly List<MsgIndicatorController> list_msg = [];

    static LevelGoalEventController() => StageHost.Stopped += () => Instance = null;

    public static LevelGoalEventController? Instance { get; private set; }
}
