namespace SkilletStorm;

// Hearts that are given: by wins, rewards and the server.
public static partial class HeartController
{
    public const int MaxHeart = 5;
    const string InfinityEnd = "KeyTimeInfinity", RefillStart = "KeyTimeHeart";

    static DataCurrency Hearts => DataManager.GetDataModel().currency;

    public static void AddHeart(int numheart)
    {
        if (Hearts.Heart + numheart >= MaxHeart)
        {
            Hearts.Heart = MaxHeart;
            return;
        }
        Hearts.Heart += numheart;
        EventManager.RaiseOnHeartChangeEvent();
    }

    public static void SetNumHeart(int numHeart)
    {
        if (numHeart < MaxHeart) SetTimeHeart();
        Hearts.Heart = Math.Min(numHeart, MaxHeart);
    }

    /// <summary>The next heart is on its way from now on, unless it was already.</summary>
    public static void SetTimeHeart()
    {
        if (Hearts.GetString(RefillStart) == "") Hearts.SetString(RefillStart, DateTimeUtils.ToStringFormatExact(Clock.Local));
    }

    /// <summary>Adds to the time for which levels cost nothing.</summary>
    public static void AddTimeSecondsInfinity(int secondsTime)
    {
        SetNumHeart(MaxHeart);
        DateTime from = DateTimeUtils.TryParseExactFormat(Hearts.GetString(InfinityEnd), out DateTime end) && end > Clock.Local.AddSeconds(1) ? end : Clock.Local;
        Hearts.SetString(InfinityEnd, DateTimeUtils.ToStringFormatExact(from.AddSeconds(secondsTime)));
    }

    public static void SetTimeInfinity(int numSecond)
    {
        Hearts.SetString(InfinityEnd, "");
        AddTimeSecondsInfinity(numSecond);
    }
}
