using Gameplay;

namespace SkilletStorm;

// Buying the next level: with coins, or with gems for the coins that are missing.
public sealed partial class UIUpgradeItem
{
    const string ConvertPopup = "Prefabs/UI/Map/Upgrade/UIUpgradeConvert";

    /// <summary>A second tap at once would buy a level that the player has not even seen.</summary>
    const float NextPurchaseAfter = 0.5f;

    public Button? btnUpgrade, btnConfirmUpgrade;
    [FromTemplate] Button? btnItem, btnCancelUpgrade;
    [FromTemplate] Node? confirmUpgradeRoot;
    double lastPurchase = double.MinValue;

    DataRestaurant Restaurant => GameUtils.GetDataRest(RestId);
    static DataCurrency Currency => DataManager.GetDataModel().currency;

    protected override void OnFirstFrame()
    {
        OnTap(btnUpgrade, OnClickBtnUpgrade);
        OnTap(btnConfirmUpgrade, OnClickBtnUpgradeConfirm);
        OnTap(btnCancelUpgrade, OnClickBtnUpgradeCancel);
        OnTap(btnItem, OnClickBtnItem);
        OnTap(btnSpeedUp, OnClickBtnSpeedUp);
        OnTap(btnSpeedUpFree, OnClickBtnSpeedUp);
        OnTap(btnSpeedUpAds, OnClickBtnSpeedUpAds);
        OnTap(btnSpeedUpAdsGrey, OnClickBtnSpeedUpAdsGrey);
        NotificationCenter.DefaultCenter.AddObserver(this, "ADS_LOAD", UpdateBtnSpeedUpAds);
    }

    protected override void OnDestroyed() => NotificationCenter.DefaultCenter.RemoveObserver(this, "ADS_LOAD");

    void OnTap(Button? button, Action action) => button?.Clicked.Add(() =>
    {
        CheckItemVisibleAndMoveToItem();
        action();
    });

    /// <summary>A card that is cut off comes into view.</summary>
    public void CheckItemVisibleAndMoveToItem()
    {
        Node view = controller.GetScrollRect().Node, content = controller.GetScrollRect().Content;
        float top = content.AnchorOffset.Y + Node.AnchorOffset.Y + Node.Size.Y / 2;
        if (top > 1 || top - Node.Size.Y < -view.Size.Y - 1) controller.ScrollToItem(Node);
    }

    public void OnClickBtnUpgrade()
    {
        itemTagForTracking = itemTag;
        (int coins, int gems, int price, int gemPrice) = (Restaurant.Coins, Currency.Gems, upgradeData.costCoin, upgradeData.costGem);
        if (coins >= price && gems >= gemPrice)
        {
            OnClickBtnUpgradeConfirm();
            return;
        }
        if (gems < gemPrice)
        {
            OfferGems(gemPrice - gems);
            return;
        }
        int total = UpgradeUtils.GetGemsForShortfall(RestId, upgradeData, coins);
        if (gems < total) OfferGems(total - gems);
        else PopupManager.Instance.OpenPopupWindows(ConvertPopup, popup => (popup as UpgradeConvertController)?.Init(Restaurant, upgradeData, total, () => BuyWithGems(total)));
    }

    public void OnClickBtnUpgradeConfirm()
    {
        OnClickBtnUpgradeCancel();
        (int price, int gemPrice) = (upgradeData.costCoin, upgradeData.costGem);
        if (Restaurant.Coins < price || Currency.Gems < gemPrice)
        {
            OnClickBtnUpgrade();
            return;
        }
        if (!CanBuy()) return;
        Restaurant.CostCoin(price, Purchase(true), true);
        Currency.CostGem(gemPrice, Purchase(true), true);
        Finish();
    }

    public void OnClickBtnUpgradeCancel()
    {
        if (confirmUpgradeRoot != null) confirmUpgradeRoot.Active = false;
        if (btnUpgrade != null) btnUpgrade.Node.Active = true;
    }

