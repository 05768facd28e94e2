/*
 * Runs a gem offer in rounds, with its state kept in the common data under the keys below.
 * CanAutoPopup begins a round when the player's gems fit and the rest is over, and opens the popup
 * again on later days of that round. A round ends when its time runs out or the pack is taken, and
 * either way the rest begins. The map button reads the same state through CanShowBtn, while the
 * count of active days decides when a player with purchases is offered a pack again.
 */
namespace SkilletStorm;

/// <summary>Gems for players who are short of them: a small pack as long as they never took one, a bigger one when their last was long ago.</summary>
public static partial class DynamicOfferPurchaser
{
    const string Popup = "Prefabs/UI/Map/UIDynamicOfferPurchaser";
    const string WasShown = "dn_atp1", Start = "dn_time1", Seen = "dn_noti1", Taken = "dn_buy1", ShownOn = "dn_lst1",
        DaysPlayed = "dn_act", LastDay = "dn_lact", RestStart = "dn_cdt", SpecialOfferEnded = "dn_cdtspo";

    /// <summary>From the third restaurant on a player needs more gems.</summary>
    const int LaterRestaurant = 3;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>
    /// The first purchase switches the table at once, so the times, limits and discount read
    /// afterwards come from the other entry, even in the middle of a round.
    /// </summary>
    public static DynamicOfferData? GetDynamicOfferData() => DataManager.GetDataModel().currency.BuyInAppCount < 1
        ? GameConfigManager.Instance.tableDynamicOffer.stress_bus_pack_non_purchaser
        : GameConfigManager.Instance.tableDynamicOffer.stress_bus_pack_purchaser;

    static bool IsOpen(DynamicOfferData? data) => data is { enable: not 0 } && GameUtils.IsFeatureUnlocked(data.unlock_at);

    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        var data = GetDynamicOfferData();
        var isRunning = Common.GetInt(WasShown) != 0 && GetTimeRemain() > 0;
        // A running round opens once a day unless its pack was taken; a new one needs fitting gems
        // and a finished rest. A pack taken early thus blocks a new round until the old time has
        // run out.
        if (!IsOpen(data) || !(isRunning ? Common.GetInt(Taken) != 1 && !Common.IsToday(ShownOn) : IsWanted(data!) && GetCoolDownTime() <= 0)) return false;
        if (!isRunning)
        {
            Common.SetTime(Start, Clock.Local);
            Common.SetInt(WasShown, 1);
            Common.SetInt(Taken, 0);
            // Emptied so that the end of this round can record a new rest, as SetCoolDownTime
            // writes only into an empty entry.
            Common.SetString(RestStart, "");
        }
        // Each automatic opening lights the red dot again, until the button is tapped.
        Common.SetInt(Seen, 0);
        Common.SetToday(ShownOn);
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as UIDynamicOfferPurchaser)?.InitData(data, POPUP_SHOW_TYPE.AUTO_POP),
            onHideCallBack: next);
        return true;
    });

    static bool IsWanted(DynamicOfferData data)
    {
        var gems = DataManager.GetDataModel().currency.Gems;
        // Players with a purchase need enough active days and have no lower limit on gems.
        if (DataManager.GetDataModel().currency.BuyInAppCount >= 1)
            return Common.GetInt(DaysPlayed) >= data.active_day_without_purchasing && gems < data.max_gem;
        var isLater = APIItemMapSupport.GetIndexResById(DataManager.GetInstance().GetNewestResId()) >= LaterRestaurant;
        // Both limits are exclusive: with 10 and 50, a player with 11 or 49 gems fits, one with 10
        // or 50 does not.
        return gems > (isLater ? data.min_gem1 : data.min_gem) && gems < (isLater ? data.max_gem1 : data.max_gem);
    }

    /// <summary>When its time is over, its rest begins.</summary>
    public static bool CanShowBtn(out double timeRemain)
    {
        timeRemain = 0;
        if (!IsOpen(GetDynamicOfferData()) || Common.GetInt(WasShown) == 0 || Common.GetInt(Taken) == 1) return false;
        timeRemain = Math.Max(GetTimeRemain(), 0);
        if (timeRemain <= 0) SetCoolDownTime();
        return timeRemain > 0;
    }

    public static double GetTimeRemain() => Common.SecondsLeft(Start, GetDynamicOfferData()?.count_down ?? 0);

    static double GetCoolDownTime() => Common.SecondsLeft(RestStart, GetDynamicOfferData()?.cool_down ?? 0);

    static void SetCoolDownTime()
    {
        // Keeps the first moment. The button asks at each refresh after the end, and overwriting
        // would push the rest forward each time.
        if (Common.GetString(RestStart) == "") Common.SetTime(RestStart, Clock.Local);
    }

    public static void SetCoolDownTimeFromSpecialOffer()
    {
        if (Common.GetString(SpecialOfferEnded) == "") Common.SetTime(SpecialOfferEnded, Clock.Local);
    }

    public static bool CanShowRedDot() => Common.GetInt(Seen) == 0;

    public static void SetShowRedDot() => Common.SetInt(Seen, 1);

    public static void OnBuy()
    {
        Common.SetInt(Taken, 1);
        // The rest must be started here, because CanShowBtn returns early for a taken pack and
        // would not do it.
        SetCoolDownTime();
    }

    /// <summary>Goes up once on each day with a visit to the map.</summary>
    public static void CountActiveDayCount()
    {
        // Further visits on the same day change nothing: two on Monday and one on Wednesday make
        // 2.
        if (GetDynamicOfferData() is not { enable: not 0 } || Common.IsToday(LastDay)) return;
        Common.SetInt(DaysPlayed, Common.GetInt(DaysPlayed) + 1);
        Common.SetToday(LastDay);
    }

    /// <summary>The player took a pack.</summary>
    public static void ResetActiveDayCount()
    {
        Common.SetInt(DaysPlayed, 0);
        // Today counts as done, so the count stays 0 until the next day with a visit.
        Common.SetToday(LastDay);
    }
}
