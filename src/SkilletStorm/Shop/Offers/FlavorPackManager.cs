namespace SkilletStorm;

/// <summary>A pack for players who never took one. It runs once, and opens by itself on each day of that time.</summary>
public static partial class FlavorPackManager
{
    const string Popup = "Prefabs/UI/Map/UIFlavorPack", Taken = "fvp", Start = "fvp_t", ShownOn = "fvp_sd";

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static FlavorPackData? Data => GameConfigManager.Instance.tableFlavorPack.data;

    static bool IsOpenAt(LevelConfigure? gate) => Data is { enable: 1 } && GameUtils.IsFeatureUnlocked(gate)
        && Common.GetInt(Taken) != 1 && !GameUtils.IsPurchasePlayer();

    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        if (!IsOpenAt(Data?.auto_popup_at) || Common.IsToday(ShownOn) || !StartOrGoOn()) return false;
        Common.SetToday(ShownOn);
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as UIFlavorPack)?.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP), onHideCallBack: next);
        return true;
    });

    /// <summary>Whoever may see the button sees the time begin.</summary>
    public static bool CanShowBtn(out int timeRemain)
    {
        timeRemain = 0;
        if (!IsOpenAt(Data?.unlock_at) || !StartOrGoOn()) return false;
        timeRemain = (int)GetTimeRemaining();
        return true;
    }

    /// <returns>Whether there is time left.</returns>
    static bool StartOrGoOn()
    {
        if (Common.GetString(Start) == "") Common.SetTime(Start, Clock.Local);
        return GetTimeRemaining() >= 1;
    }

    public static double GetTimeRemaining() => Common.SecondsLeft(Start, Data?.count_down ?? 0);

    /// <summary>It ran and is over, so that other offers may come.</summary>
    public static bool HasKeyTimeAndExpired() => Common.GetString(Start) != "" && GetTimeRemaining() < 1;

    public static void OnBuy() => Common.SetInt(Taken, 1);
}
