namespace SkilletStorm;

/// <summary>Takes the money for upgrades and writes them down, for whichever screen sells them.</summary>
public static class UpgradeTill
{
    const string ConvertPopup = "Prefabs/UI/Map/Upgrade/UIUpgradeConvert";

    static DataCurrency Purse => DataManager.GetDataModel().currency;

    /// <summary>Gems pay for missing coins if the player agrees.</summary>
    /// <param name="isForSale">Asked last, as the player may take a while to agree.</param>
    /// <param name="onPaid">Runs once, after the money is gone.</param>
    public static void Buy(int restId, UpgradeData row, Func<bool> isForSale, Action onPaid)
    {
        if (SecondClick.IsLikely) return;
        var restaurant = GameUtils.GetDataRest(restId);
        if (Purse.Gems < row.costGem) UIUtils.OpenSmallIAP(row.costGem - Purse.Gems, restId);
        else if (restaurant.Coins >= row.costCoin)
        {
            if (isForSale()) Pay(row.costCoin, row.costGem, true);
        }
        else
        {
            var gems = UpgradeUtils.GetGemsForShortfall(restId, row, restaurant.Coins);
            if (Purse.Gems < gems) UIUtils.OpenSmallIAP(gems - Purse.Gems, restId);
            else PopupManager.Instance.OpenPopupWindows(ConvertPopup, popup => (popup as UpgradeConvertController)?.Init(restaurant, row, gems, () =>
            {
                // Coins may have come in while the player was asked, and gems may be gone.
                if (Purse.Gems < gems) UIUtils.OpenSmallIAP(gems - Purse.Gems, restId);
                else if (isForSale()) Pay(Math.Min(restaurant.Coins, row.costCoin), gems, false);
            }));
        }

        void Pay(int coins, int gems, bool tellsRestaurant)
        {
            SecondClick.Expect();
            restaurant.CostCoin(coins, Reason(), true);
            Purse.CostGem(gems, Reason(), true);
            onPaid();

            Dictionary<string, object?> Reason()
            {
                var values = Describe(EVENT_NAME.BUY_UPGRADE, row);
                if (tellsRestaurant) values["rest_id"] = restId;
                return values;
            }
        }
    }

    /// <summary>The player has the level now, or it is on its way.</summary>
    /// <param name="onDelivery">It is.</param>
    public static void Record(int restId, UpgradeData bought, Action? onDelivery)
    {
        var upgrades = GameUtils.GetDataRest(restId).dataUpgrade;
        var record = upgrades.GetUpgradeData(bought.id);
        record.lvl = bought.level;
        var isDelivered = bought.waittingTime > 0;
        if (isDelivered && !UpgradeManager.HasNoDelivery(restId))
        {
            record.timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(bought.waittingTime));
            record.claimdv = record.forcedv = 0;
            onDelivery?.Invoke();
        }
        else
        {
            UpgradeUtils.RaiseFollowers(restId, bought);
            if (isDelivered) record.forcedv = 1;
        }
        upgrades.SetData(record);
        AchievementManager.UpgradeEvent(restId, bought.costCoin);
        DailyTaskManager.CountUgrade();
    }

    /// <summary>Ends a delivery for gems.</summary>
    public static bool Hurry(int restId, UpgradeData coming, int gems)
    {
        if (gems > 0 && SecondClick.IsLikely) return false;
        if (!GameUtils.GetDataRest(restId).dataUpgrade.GetUpgradeData(coming.id).IsCountdown()) return false;
        if (Purse.Gems < gems)
        {
            UIUtils.OpenSmallIAP(gems - Purse.Gems, restId);
            return false;
        }
        SecondClick.Expect();
        Purse.CostGem(gems, DescribeDelivery(restId, coming), true);
        Force(restId, coming);
        var values = DescribeDelivery(restId, coming);
        values["quantity"] = DataUtils.Key(gems);
        GameAnalyticManager.TrackEvent("SPEED_UP_DELIVERY", values);
        return true;
    }

    /// <summary>It has arrived.</summary>
    public static void Force(int restId, UpgradeData coming)
    {
        var upgrades = GameUtils.GetDataRest(restId).dataUpgrade;
        var record = upgrades.GetUpgradeData(coming.id);
        record.forcedv = 1;
        upgrades.SetData(record);
    }

    /// <summary>The gems that end a delivery at once: every quarter of an hour that has begun costs the same, the last minute less.</summary>
    public static int PriceOfHurry(int secondsLeft)
    {
        const int Quarter = 900;
        var table = GameConfigManager.Instance.tableGlobal;
        return secondsLeft <= table.deliverMinTime ? table.deliverCostMinTime : table.deliverCost15s * Math.Max((secondsLeft + Quarter - 1) / Quarter, 1);
    }

    // Word of it

    public static Dictionary<string, object?> DescribeDelivery(int restId, UpgradeData coming)
    {
        var values = Describe(EVENT_NAME.BUY_UPGRADE_DELIVERY, coming);
        values["rest_id"] = restId;
        return values;
    }

    static Dictionary<string, object?> Describe(EVENT_NAME change, UpgradeData row) =>
        new() { ["change_type"] = change.ToString(), ["detail"] = row.configName, ["location"] = CURRENCY_CHANGE_LOCATION.MAP.ToString() };

    public static Dictionary<string, object?> DescribeMade(int restId, UpgradeData bought) => new()
    {
        ["last_lvl"] = GameAnalyticManager.GetTrackLastLvlFormat(),
        ["current_lvl"] = GameAnalyticManager.GetCurrentLvlFormat(),
        ["upgrade_rank"] = bought.level,
        ["upgrade_recommend_order"] = bought.recommend,
        ["id_res"] = restId,
        ["item_id"] = bought.id,
        ["config_name"] = bought.configName,
        ["upgrade_actual_order"] = GameUtils.UpgradeMadeCount(restId),
    };
}
