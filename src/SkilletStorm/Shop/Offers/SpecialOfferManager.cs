using System.Text.Json;

namespace SkilletStorm;

/// <summary>A pack that runs once, and again for players who come back day after day.</summary>
public static partial class SpecialOfferManager
{
    const string Popup = "Prefabs/UI/Map/UISpecialOffer";
    const string WasShown = "sh_sp", End = "sp_time", Taken = "b_sp", IgnoredOn = "sp_igtime", Closed = "sp_missout_c",
        DaysPlayed = "dayinrowl";

    /// <summary>When the player last looked away.</summary>
    internal const string LeftAt = "sp_tlg";

    /// <summary>It opened by itself in this visit.</summary>
    static bool autoPopupCalled;

    static SpecialOfferManager() => StageHost.Stopped += Reset;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static TableSpecialOffer Table => GameConfigManager.Instance.tableSpecialOffer;

    static bool IsOpen => GameConfigManager.Instance.tableGlobal.enable_special_offer == 1 && Common.GetInt(Taken) != 1
        && Table.unlock_at is { } gate && DataManager.GetInstance().GetRestaurantLevels(gate.RestID) >= gate.NumLevel;

    public static Action CanAutoPopupStep(Action? next) => () =>
    {
        CheckDayInRow();
        if (CanAutoPopup())
            PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as SpecialOfferController)?.SetPopupShowType(POPUP_SHOW_TYPE.AUTO_POP),
                onHideCallBack: next);
        else next?.Invoke();
    };

    /// <summary>Begins the offer when it is due, or shows a running one to a player who was away for long.</summary>
    public static bool CanAutoPopup()
    {
        if (autoPopupCalled || !IsOpen) return false;
        var away = Common.GetTime(LeftAt) is { } left ? (Clock.Local - left).TotalSeconds : 0;
        Common.SetString(LeftAt, "");
        if (IsDue())
        {
            Common.SetInt(WasShown, 1);
            Common.SetTime(End, Clock.Local.AddSeconds(Table.count_down));
            Common.SetString(IgnoredOn, "");
            Common.SetString(DaysPlayed, "[]");
            return autoPopupCalled = true;
        }
        GetTimeLeft(out var timeLeft, out _, out _);
        return autoPopupCalled = timeLeft > TimeSpan.Zero && away >= Table.show_popup_after_quiting;
    }

    static bool IsDue()
    {
        var packs = DataManager.GetDataModel().currency.BuyInAppCount;
        var isForPlayer = Table.show_inapp_count switch { -1 => true, 0 => packs == 0, var least => packs >= least };
        return (isForPlayer && Common.GetInt(WasShown) == 0) || (Table.show_day_count_in_row != 0 && GetDays().Count >= Table.show_day_count_in_row);
    }

    public static bool CanShowButton()
    {
        GetTimeLeft(out var timeLeft, out _, out _);
        return timeLeft > TimeSpan.Zero && IsOpen;
    }

    /// <summary>The time that is left, the end, and whether no end was ever set.</summary>
    public static void GetTimeLeft(out TimeSpan timeLeft, out DateTime endTime, out bool isEmptyTimeKey)
    {
        var end = Common.GetTime(End);
        (endTime, isEmptyTimeKey) = (end ?? DateTime.MinValue, end == null);
        timeLeft = end is { } time ? time - Clock.Local : TimeSpan.Zero;
    }

    /// <summary>Remembers an offer that ended without being taken: the day of its end does not count for the next one.</summary>
    public static void CheckIfNeedIgnoredTime()
    {
        GetTimeLeft(out var timeLeft, out var end, out var isEmpty);
        if (!isEmpty && timeLeft <= TimeSpan.Zero && Common.GetString(IgnoredOn) == "") Common.SetString(IgnoredOn, DateTimeUtils.ToShortDateStringExact(end));
    }

    /// <summary>Counts today among the days of play without a day between.</summary>
    static void CheckDayInRow()
    {
        if (Table.show_day_count_in_row == 0 || !IsOpen || Common.IsToday(IgnoredOn)) return;
        var days = GetDays();
        var today = DateTimeUtils.ToShortDateStringExact(Clock.Local);
        if (days.LastOrDefault() == today) return;
        if (days.LastOrDefault() != DateTimeUtils.ToShortDateStringExact(Clock.Local.AddDays(-1))) days.Clear();
        days.Add(today);
        Common.SetString(DaysPlayed, Json.Write(days));
    }

    static List<string> GetDays()
    {
        try { return Common.GetString(DaysPlayed) is { Length: > 0 } text ? Json.Read<List<string>>(text) ?? [] : []; }
        catch (JsonException) { return []; }
    }

    /// <summary>Reminds of the offer before it ends.</summary>
    public static void OnLeaveGame()
    {
        Common.SetTime(LeftAt, Clock.Local);
        GetTimeLeft(out var timeLeft, out _, out _);
        if (!IsOpen || Table.time_push_notify < 1 || timeLeft.TotalSeconds <= Table.time_push_notify) return;
        DeviceNotification.SendNotification(timeLeft.TotalSeconds - Table.time_push_notify, I18nExtension.GetTextI18n(Table.text_push_notify ?? "",
            new Dictionary<string, string> { ["DISCOUNT"] = DataUtils.Key(Table.discount) }), "", LocalNotificationEnum.Special_Offer_Rest1);
    }

    /// <summary>The player closed it without taking the pack.</summary>
    /// <returns>After some times they are asked whether they mean it.</returns>
    public static bool CountClosing()
    {
        var closed = Common.GetInt(Closed) + 1;
        var needs = closed >= Table.show_miss_out_interval;
        Common.SetInt(Closed, needs ? 0 : closed);
        return needs;
    }

    public static void OnBuy() => Common.SetInt(Taken, 1);

    /// <summary>It may open by itself again.</summary>
    public static void Reset() => autoPopupCalled = false;
}
