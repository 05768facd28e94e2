/*
 * Plans one reminder for each of ten days, starting today, and schedules them together. For each
 * day Push asks the time methods which kinds could come, picks one by turns with regard to the day
 * before, stores the choice under that date and hands it to NotificationManager.Send. The stored
 * plan is what links one run to the next, so the days must be handled in ascending order.
 */
namespace SkilletStorm;

/// <summary>One reminder a day for a player who stays away, never about the same thing two days in a row.</summary>
public static partial class NotificationGeneralReminder
{
    /// <summary>
    /// Both hours have to stay outside the quiet hours of DeviceNotification, from 22 to 7, or the
    /// reminder is dropped while its turn still counts as used.
    /// </summary>
    const int Days = 10, HeartHour = 17, EveningHour = 20;
    /// <summary>
    /// A calendar date follows, so what is planned as day 1 today is found as day 0 tomorrow.
    /// </summary>
    const string Day = "day_";

    /// <summary>
    /// The order of the turns, which GetNextTypeOfPNGeneral walks in a circle.
    /// </summary>
    static readonly LocalNotificationEnum[] typesPNGeneral =
    [
        LocalNotificationEnum.Daily_Bonus, LocalNotificationEnum.Daily_Happiness, LocalNotificationEnum.Daily_Quest, LocalNotificationEnum.Heart_Infinite,
        LocalNotificationEnum.Join_Team_Daily,
    ];

    static DataManagerBase Planned => DataManager.GetDataModel().pnGeneral;

    /// <summary>Plans the coming days.</summary>
    public static void Push()
    {
        for (var day = 0; day < Days; day++)
        {
            // With no known kind for the day before, the first that remains wins, so this order
            // matters too.
            List<(LocalNotificationEnum Kind, DateTime At)> candidates =
            [
                (LocalNotificationEnum.Heart_Infinite, GetNextNotificationTime_HeartInfinite(day)),
                (LocalNotificationEnum.Daily_Bonus, GetNextNotificationTime_DailyBonus(day)),
                (LocalNotificationEnum.Daily_Happiness, GetNextNotificationTime_Happiness(day)),
                (LocalNotificationEnum.Join_Team_Daily, GetNextNotificationTime_JoinTeam(day)),
            ];
            candidates.RemoveAll(candidate => candidate.At == DateTime.MinValue);
            if (candidates.Count == 0) continue;
            // For day 0 this is yesterday's entry from an earlier run; after that, usually the one
            // written a round ago.
            var before = ReadPlan(day - 1);
            var next = GetNextTypeOfPNGeneral([.. candidates.Select(candidate => candidate.Kind)], before);
            // Happens when the only candidate was also the choice of the day before. The day stays
            // silent and is stored as UnKnown, so a lone kind comes every other day.
            if (next == before) next = LocalNotificationEnum.UnKnown;
            Plan(day, next);
            if (next != LocalNotificationEnum.UnKnown) Push(candidates.Find(candidate => candidate.Kind == next));
        }
        // Yesterday's entry stays, because day 0 is chosen by it.
        for (var past = -2; past > -Days; past--) Planned.Delete(KeyOf(past));
    }

    /// <summary>The kinds take turns.</summary>
    public static LocalNotificationEnum GetNextTypeOfPNGeneral(List<LocalNotificationEnum> candidates, LocalNotificationEnum previousType)
    {
        var last = Array.IndexOf(typesPNGeneral, previousType);
        if (last < 0 || candidates.Count == 1) return candidates[0];
        // After Heart_Infinite at index 3, with Heart_Infinite and Daily_Bonus as candidates,
        // index 4 is passed over and index 0 gives Daily_Bonus. The previous kind itself is tried
        // last.
        for (var i = 1; i <= typesPNGeneral.Length; i++)
            if (typesPNGeneral[(last + i) % typesPNGeneral.Length] is var kind && candidates.Contains(kind)) return kind;
        return candidates[0];
    }

    public static void Push((LocalNotificationEnum Kind, DateTime At) item) => NotificationManager.Send((item.At - Clock.Local).TotalSeconds, item.Kind switch
    {
        LocalNotificationEnum.Daily_Bonus => "Notification/daily_bonus",
        LocalNotificationEnum.Heart_Infinite => "Notification/heart_infinite_daily",
        LocalNotificationEnum.Daily_Quest => "Notification/daily_duties",
        LocalNotificationEnum.Daily_Happiness => "Notification/happiness_notification_text",
        LocalNotificationEnum.Join_Team_Daily => "Notification/join_team_daily",
        _ => throw new InvalidOperationException($"error PushGeneral {item.Kind}"),
    }, item.Kind);

    // When each kind would come; the smallest time for never.

    /// <summary>Only who ran out of hearts once gets the free ones.</summary>
    public static DateTime GetNextNotificationTime_HeartInfinite(int day) => HeartController.IsRunOutHeartEver() ? At(day, HeartHour) : DateTime.MinValue;

    public static DateTime GetNextNotificationTime_DailyBonus(int day)
    {
        // A default set here stays in the shared table.
        var from = GameConfigManager.Instance.tableGlobal.dailyBonusNotificationCfg ??= new(1, 11, 1);
        return day > 0 && DataManager.GetInstance().GetRestaurantLevels(from.RestID) >= from.NumLevel ? At(day, EveningHour) : DateTime.MinValue;
    }

    /// <summary>
    /// Today needs a task that is still available; for later days the unlocked feature is enough.
    /// </summary>
    public static DateTime GetNextNotificationTime_Happiness(int day) =>
        HappinessManager.Instance.IsUnlockHappiness() && (day > 0 || HappinessManager.Instance.HasAvailableTasks()) ? At(day, EveningHour) : DateTime.MinValue;

    public static DateTime GetNextNotificationTime_DailyDuties(int day) =>
        day == 0 && LoadRestaurantManager.IsLoadedAnyLevelToday() ? DateTime.MinValue : At(day, EveningHour);

    /// <summary>Teams live on the server.</summary>
    public static DateTime GetNextNotificationTime_JoinTeam(int day) =>
        App.HasServer && SocialManager.IsUnlockSocial() && !SocialManager.Instance.IsJoinTeam() ? At(day, EveningHour) : DateTime.MinValue;

    /// <summary>
    /// Today counts only before the hour: at 16:59 hour 17 is still planned, at 17:00 it gives the
    /// smallest time.
    /// </summary>
    static DateTime At(int day, int hour) => day > 0 || Clock.Local.Hour < hour ? Clock.Local.Date.AddDays(day).AddHours(hour) : DateTime.MinValue;

    // The plan is kept, so that the turns go on when the player has come and gone.

    static string KeyOf(int day) => Day + DateTimeUtils.ToShortDateStringExact(Clock.Local.AddDays(day));

    static LocalNotificationEnum ReadPlan(int day) =>
        Planned.HasKey(KeyOf(day)) ? (LocalNotificationEnum)Planned.GetInt(KeyOf(day)) : LocalNotificationEnum.UnKnown;

    /// <summary>Leaving the game often writes nothing new.</summary>
    static void Plan(int day, LocalNotificationEnum kind)
    {
        // ReadPlan gives UnKnown for a missing entry too, so without HasKey a silent day would not
        // be written.
        if (!Planned.HasKey(KeyOf(day)) || ReadPlan(day) != kind) Planned.SetInt(KeyOf(day), (int)kind);
    }
}
