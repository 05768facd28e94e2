namespace SkilletStorm;

/// <summary>The offer for players who come back day after day. It is not on sale yet.</summary>
public static partial class SpecialOfferManager
{
    public static bool CanAutoPopup() => false;

    public static bool CanShowButton() => false;

    /// <summary>The time that is left, the end, and whether no end was ever set.</summary>
    public static void GetTimeLeft(out TimeSpan timeLeft, out DateTime endTime, out bool isEmptyTimeKey) =>
        (timeLeft, endTime, isEmptyTimeKey) = (TimeSpan.Zero, DateTime.MinValue, true);

    /// <summary>Remembers an offer that ended without being taken.</summary>
    public static void CheckIfNeedIgnoredTime()
    {
    }

    /// <summary>It may open by itself again.</summary>
    public static void Reset()
    {
    }
}
