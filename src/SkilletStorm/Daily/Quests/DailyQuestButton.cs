/*
 * Keeps the button on the map in step with DailyQuestManager, whose events and a check each second
 * lead to the red dot, the countdown and the bubble for new quests. While the quests are locked
 * the node is off and nothing is subscribed. A waiting reward goes before new quests, so the dot
 * hides the bubble.
 */
namespace SkilletStorm;

/// <summary>The daily quests on the map: how long their bar of gifts lasts, whether a reward waits, and whether there are new ones.</summary>
public sealed class DailyQuestButton : Component
{
    const string Quests = "Prefabs/UI/Achievement/UIDailyQuest";

    [FromTemplate] Button btnDailyQuest = null!;
    [FromTemplate] Label txtCountDown = null!;
    [FromTemplate] Image redDot = null!;
    [FromTemplate] Node newTaskBubble = null!;
    [FromTemplate] Sprite sprDotGem = null!, sprDotNote = null!;

    protected override void OnCreated() => btnDailyQuest.Clicked.Add(OnClickBtnDailyQuest);

    /// <summary>Only a level opens them, and after it the map is new.</summary>
    protected override void OnFirstFrame()
    {
        Node.Active = DailyQuestManager.IsUnLock();
        if (!Node.Active) return;
        DailyQuestManager.onUpdateScoreEvent += OnUpdateScoreEvent;
        DailyQuestManager.onUpdateRedDot += UpdateRedDot;
        DailyQuestManager.onTaskExpried += UpdateRedDot;
        this.EverySecond(DoLoopCheck);
        UpdateRedDot();
    }

    protected override void OnDestroyed()
    {
        // Removing a handler that was not added does nothing, so this also holds for a button that
        // stayed locked.
        DailyQuestManager.onUpdateScoreEvent -= OnUpdateScoreEvent;
        DailyQuestManager.onUpdateRedDot -= UpdateRedDot;
        DailyQuestManager.onTaskExpried -= UpdateRedDot;
    }

    void DoLoopCheck()
    {
        // Comes first, because a replaced quest raises onTaskExpried and so settles the red dot
        // before the bubble below reads it.
        DailyQuestManager.CheckExpriedTasks();
        txtCountDown.ShowTime((int)DailyQuestSegment.GetTimeSegmentLeft().TotalSeconds);
        newTaskBubble.Active = DailyQuestUtils.CanShowBubbleNewQuest() && !redDot.Node.Active;
    }

    void OnUpdateScoreEvent(int id) => UpdateRedDot();

    public void UpdateRedDot()
    {
        redDot.Sprite = DailyQuestManager.HasUnClaimTaskHasGems() ? sprDotGem : sprDotNote;
        redDot.Node.Active = DailyQuestManager.GetUnClaimTask() != null;
        if (!redDot.Node.Active) return;
        newTaskBubble.Active = false;
        WorldMapUIController.Instance?.uibottom.CheckShowNoteBtnArrow();
    }

    void OnClickBtnDailyQuest()
    {
        AudioManager.Instance.PlaySoundBtn();
        Open(null);
    }

    public static void Open(Action? onHide) => PopupManager.Instance.OpenPopupWindows(Quests, onHideCallBack: onHide);
}
