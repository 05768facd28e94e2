namespace SkilletStorm;

/// <summary>How the seconds that are left read.</summary>
/// <param name="Text">A ready text, or a term.</param>
/// <param name="Step">The smallest unit that shows of so many seconds: within it the text stays.</param>
public sealed record TimeFormat(Func<int, string> Text, Func<int, int> Step)
{
    public const int Minute = 60, Hour = 3600, Day = 86400;
    const string Finished = "Finished", Hurry = WorldMapUIController.KeyMultiHurryUp;

    /// <summary>"3d 4h" or "01:02:03"; nothing when it is over.</summary>
    public static readonly TimeFormat Plain = new(GameUtils.GetTimeStringMapBtn, left => left >= GameUtils.MapDaySeconds ? Hour : 1);

    /// <summary>Screens show an event to its last second.</summary>
    public static readonly TimeFormat Event = Plain.WithEnd();

    /// <summary>Buttons of the map only say that the last hour has come.</summary>
    public static readonly TimeFormat OfferOnMap = Plain.Below(Hour, Hurry), EventOnMap = OfferOnMap.WithEnd();

    /// <summary>"3d 04h", "02h 05m" or "05m 09s".</summary>
    public static readonly TimeFormat TwoUnits = new(GameUtils.GetTimeString2, left => left >= GameUtils.MapDaySeconds ? Hour : left >= Hour ? Minute : 1);

    /// <summary>With less than so many seconds left, a word stands in place of the time.</summary>
    public TimeFormat Below(int seconds, string term) => this with { Text = left => left < seconds ? term : Text(left) };

    public TimeFormat WithEnd() => Below(1, Finished);
}
