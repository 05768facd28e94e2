/*
 * Handles the player's boosters, both the counts and the periods of unlimited use. A booster's
 * enum value is its row in the table, which gives the storage key, the starting count and the
 * optional time key, so the rows must stay in the order of the enum. Count changes end in
 * SetCount, and changes of unlimited time end in SetEnd. The balance is written first, then the
 * caller's dictionary is filled in place and sent as an analytics event. For counts this happens
 * only if the dictionary already holds something.
 */
using Gameplay;

namespace SkilletStorm;

public sealed partial class DataCurrency
{
    /// <summary>For each booster: the key of its count, the count of a new player, and the key of its unlimited time if it has one.</summary>
    static readonly (string Count, int Start, string? Time)[] boosters =
    [
        ("mmb", 1, "mmb_u"), // MONEY_MAKER
        ("tlb", 1, "tlb_u"), // TEFLON
        ("ffb", 1, "ffb_u"), // FLASH_FRY
        ("llb", 3, null), // LOLLIPOP
        ("hhb", 3, null), // HAPPY_HOUR
        ("grb", 3, null), // GROCERIES
        ("nmtb", 0, null), // NMT
        ("nmcb", 0, null), // NMC
        ("combo", 1, "combo_u"), // COMBO
        ("hphb", 1, "hphb_u"), // HAPPY_HAND
        ("nscb", 0, null), // NSC
    ];

    public int MoneyMakerBooster { get => GetBooster(BOOST_TYPE.MONEY_MAKER); set => SetCount(BOOST_TYPE.MONEY_MAKER, value); }
    public int TeflonBooster { get => GetBooster(BOOST_TYPE.TEFLON); set => SetCount(BOOST_TYPE.TEFLON, value); }
    public int FlashFryBooster { get => GetBooster(BOOST_TYPE.FLASH_FRY); set => SetCount(BOOST_TYPE.FLASH_FRY, value); }
    public int LollipopBooster { get => GetBooster(BOOST_TYPE.LOLLIPOP); set => SetCount(BOOST_TYPE.LOLLIPOP, value); }
    public int HappyHourBooster { get => GetBooster(BOOST_TYPE.HAPPY_HOUR); set => SetCount(BOOST_TYPE.HAPPY_HOUR, value); }
    public int GroceriesBooster { get => GetBooster(BOOST_TYPE.GROCERIES); set => SetCount(BOOST_TYPE.GROCERIES, value); }
    public int NMTBooster { get => GetBooster(BOOST_TYPE.NMT); set => SetCount(BOOST_TYPE.NMT, value); }
    public int NMCBooster { get => GetBooster(BOOST_TYPE.NMC); set => SetCount(BOOST_TYPE.NMC, value); }
    public int ComboBooster { get => GetBooster(BOOST_TYPE.COMBO); set => SetCount(BOOST_TYPE.COMBO, value); }
    public int HappyHandBooster { get => GetBooster(BOOST_TYPE.HAPPY_HAND); set => SetCount(BOOST_TYPE.HAPPY_HAND, value); }
    public int NSCBooster { get => GetBooster(BOOST_TYPE.NSC); set => SetCount(BOOST_TYPE.NSC, value); }

    /// <summary>
    /// The starting count is only the default for a key that was never stored. A new player reads 3
    /// lollipops with nothing saved, and using one stores 2. A type outside the table reads as 0.
    /// </summary>
    public int GetBooster(BOOST_TYPE type) => IsBooster(type) ? GetInt(boosters[(int)type].Count, boosters[(int)type].Start) : 0;

