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
    public static DateTime GetTimeDailyBonus() => DateTimeUtils.TryParseExactFormat(Data.GetString(ClaimedUntil), out var time) ? time : DateTime.MinValue;

    /// <summary>The number of the day whose gift waits, from 1; -1 when there is none today.</summary>
    public static int GetDayRewards() =>
        GetTimeDailyBonus().Date >= Clock.Local.Date || GiftDays.Has(Data, Taken, Clock.Local) ? -1 : Math.Max(Data.GetInt(LastDay), 0) + 1;

    /// <summary>After a gift was taken on a clock that ran ahead, the calendar goes on tomorrow, not when that day comes again.</summary>
    public static void FollowClock()
    {
        if (GetTimeDailyBonus().Date > Clock.Local.Date) Data.SetString(ClaimedUntil, DateTimeUtils.ToStringFormatExact(DateTimeUtils.GetTomorrowTimeStamp()));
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
        Data.SetInt(LastDay, day);
        Data.SetString(ClaimedUntil, DateTimeUtils.ToStringFormatExact(DateTimeUtils.GetTomorrowTimeStamp()));
        GiftDays.Add(Data, Taken, Clock.Local);
        return rewards;
    }
}
