namespace SkilletStorm;

/// <summary>The daily quests on the map: how long those of today last, and whether a reward waits.</summary>
public sealed class DailyQuestButton : Component
{
    const string Quests = "Prefabs/UI/Achievement/UIDailyQuest";

    [FromTemplate] Button btnDailyQuest = null!;
    [FromTemplate] Label txtCountDown = null!;
    [FromTemplate] Node redDot = null!;

    protected override void OnCreated() => btnDailyQuest.Clicked.Add(OnClickBtnDailyQuest);

    /// <summary>Only a level opens them, and after it the map is new.</summary>
    protected override void OnFirstFrame()
    {
        Node.Active = DailyQuestManager.IsUnLock();
        if (Node.Active) this.InvokeRepeatingSafe(UpdateEverySecond, 0, 1);
    }

    void UpdateEverySecond()
    {
        txtCountDown.Text = GameUtils.GetTimeStringMapBtn(DailyQuestManager.GetSecondsLeft());
        UpdateRedDot();
    }

    public void UpdateRedDot() => redDot.Active = DailyQuestManager.GetUnClaimTask() != null;

    void OnClickBtnDailyQuest()
    {
        AudioManager.Instance.PlaySoundBtn();
        Open(null);
    }

    public static void Open(Action? onHide) => PopupManager.Instance.OpenPopupWindows(Quests, onHideCallBack: onHide);
}