    public void AddBooster(BOOST_TYPE type, int delta, Dictionary<string, object?>? analyticDatas = null,
        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE.PURCHASE)
    {
        var before = GetBooster(type);
        // The sum stops at the largest int instead of wrapping to a negative number, which
        // SetCount would turn into 0.
        SetCount(type, Sum(before, delta));
        // With no dictionary, or an empty one, the call ends here and has changed the count only.
        if (analyticDatas is not { Count: > 0 }) return;
        DescribeChange(analyticDatas, delta, before, GetBooster(type));
        analyticDatas["boost_type"] = type.ToString();
        analyticDatas["level"] = GameAnalyticManager.GetLevelParamFormat();
        analyticDatas["level_db"] = GameAnalyticManager.GetLevelDB();
        var earned = currencyChangeType == CURRENCY_CHANGE_TYPE.EARNED;
        // CountUp answers the number including this time, so the subtraction leaves how often the
        // kind was earned before: 0 for the first time, 1 for the second.
        if (earned) analyticDatas["total_earn"] = CountUp("boost_earn_", type) - 1;
        if (currencyChangeType == CURRENCY_CHANGE_TYPE.PURCHASE) DailyQuestManager.TrackPurchaseBoosterPack();
        GameAnalyticManager.TrackEventWithBB(earned ? "BoostEarn" : "BoostPurchase", analyticDatas);
        GameAnalyticManager.SetBoostProperty();
    }

    /// <summary>Uses boosters up.</summary>
    public void MinusBooster(BOOST_TYPE type, int delta, Dictionary<string, object?>? analyticDatas = null)
    {
        SetCount(type, GetBooster(type) - delta);
        // The achievement and the daily quest are told before the analytics check, so a use counts
        // for them without a dictionary too. They get the type but not the amount.
        AchievementManager.CountUseBoost(type);
        DailyQuestManager.TrackUseBoosterType(type);
        if (analyticDatas is not { Count: > 0 }) return;
        var after = GetBooster(type);
        DescribeChange(analyticDatas, -delta, after + delta, after);
        DescribePlay(analyticDatas);
        analyticDatas[WorldTourManager.worldtour_lvl] = WorldTourManager.GetLevelTrackingFormat();
        analyticDatas["boost_type"] = type.ToString();
        analyticDatas["change_type"] = nameof(BOOST_CHANGE_TYPE.SPENT);
        // The number includes this use, so the first one reports 1, unlike total_earn, which
        // starts at 0.
        analyticDatas["total_spent"] = CountUp("boost_spent_", type);
        analyticDatas["use_in_gp_mode"] = GameplayManager.IsEndless ? 1 : 0;
        analyticDatas["use_in_location"] = GameAnalyticManager.useBoostInLocation;
        analyticDatas["location"] = GameAnalyticManager.boostChangeLocation.ToString();
        GameAnalyticManager.TrackEventWithBB("BoostSpent", analyticDatas);
        GameAnalyticManager.SetBoostProperty();
    }

