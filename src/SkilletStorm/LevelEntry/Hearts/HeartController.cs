namespace SkilletStorm;

/// <summary>
/// The lives of the game: starting a level costs one, winning gives it back, and the missing ones come back over time.
/// All times are those of the player's own clock.
/// </summary>
public static partial class HeartController
{
    public const string KeyTimeHeart = "KeyTimeHeart", KeyTimeInfinity = "KeyTimeInfinity", KeyAddInfinityHeartDaily = "KeyAddInfinityHeartDaily",
        KeyRunOutOfHeart = "h_run_out";
    public const int MaxHeart = 5;

    static DataCurrency Data => DataManager.GetDataModel().currency;

    static HeartCfg Config => GameConfigManager.Instance.tableStore.heartCfg ?? new();

    /// <summary>The level being played has cost a heart. Endless hearts spare it, and give it back when they begin in the middle of it.</summary>
    public static bool IsLevelPaid { get => field && !CheckHasTimeInfinity(); private set; }

    static HeartController() => StageHost.Stopped += () => IsLevelPaid = false;

    public static int GetCurrentHeart() => Data.Heart;

    public static bool CheckMaxHeart() => Data.Heart >= MaxHeart;

    /// <summary>Whoever took a gift of hearts now would have nothing from it: it can wait.</summary>
    public static bool IsHeartWasted() => CheckHasTimeInfinity() || CheckMaxHeart();

    /// <summary>Never more than the player can hold. Full hearts are no news.</summary>
    public static void AddHeart(int numheart)
    {
        if (Data.Heart + numheart >= MaxHeart)
        {
            Data.Heart = MaxHeart;
            return;
        }
        Data.Heart += numheart;
        EventManager.RaiseOnHeartChangeEvent();
    }

    /// <summary>The price of a level.</summary>
    public static void SubHeart()
    {
        IsLevelPaid = !CheckHasTimeInfinity();
        if (!IsLevelPaid) return;
        SetTimeHeart();
        if (Data.Heart > 0)
        {
            Data.Heart--;
            CheckSetRunOutHeart();
        }
        EventManager.RaiseOnHeartChangeEvent();
    }

    public static void SetNumHeart(int numHeart)
    {
        if (numHeart < MaxHeart) SetTimeHeart();
        Data.Heart = Math.Min(numHeart, MaxHeart);
    }

    /// <summary>Whoever ran out once gets free hearts at a certain time of every day.</summary>
    public static void CheckSetRunOutHeart()
    {
        if (Data.Heart < 1) Data.SetInt(KeyRunOutOfHeart, 1);
    }

    public static bool IsRunOutHeartEver() => Data.GetInt(KeyRunOutOfHeart, 0) == 1;

    /// <summary>Asks whether a level may start. The answer comes before the call returns.</summary>
    public static void IsHasHeartOrInfinityHeart(Action? ifTrue, Action? ifFalse) => (CheckHasTimeInfinity() || Data.Heart > 0 ? ifTrue : ifFalse)?.Invoke();

    // The next heart.

    /// <summary>The next heart is on its way from now on, unless it was already. A clock that was set back does not hold it up.</summary>
    public static void SetTimeHeart()
    {
        if (!CheckHasTimeHeart() || GetTimeHeartDt() > Clock.Local) Data.SetTime(KeyTimeHeart, Clock.Local);
    }

    public static bool CheckHasTimeHeart() => GetTimeHeart() != "";

    public static string GetTimeHeart() => Data.GetString(KeyTimeHeart);

    public static DateTime GetTimeHeartDt() => Read(GetTimeHeart());

    public static void DeleteKeyCountTime()
    {
        if (CheckHasTimeHeart()) Data.SetString(KeyTimeHeart, "");
    }

    /// <inheritdoc cref="HeartTimes.Refill"/>
    public static int Refill() => HeartTimes.Refill(Data, KeyTimeHeart, MaxHeart - Data.Heart, Config.durationRestore, AddHeart);

    /// <summary>Seconds until all hearts are back.</summary>
    public static double GetFullRefillTime()
    {
        if (CheckMaxHeart()) return 0;
        var first = Config.durationRestore - (Clock.Local - GetTimeHeartDt()).TotalSeconds;
        return Math.Max(first, 0) + Config.durationRestore * (MaxHeart - 1.0 - Data.Heart);
    }

    public static void OnCountTimeHeart(Label? txtTime, int timeSeconds) => txtTime?.ShowTime(timeSeconds);

    // Times as they are stored.

    /// <summary>What cannot be read counts as long ago.</summary>
    public static DateTime Read(string? time) => DateTimeUtils.Read(time) ?? DateTime.MinValue;

    /// <summary>Whole seconds between two times, however far apart.</summary>
    public static int SecondsBetween(DateTime from, DateTime to) => (int)Math.Clamp((to - from).TotalSeconds, int.MinValue, int.MaxValue);
}
