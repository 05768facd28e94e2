using System.Globalization;

namespace SkilletStorm;

/// <summary>A gift for every day. Missed days are no loss: the calendar goes on where the player left it, and its last gift repeats.</summary>
public static partial class DailyBonusManager
{
    /// <summary>The days that the calendar shows.</summary>
    public const int NUM_DAILY = 6;

    const string LastDay = "last_idx", ClaimedUntil = "next_time", Taken = "days";

    static DataManagerBase Data => DataManager.GetDataModel().dailyBonus;

    public static bool IsUnlock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.dailyBonusCfg);

    /// <summary>The player has taken one before.</summary>
    public static bool HasClaimBefore() => Data.GetString(ClaimedUntil) != "";

    /// <summary>The end of the day of the last gift.</summary>
    public static DateTime GetTimeDailyBonus() => Data.GetTime(ClaimedUntil) ?? DateTime.MinValue;

    /// <summary>The number of the day whose gift waits, from 1; -1 when there is none today.</summary>
    public static int GetDayRewards() =>
        GetTimeDailyBonus().Date >= Clock.Local.Date || GiftDays.Has(Data, Taken, Clock.Local) ? -1 : Math.Max(Data.GetInt(LastDay), 0) + 1;

    /// <param name="missADay">A day or more has passed without a gift since the last one.</param>
    /// <param name="dayMissIndex">The day at which the player stayed away; 0 when he did not.</param>
    /// <param name="saveDay7">Never: the calendar has no end that could be missed.</param>
    public static int GetDayRewards(out bool missADay, out int dayMissIndex, out bool saveDay7)
    {
        var day = GetDayRewards();
        dayMissIndex = day != -1 && GetTimeDailyBonus().Date < Clock.Local.Date.AddDays(-1) ? day : 0;
        (missADay, saveDay7) = (dayMissIndex > 1 && HasClaimBefore(), false);
        return day;
    }

    /// <summary>After a gift was taken on a clock that ran ahead, the calendar goes on tomorrow, not when that day comes again.</summary>
    public static void FollowClock()
    {
        if (GetTimeDailyBonus().Date > Clock.Local.Date) Data.SetTime(ClaimedUntil, DateTimeUtils.GetTomorrowTimeStamp());
    }

    /// <summary>The calendar's entry for a day; the last one stands for all that follow.</summary>
    public static DailyBonusData? RowOf(int day) =>
        day > 0 && GameConfigManager.Instance.tableDailyBonus.datas is { Length: > 0 } rows ? rows[Math.Min(Math.Min(day, NUM_DAILY), rows.Length) - 1] : null;

    /// <summary>Gives the player today's gift.</summary>
    /// <returns>What it was; empty when it was taken before.</returns>
    public static List<GameRewardItem> Claim(bool isDoubled = false)
    {
        var day = GetDayRewards();
        if (RowOf(day) is not { } row) return [];
        var rewards = RewardsOf(row);
        if (isDoubled) rewards.ForEach(item => item.quantity *= 2);
        var number = row.day.ToString(CultureInfo.InvariantCulture);
        GameUtils.SaveListGameRewardItem(rewards, null, false,
            new() { ["change_type"] = isDoubled ? nameof(EVENT_NAME.DAILY_BONUS_X2) : nameof(EVENT_NAME.DAILY_BONUS), ["detail"] = "Day " + number },
            CURRENCY_CHANGE_TYPE.EARNED);
        Dictionary<string, object?> place = new() { ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) };
        if (isDoubled) GameAnalyticManager.TrackEvent("DAILYBONUS_X2_REWARD", place);
        else GameAnalyticManager.TrackEventWithBB("DAILYBONUS_REWARD", place);
        GameAnalyticManager.TrackEvent("DAILY_BONUS_CLAIM_DAY", new() { ["day"] = number, ["claim_x2"] = isDoubled ? "1" : "0" });
        Data.SetInt(LastDay, day);
        Data.SetTime(ClaimedUntil, DateTimeUtils.GetTomorrowTimeStamp());
        GiftDays.Add(Data, Taken, Clock.Local);
        return rewards;
    }
}
