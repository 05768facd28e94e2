namespace SkilletStorm;

/// <summary>A deal for gems. It runs for a short time, rests, and returns to players who took no pack lately.</summary>
public static partial class SecretDealManager
{
    const string Popup = "Prefabs/UI/Map/UISecretDeal";
    const string Start = "scd_time", Taken = "scd_buy", WasShown = "scd_atp", RestStart = "scd_cdt", LastPack = "last_purchase_dt";

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static TableStoreCommon Table => GameConfigManager.Instance.tableStoreCommon;

    static bool IsOpen => GameUtils.IsFeatureUnlocked(Table.sc_deal_unlock_at);

    /// <summary>Each run opens by itself once.</summary>
    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        var isRunning = Common.GetInt(Taken) != 1 && GetTimeRemain() > 0;
        var gems = DataManager.GetDataModel().currency.Gems;
        if (!IsOpen || gems >= Table.sc_deal_gem_max || !IsLastPackLongAgo()
            || (isRunning ? Common.GetInt(WasShown) != 0 : Common.SecondsLeft(RestStart, Table.sc_cool_down) >= 1))
            return false;
        if (!isRunning)
        {
            Common.SetTime(Start, Clock.Local);
            Common.SetString(RestStart, "");
        }
        Common.SetInt(WasShown, 1);
        Common.SetInt(Taken, 0);
        PopupManager.Instance.OpenPopupWindows(Popup, onHideCallBack: next);
        return true;
    });

    static bool IsLastPackLongAgo() => DataManager.GetDataModel().currency.BuyInAppCount == 0
        || Common.GetDay(LastPack) is not { } day
        || (int)(Clock.Local - day).Duration().TotalDays >= Table.sc_last_purchase_day_count;

    /// <summary>The rest after a run that was not taken begins with its end.</summary>
    public static bool CanShowBtn()
    {
        if (!IsOpen || Common.GetInt(Taken) == 1 || Common.GetInt(WasShown) == 0) return false;
        if (GetTimeRemain() > 0) return true;
        if (Common.GetString(RestStart) == "") SetRest();
        return false;
    }

    static void SetRest() => Common.SetTime(RestStart, Common.GetTime(Start)?.AddSeconds(Table.sc_deal_count_down) ?? Clock.Local);

    public static int GetTimeRemain() => (int)Common.SecondsLeft(Start, Table.sc_deal_count_down);

    /// <summary>The player took a pack of any kind.</summary>
    public static void SetKeyLastPurchaseDt() => Common.SetToday(LastPack);

    public static void OnBuy()
    {
        Common.SetInt(Taken, 1);
        SetRest();
    }
}
