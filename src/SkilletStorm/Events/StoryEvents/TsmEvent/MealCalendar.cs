namespace TsmEvent;

/// <summary>A game without a server opens the book itself: a new secret every Monday. The home server counts the weeks the same way.</summary>
static class MealCalendar
{
    const int Days = 7;

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static EventConfig Current
    {
        get
        {
            var week = (int)Math.Floor((TimeUtils.GetStableServerTime() - first).TotalDays / Days);
            var start = first.AddDays(week * Days);
            return new() { id = week + 1, time_from = DateTimeUtils.ToStringFormatExact(start), time_to = DateTimeUtils.ToStringFormatExact(start.AddDays(Days)) };
        }
    }
}
