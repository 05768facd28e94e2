namespace SkilletStorm;

/// <summary>A pack for a player who is still new. Its time begins when it first opens by itself, and it never comes back.</summary>
public static partial class StarterPackV2Manager
{
    const string Ends = "stv2_time", Taken = "buy_stv2";

    /// <summary>From this restaurant on nobody is new.</summary>
    const int TooFar = 4;

    /// <summary>It opened by itself in this run.</summary>
    public static bool autoPopupCalled;

    static StarterPackV2Manager() => StageHost.Stopped += () => autoPopupCalled = false;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static StarterPackV2Data? Data => GameConfigManager.Instance.tableStarterPackV2.data;

    static bool IsOpen => GameConfigManager.Instance.tableGlobal.enable_starterpack_v2 != 0
        && GameUtils.IsFeatureUnlocked(Data?.unlock_at) && Common.GetInt(Taken) != 1;

    public static bool CanAutoPopup()
    {
        if (autoPopupCalled || !IsOpen) return false;
        if (Common.GetString(Ends) == "")
        {
            if (GameUtils.IsRestaurantUnLocked(TooFar)) return false;
            Common.SetTime(Ends, Clock.Local.AddSeconds(Data!.count_down));
        }
        return autoPopupCalled = GetTimeCountDown() > 0;
    }

    public static bool CanShowButton(out TimeSpan timeLeft)
    {
        timeLeft = TimeSpan.FromSeconds(IsOpen ? Math.Max(GetTimeCountDown(), 0) : 0);
        return timeLeft > TimeSpan.Zero;
    }

    /// <summary>Whole seconds; -1 before it began.</summary>
    public static int GetTimeCountDown() => Common.GetTime(Ends) is { } end ? (int)(end - Clock.Local).TotalSeconds : -1;

    /// <summary>All upgrades of its kitchens arrive with it.</summary>
    public static void OnBuy()
    {
        Common.SetInt(Taken, 1);
        foreach (var restaurant in Data?.upgrade_rest ?? []) UpgradeUtils.ForceUpgradeRestId(restaurant);
    }
}
