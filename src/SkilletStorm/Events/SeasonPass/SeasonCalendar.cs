namespace RoyalPass;

/// <summary>
/// The seasons of a game without a server: four weeks each, one after the other. The home server counts them the same way, so that a player
/// keeps the season when a server comes or goes.
/// </summary>
static class SeasonCalendar
{
    const int Days = 28;

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static DateTime Now => TimeUtils.GetStableServerTime();

    public static RoyalPassConfig Current => Find((int)Math.Floor((Now - first).TotalDays / Days) + 1);

    public static RoyalPassConfig Find(int id)
    {
        DateTime start = first.AddDays((id - 1) * Days), end = start.AddDays(Days);
        return new()
        {
            id = id, status = Now < end ? RoyalPassConfig.Open : RoyalPassConfig.Ended, key_bundle = EventRoyalPassController.DEFAULT_FALLBACK_BUNDLE_FILE_ID,
            time_from = DateTimeUtils.ToStringFormatExact(start), time_to = DateTimeUtils.ToStringFormatExact(end),
        };
    }
}
