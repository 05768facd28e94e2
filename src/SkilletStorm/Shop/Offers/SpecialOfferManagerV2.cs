namespace SkilletStorm;

/// <summary>Extra gems for players who never took a pack. The offer runs for a while, rests, and returns.</summary>
public static partial class SpecialOfferManagerV2
{
    const string Popup = "Prefabs/UI/Map/UISpecialOfferV2";
    internal const string LastActive = "spo_lt";
    const string Taken = "spo_b", Start = "spo_t", RestStart = "spo_cdt";
    const int RemindBefore = 3600;

    /// <summary>When the player was last here before this visit.</summary>
    static DateTime? lastTimeActiveDt;
    static bool parseLastTimeActive;

    /// <summary>The player saw it end: it does not begin anew before their eyes.</summary>
    static bool isSeenRunning;

    static SpecialOfferManagerV2() => StageHost.Stopped += () => (lastTimeActiveDt, parseLastTimeActive, isSeenRunning) = (null, false, false);

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static TableSpecialOfferV2 Table => GameConfigManager.Instance.tableSpecialOfferV2;

    static bool IsOpen => Table.is_enable && Common.GetInt(Taken) != 1 && !GameUtils.IsPurchasePlayer();

    /// <summary>Begins the offer when its rest is over.</summary>
    public static bool CanShowBtn(out int timeRemain)
    {
        timeRemain = 0;
        var isNew = Common.GetString(Start) == "";
        if (!IsOpen || (isNew && !GameUtils.IsFeatureUnlocked(Table.unlock_btn_at))) return false;
        if (!isNew && GetTimeRemaining() < 1)
        {
            DynamicOfferPurchaser.SetCoolDownTimeFromSpecialOffer();
            if (Common.GetString(RestStart) == "") Common.SetTime(RestStart, Clock.Local);
            if (isSeenRunning || Common.SecondsLeft(RestStart, Table.cool_down) >= 1) return false;
            isNew = true;
        }
        if (isNew)
        {
            Common.SetTime(Start, Clock.Local);
            Common.SetString(RestStart, "");
        }
        timeRemain = (int)GetTimeRemaining();
        return isSeenRunning = true;
    }

    public static double GetTimeRemaining() => Common.SecondsLeft(Start, Table.count_down);

    public static void OnBuy()
    {
        Common.SetInt(Taken, 1);
        DynamicOfferPurchaser.SetCoolDownTimeFromSpecialOffer();
    }

    /// <summary>Opens the first time, at two levels, and when the player comes back after a while.</summary>
    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        var milestone = GetMilestone();
        if (!IsOpen || !GameUtils.IsFeatureUnlocked(Table.unlock_at) || GetTimeRemaining() <= 0 || (milestone == "" && !IsBackAfterLong())) return false;
        if (milestone != "") Common.SetInt(milestone, 1);
        ResetParseLastTimeActive();
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as UISpecialOfferV2)?.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP), onHideCallBack: next);
        return true;
    });

    /// <summary>The record of the showing that is due.</summary>
    static string GetMilestone()
    {
        const string first = "spo_atp", second = "spo_atp2", third = "spo_atp3";
        if (Common.GetInt(first) == 0) return first;
        if (IsAt(Table.auto_popup_2nd_time) && Common.GetInt(second) == 0) return second;
        return IsAt(Table.auto_popup_3rd_time) && Common.GetInt(third) == 0 ? third : "";
    }

    static bool IsAt(LevelConfigure? level) => level != null && DataManager.GetInstance().GetRestaurantLevels(level.RestID) == level.NumLevel;

    static bool IsBackAfterLong()
    {
        ParseLastTimeActive();
        return lastTimeActiveDt is { } last && last.AddSeconds(Table.auto_popup_interval) <= Clock.Local;
    }

    /// <summary>Once in a visit, before the present moment is written over it.</summary>
    public static void ParseLastTimeActive()
    {
        if (parseLastTimeActive) return;
        parseLastTimeActive = true;
        lastTimeActiveDt = Common.GetTime(LastActive);
    }

    public static void ResetParseLastTimeActive() => (lastTimeActiveDt, parseLastTimeActive) = (null, false);

    public static void SetLastTimeActive() => Common.SetTime(LastActive, Clock.Local);

    /// <summary>Reminds of the offer before it ends.</summary>
    public static void CheckPushNotification()
    {
        if (CanShowBtn(out var left) && left > RemindBefore)
            DeviceNotification.SendNotification(left - RemindBefore, I18nExtension.GetTextI18n("IAP/special_offer_notification2"), "",
                LocalNotificationEnum.Special_Offer_Rest1);
    }
}
