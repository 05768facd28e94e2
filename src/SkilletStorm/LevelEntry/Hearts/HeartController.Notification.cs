namespace SkilletStorm;

// Word that the first heart is back, while the game is closed.
public static partial class HeartController
{
    const int EveningHour = 20, MorningHour = 8;

    /// <summary>Not when hearts are free by then anyway, and not in the evening.</summary>
    public static void CheckRegainHeartNotification2()
    {
        if (Data.Heart >= 1 || Data.GetTime(KeyTimeHeart) is not { } start) return;
        var now = Clock.Local;
        var due = Config.durationRestore - SecondsBetween(start, now);
        if (due <= 0 || GetTotalTimeRemainInfinity() >= due) return;
        var freeFrom = SecondsBetween(now, DailyStart);
        if (due >= freeFrom && due <= freeFrom + Config.durationInfinity) return;
        if (now.AddSeconds(due).Hour >= EveningHour) due = SecondsBetween(now, now.Date.AddHours(MorningHour));
        if (due >= 1)
            DeviceNotification.SendNotification(due, I18nExtension.GetTextI18n("Notification/heart_refill_content"),
                I18nExtension.GetTextI18n("Notification/heart_refill"), LocalNotificationEnum.Heart_Refill);
    }
}