    /// <summary>Sets the count, whatever it was.</summary>
    public void SetBooster(BOOST_TYPE type, int count, Dictionary<string, object?>? analyticDatas = null, bool updateImmediately = false)
    {
        // Read before the write below, since the event needs the old count to work out the change.
        var before = GetBooster(type);
        SetCount(type, count);
        if (updateImmediately) DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 1); // the displays of boosters listen to it too
        if (analyticDatas is not { Count: > 0 }) return;
        DescribeChange(analyticDatas, count - before, before, GetBooster(type));
        analyticDatas["level"] = GameAnalyticManager.GetPlayedLevelFormat();
        analyticDatas["boost_type"] = type.ToString();
        analyticDatas["change_type"] = nameof(BOOST_CHANGE_TYPE.SPENT);
        GameAnalyticManager.TrackEventWithBB("BoostForceset", analyticDatas);
        GameAnalyticManager.SetBoostProperty();
    }

    /// <summary>The seconds for which a booster is still unlimited; below 0 once that is over.</summary>
    public int GetBoosterUnlimit(BOOST_TYPE type) =>
        TimeKey(type) is { } key && this.GetTime(key) is { } end
            ? (int)(end - TimeUtils.GetTimeAnticheatV3()).TotalSeconds : 0;

    /// <summary>
    /// GetBoosterUnlimit cuts fractions off, so with 0.6 seconds left it answers 0 and the booster
    /// already counts as limited.
    /// </summary>
    public bool IsBoosterUnlimit(BOOST_TYPE type) => GetBoosterUnlimit(type) > 0;

    /// <summary>Adds to the time that is left.</summary>
    public void AddBoosterUnlimit(BOOST_TYPE type, int seconds, Dictionary<string, object?>? analyticDatas = null,
        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE.PURCHASE)
    {
        // Boosters without a time key, such as LOLLIPOP, can't be made unlimited; the call then
        // does nothing and sends no event.
        if (TimeKey(type) is not { } key) return;
        var before = GetBoosterUnlimit(type);
        var start = TimeUtils.GetTimeAnticheatV3();
        // Time is added to whichever is later, now or the stored end. With 100 seconds left,
        // adding 300 leaves 400; if the period ended an hour ago, adding 300 leaves 300, not a
        // moment in the past.
        if (this.GetTime(key) is { } end && end > start) start = end;
        SetEnd(type, key, start.AddSeconds(seconds), seconds, before, analyticDatas,
            currencyChangeType == CURRENCY_CHANGE_TYPE.EARNED ? "BoostInfiniteEarn" : "BoostInfinitePurchase");
    }

    /// <summary>Sets the time that is left, whatever it was.</summary>
    public void SetBoosterUnlimit(BOOST_TYPE type, int seconds, Dictionary<string, object?>? analyticDatas = null)
    {
        if (TimeKey(type) is not { } key) return;
        // Counts from now and ignores the stored end, so 300 leaves 300 seconds even if 1000 were
        // left. The old remainder is passed along only for the event.
        SetEnd(type, key, TimeUtils.GetTimeAnticheatV3().AddSeconds(seconds), seconds, GetBoosterUnlimit(type), analyticDatas, "BoostInfiniteForceSet");
    }

    /// <summary>
    /// Guards the table lookups: a value below 0 or from BOOST_TYPE_COUNT upwards would index
    /// outside the array.
    /// </summary>
    static bool IsBooster(BOOST_TYPE type) => type is >= 0 and < BOOST_TYPE.BOOST_TYPE_COUNT;

    static string? TimeKey(BOOST_TYPE type) => IsBooster(type) ? boosters[(int)type].Time : null;

    /// <summary>Counts how often a kind was earned or used, and answers the new number.</summary>
    static int CountUp(string counter, BOOST_TYPE type)
    {
        // The enum name is part of the stored key, for example "boost_earn_teflon", so renaming an
        // enum member starts its counter again. The invariant lower case keeps the key the same
        // under any device language.
        var key = counter + type.ToString().ToLowerInvariant();
        var common = DataManager.GetDataModel().common;
        var count = common.GetInt(key) + 1;
        common.SetInt(key, count);
        return count;
    }

    void SetCount(BOOST_TYPE type, int count)
    {
        // Negative counts are stored as 0: using 3 when 2 are left gives -1 and stores 0. A type
        // outside the table is ignored.
        if (IsBooster(type)) SetInt(boosters[(int)type].Count, Math.Max(count, 0));
    }

    void SetEnd(BOOST_TYPE type, string key, DateTime end, int seconds, int before, Dictionary<string, object?>? analyticDatas, string eventName)
    {
        // Stored before the event is raised, so that listeners who ask for the remaining time get
        // the new end.
        this.SetTime(key, end);
        EventManager.RaiseOnBoosterUnlimitChange();
        // A missing dictionary is replaced here, so this event goes out even when the caller
        // passed none, unlike the events about counts.
        analyticDatas ??= [];
        // Change, before and after are all in seconds. The last is read back against the clock, so
        // it can be slightly below the sum of the others.
        DescribeChange(analyticDatas, seconds, before, GetBoosterUnlimit(type));
        analyticDatas["level"] = GameAnalyticManager.GetPlayedLevelFormat();
        analyticDatas["boost_type"] = type.ToString();
        GameAnalyticManager.TrackEvent(eventName, analyticDatas);
    }
}
