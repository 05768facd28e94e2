namespace SkilletStorm;

/// <summary>The hearts that levels cost.</summary>
public static partial class HeartController
{
    public static int GetCurrentHeart() => Hearts.Heart;

    /// <summary>For a time levels cost nothing.</summary>
    public static bool CheckHasTimeInfinity() => DateTimeUtils.TryParseExactFormat(Hearts.GetString(InfinityEnd), out var end) && end > Clock.Local;

    public static void CheckRegainHeartNotification2() { }
}
