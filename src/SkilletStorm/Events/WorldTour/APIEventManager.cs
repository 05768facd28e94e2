namespace SkilletStorm;

/// <summary>The endless event of each week. None runs.</summary>
public static partial class APIEventManager
{
    /// <summary>The event; nothing before the server was asked.</summary>
    public static ModelEvent? eventModel;

    /// <summary>The player comes from a level of the event.</summary>
    public static bool isPlayEvent;

    static APIEventManager() => StageHost.Stopped += () => (eventModel, isPlayEvent, isBackMap) = (null, false, false);

    /// <summary>Seconds that are left.</summary>
    public static int GetTimeRemainingEvent(out DateTime end)
    {
        if (!DateTimeUtils.TryParseExactFormat(eventModel?.time_to, out end)) return 0;
        return Math.Max((int)(end - TimeUtils.GetStableServerTime()).TotalSeconds, 0);
    }

    public static bool IsShowEndEvent(int id) => Settings.GetInt("vxk_end_" + DataUtils.Key(id)) == 1;

    public static void SetKeyShowEndEvent(int id) => Settings.Set("vxk_end_" + DataUtils.Key(id), 1);

    public static void CheckLastTimeEvent()
    {
    }

    /// <summary>Says from which level on the event is open, then goes on.</summary>
    public static void ShowPopupPlayToUnLock(Action? chooseOkCallBack) => chooseOkCallBack?.Invoke();
}
