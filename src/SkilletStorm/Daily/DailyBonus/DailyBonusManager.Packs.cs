namespace SkilletStorm;

// Two packs go with the calendar: the first puts gems to every gift for some days, and while it lasts there is the second.
public static partial class DailyBonusManager
{
    const string PackDay = "keyBuyPack1";

    static TableStoreCommon Store => GameConfigManager.Instance.tableStoreCommon;

    /// <summary>The first pack begins today.</summary>
    public static void OnBuy() => Data.SetTime(PackDay, Clock.Local.Date);

    public static void ResetBuy() => Data.SetString(PackDay, "");

    /// <summary>The days for which the first pack still adds to the gifts, with today; 0 without it.</summary>
    public static int GetPackDaysLeft()
    {
        if (Data.GetTime(PackDay) is not { } start) return 0;
        var left = Store.numDailyBonusDayReward - (Clock.Local.Date - start.Date).Days;
        return Math.Clamp(left, 0, Store.numDailyBonusDayReward);
    }

    /// <summary>The gifts to which the first pack still adds, or would if it began today. One that was taken grows no more.</summary>
    public static int GetPackGifts() => (GetPackDaysLeft() is > 0 and var left ? left : Store.numDailyBonusDayReward) - (GetDayRewards() == -1 ? 1 : 0);

    /// <summary>What a day brings now. The gems of the pack join those of the day.</summary>
    public static List<GameRewardItem> RewardsOf(DailyBonusData row)
    {
        var rewards = (row.rewards?.config ?? []).ConvertAll(item => item.Clone());
        if (GetPackDaysLeft() == 0) return rewards;
        foreach (var more in row.rewards_iap?.config ?? [])
            if (rewards.Find(item => item.type == more.type) is { } same) same.quantity += more.quantity;
            else rewards.Add(more.Clone());
        return rewards;
    }

    /// <summary>The pack that is offered today.</summary>
    public static PackOrder GetPack()
    {
        var isSecond = GetPackDaysLeft() > 0;
        var product = (isSecond ? Store.dailyBonus_pack2 : Store.dailyBonus_pack) ?? "";
        var change = isSecond ? EVENT_NAME.BUY_DAILY_BONUS_PACK2 : EVENT_NAME.BUY_DAILY_BONUS_PACK1;
        return new(isSecond ? PurchasePack.Daily_Bonus_Pack2 : PurchasePack.Daily_Bonus_Pack1, product,
            isSecond ? Store.rewards_dailybonus_pack2 ?? new() : new())
        {
            analytics = new() { ["detail"] = product, ["change_type"] = change.ToString(), ["location"] = "DAILY_BONUS", ["product_id"] = product },
        };
    }
}
