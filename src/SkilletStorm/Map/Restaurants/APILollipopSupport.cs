namespace SkilletStorm;

/// <summary>The rules of the lollipop generator.</summary>
public static partial class APILollipopSupport
{
    public static LollipopConfigure[] ArrayLollipop = [];
    public static int MaxLevelLollipop = 6;

    /// <summary>A wait runs, or has run out unseen.</summary>
    public static bool HasTimeLollipop() => DataManager.GetDataModel().common.GetString(KEY_COUNT_TIME_LOLLIPOP) != "";

    public const string KEY_COUNT_TIME_LOLLIPOP = "time_lollipop";

    public static void CheckPushNotification() { }

    public static void GetConfigureLollipop(LollipopConfigure[] data)
    {
        ArrayLollipop = data;
        MaxLevelLollipop = data.Length;
    }
}
