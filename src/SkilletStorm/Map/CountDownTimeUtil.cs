/*
 * Picks the two largest units that fit a count of seconds and drops the rest, so 90061 becomes
 * "01d:01h" and 3725 becomes "01h:02".
 */
namespace SkilletStorm;

/// <summary>Short forms of a time that runs out.</summary>
public static class CountDownTimeUtil
{
    const int Minute = 60, Hour = 3600, Day = 86400;

    public static string GetTimeString(int seconds) => seconds switch
    {
        >= Day => $"{seconds / Day:D2}d:{seconds % Day / Hour:D2}h",
        >= Hour => $"{seconds / Hour:D2}h:{seconds % Hour / Minute:D2}",
        >= Minute => $"{seconds / Minute:D2}m:{seconds % Minute:D2}",
        > 0 => $"{seconds:D2}s",
        _ => "00m00s",
    };

    /// <summary>
    /// 75 gives "01:15" here, where GetTimeString gives "01m:15".
    /// </summary>
    public static string GetTimerHeart(int seconds) => seconds is > 0 and < Hour ? $"{seconds / Minute:D2}:{seconds % Minute:D2}" : GetTimeString(seconds);
}