    void BuyWithGems(int total)
    {
        if (Currency.Gems < total)
        {
            OfferGems(total - Currency.Gems);
            return;
        }
        if (!CanBuy()) return;
        Currency.CostGem(total, Purchase(false), true);
        // Coins may have come in while the player was asked.
        Restaurant.CostCoin(Math.Min(Restaurant.Coins, upgradeData.costCoin), Purchase(false), true);
        Finish();
    }

    /// <summary>Where there is no shop, the way to more is another level.</summary>
    void OfferGems(int missing)
    {
        if (PopupManager.HasTemplate(UIUpgradeHUD.Store))
        {
            UIUtils.OpenSmallIAP(missing, RestId);
            return;
        }
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Error);
        TipText.Create(controller.Node, TipDirection.Up, "Upgrade/NOT_ENOUGH", timeFly: 1.5f, destroyOtherBeforeCreateNew: true);
    }

    /// <summary>Only what is on offer, and once for each tap.</summary>
    bool CanBuy() => currentItemState == UPGRADE_STATE.AVAILABLE && upgradeData.level > currentItemData.level && Clock.Real - lastPurchase >= NextPurchaseAfter;

    void Finish()
    {
        lastPurchase = Clock.Real;
        UpgradeData bought = upgradeData;
        controller.SetUpgradedItem(this);
        SaveUpgradeData(Restaurant);
        controller.OnUpgradeSuccess(bought);
    }

    Dictionary<string, object?> Purchase(bool hasRestaurant)
    {
        Dictionary<string, object?> values = new()
        {
            ["change_type"] = EVENT_NAME.BUY_UPGRADE.ToString(), ["detail"] = upgradeData.configName, ["location"] = CURRENCY_CHANGE_LOCATION.MAP.ToString(),
        };
        if (hasRestaurant) values["rest_id"] = RestId;
        return values;
    }

    public void SaveUpgradeData(DataRestaurant restaurant)
    {
        UpgradeData bought = upgradeData;
        ModelUpgradeData record = restaurant.dataUpgrade.GetUpgradeData(bought.id);
        record.lvl = bought.level;
        bool hasPass = UpgradeManager.HasNoDelivery(RestId), isDelivered = bought.waittingTime > 0;
        if (isDelivered && !hasPass)
        {
            record.timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(bought.waittingTime));
            record.claimdv = record.forcedv = 0;
            if (!DisableSpeedUpOption()) CheckShowTutDelivery();
        }
        else
        {
            UpgradeUtils.RaiseFollowers(RestId, bought);
            if (isDelivered) record.forcedv = 1;
        }
        restaurant.dataUpgrade.SetData(record);
        AchievementManager.UpgradeEvent(RestId, bought.costCoin);
        OnPlayUpgradeEffect();
        TrackUpgradeMade();
    }

    public void TrackUpgradeMade() => GameAnalyticManager.TrackEventWithBB("Upgrade_Made", new()
    {
        ["last_lvl"] = GameAnalyticManager.GetTrackLastLvlFormat(),
        ["current_lvl"] = GameAnalyticManager.GetCurrentLvlFormat(),
        ["upgrade_rank"] = upgradeData.level,
        ["upgrade_recommend_order"] = upgradeData.recommend,
        ["id_res"] = RestId,
        ["item_id"] = upgradeData.id,
        ["config_name"] = upgradeData.configName,
        ["is_required"] = itemTagForTracking == ITEM_TAG.REQUIRED ? 1 : 0,
        ["is_recommended"] = itemTagForTracking is ITEM_TAG.REQUIRED or ITEM_TAG.REQUIRED_CHANGE_COLOR_ONLY ? 1 : 0,
        ["upgrade_actual_order"] = GameUtils.UpgradeMadeCount(RestId),
        ["upgrade_made_count"] = GameUtils.UpgradeMadeCountWithOutCheckDeliverTime(RestId),
    });
}
