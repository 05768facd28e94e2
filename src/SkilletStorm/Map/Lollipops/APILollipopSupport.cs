namespace SkilletStorm;

/// <summary>
/// The rules of the lollipop cart: it makes a batch of lollipops after each one taken, which waits until the player comes. Its level says how
/// many, how fast, and how many the player can keep.
/// </summary>
public static partial class APILollipopSupport
{
    public const string KEY_LEVEL_LOLLIPOP = "lvl_lollipop", KEY_COUNT_TIME_LOLLIPOP = "time_lollipop";

    public static LollipopConfigure[] ArrayLollipop = [];
    public static int MaxLevelLollipop = 6;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static int Stock => DataManager.GetDataModel().currency.LollipopBooster;

    public static void GetConfigureLollipop(LollipopConfigure[] data)
    {
        ArrayLollipop = data;
        MaxLevelLollipop = data.Length;
    }

    // The level.

    public static int GetLevelLollipop() => Math.Max(Common.GetInt(KEY_LEVEL_LOLLIPOP, 1), 1);

    public static void SetLevelLollipop(int level) => Common.SetInt(KEY_LEVEL_LOLLIPOP, level);

    public static void AddLevelLollipop() => SetLevelLollipop(GetLevelLollipop() + 1);

    public static LollipopConfigure GetCurrentLevelLollipopConfigure() =>
        ArrayLollipop.Length == 0 ? new() : ArrayLollipop[Math.Min(GetLevelLollipop(), ArrayLollipop.Length) - 1];

    public static bool IsCurrentFullCapacity() => Stock >= GetCurrentLevelLollipopConfigure().capacity;

    // The wait for the next batch.

    /// <summary>A wait runs, or has run out unseen.</summary>
    public static bool HasTimeLollipop() => GetTimeLollipop() != "";

    public static string GetTimeLollipop() => Common.GetString(KEY_COUNT_TIME_LOLLIPOP);

    public static void SetTimeLollipop() => Common.SetTime(KEY_COUNT_TIME_LOLLIPOP, Clock.Local);

    public static void DeleteKeyCountTime() => Common.SetString(KEY_COUNT_TIME_LOLLIPOP, "");

    /// <summary>Seconds; -1 when nothing is awaited. A clock that was turned back makes nobody wait longer than ever.</summary>
    public static int GetTimeRemainingNextClaim()
    {
        if (!HasTimeLollipop()) return -1;
        var wait = GetCurrentLevelLollipopConfigure().time_wait;
        return DateTimeUtils.TryParseExactFormat(GetTimeLollipop(), out var since) ? (int)Math.Clamp(wait - (Clock.Local - since).TotalSeconds, 0, wait) : 0;
    }

    /// <summary>Ends a wait that is over.</summary>
    /// <returns>The seconds that are left, 0 when a batch is ready.</returns>
    public static int FollowClock()
    {
        var left = Math.Max(GetTimeRemainingNextClaim(), 0);
        if (left < 1 && HasTimeLollipop()) DeleteKeyCountTime();
        return left;
    }

    /// <summary>What it costs not to wait.</summary>
    public static int GetSpeedUpPrice(int secondsLeft)
    {
        foreach (var (threshold, price) in GetCurrentLevelLollipopConfigure().costs_speed_up)
            if (threshold < secondsLeft) return price;
        return 0;
    }

    /// <summary>Reminds of a batch that will be ready while the game is closed.</summary>
    public static void CheckPushNotification()
    {
        if (GameUtils.IsBoostUnlocked(BOOST_TYPE.LOLLIPOP) && !IsCurrentFullCapacity() && GetTimeRemainingNextClaim() is > 0 and var seconds)
            DeviceNotification.SendNotification(seconds, I18nExtension.GetTextI18n("Notification/push_noti_lollipop_full"), "", LocalNotificationEnum.Lollipop);
    }
}
