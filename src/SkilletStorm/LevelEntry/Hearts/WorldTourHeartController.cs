namespace SkilletStorm;

/// <summary>The world tour's own hearts. A lost level costs one; starting one costs nothing.</summary>
public static partial class WorldTourHeartController
{
    const int UsualMost = 5;
    public const string KeyTimeHeart = "time_heart";

    static DataWorldTourProgress Data => DataManager.GetDataModel().dataWorldTourProgress;

    public static int MaxHeart => GameConfigManager.IsInstanced ? GameConfigManager.Instance.tableGlobal.world_tour_max_live : UsualMost;

    public static int GetCurrentHeart() => Data.TotalHearts;

    public static bool CheckMaxHeart() => Data.TotalHearts >= MaxHeart;

    public static void AddHeart(int numheart)
    {
        Data.TotalHearts = Math.Min(Data.TotalHearts + numheart, MaxHeart);
        EventManager.RaiseOnHeartChangeEvent();
    }

    public static void SubHeart()
    {
        if (GetTotalTimeRemainInfinity() >= 1) return;
        SetTimeHeart();
        if (Data.TotalHearts > 0) Data.TotalHearts--;
        EventManager.RaiseOnHeartChangeEvent();
    }

    public static void SetNumHeart(int numHeart)
    {
        if (numHeart < MaxHeart) SetTimeHeart();
        Data.TotalHearts = Math.Min(numHeart, MaxHeart);
    }

    /// <summary>Asks whether a level of the tour may start. The answer comes before the call returns.</summary>
    public static void IsHasHeartOrInfinityHeart(Action? ifTrue, Action? ifFalse) =>
        (CheckHasTimeInfinity() || Data.TotalHearts > 0 ? ifTrue : ifFalse)?.Invoke();

    // The next heart.

    /// <summary>The next heart is on its way from now on, unless it was already.</summary>
    public static void SetTimeHeart()
    {
        if (!CheckHasTimeHeart() || HeartController.Read(GetTimeHeart()) > Clock.Local) Data.SetTime(KeyTimeHeart, Clock.Local);
    }

    public static bool CheckHasTimeHeart() => GetTimeHeart() != "";

    public static string GetTimeHeart() => Data.GetString(KeyTimeHeart);

    public static void DeleteKeyCountTime()
    {
        if (CheckHasTimeHeart()) Data.SetString(KeyTimeHeart, "");
    }

    /// <inheritdoc cref="HeartTimes.Refill"/>
    public static int Refill() =>
        HeartTimes.Refill(Data, KeyTimeHeart, MaxHeart - Data.TotalHearts, GameConfigManager.Instance.tableGlobal.world_tour_live_refill_interval, AddHeart);

    public static void OnCountTimeHeart(Label? txtTime, int timeSeconds) => txtTime?.ShowTime(timeSeconds);
}
