/*
 * Takes a tap on a card to a bought level. OnFirstFrame wires the card's buttons so that a tap
 * first brings the card into view and then acts. Both upgrade buttons end in
 * OnClickBtnUpgradeConfirm, which checks that the level is for sale and hands UpgradeTill a
 * callback; that callback records the level, plays the effect, tracks the purchase and then tells
 * the screen.
 */
namespace SkilletStorm;

// Buying the next level: with coins, or with gems for the coins that are missing.
public sealed partial class UIUpgradeItem
{
    public Button btnUpgrade = null!, btnConfirmUpgrade = null!;
    [FromTemplate] Button btnItem = null!, btnCancelUpgrade = null!;
    [FromTemplate] Node confirmUpgradeRoot = null!;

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
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.ADS_LOAD, UpdateBtnSpeedUpAds);
    }

    protected override void OnDestroyed() => NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.ADS_LOAD);

    void OnTap(Button button, Action action) => button.Clicked.Add(() =>
    {
        CheckItemVisibleAndMoveToItem();
        action();
    });

    /// <summary>A card that is cut off comes into view.</summary>
    public void CheckItemVisibleAndMoveToItem()
    {
        Node view = controller.GetScrollRect().Node, content = controller.GetScrollRect().Content;
        // Heights count downwards from the view's top as negative numbers. With a card 200 high at
        // -300 and the content at 250, top is 50, so the card is cut off above and scrolled to;
        // with the content at 0 it is -200. One unit of tolerance ignores rounding.
        var top = content.AnchorOffset.Y + Node.AnchorOffset.Y + Node.Size.Y / 2;
        if (top > 1 || top - Node.Size.Y < -view.Size.Y - 1) controller.ScrollToItem(Node);
    }

    public void OnClickBtnUpgrade()
    {
        // The tag is copied at the tap, so the event tells how the card stood then, even if
        // SetItemTag changes it before the purchase ends.
        itemTagForTracking = itemTag;
        OnClickBtnUpgradeConfirm();
    }

    public void OnClickBtnUpgradeConfirm()
    {
        OnClickBtnUpgradeCancel();
        if (!IsForSale()) return;
        UpgradeTill.Buy(RestId, upgradeData, IsForSale, () =>
        {
            // Init can replace upgradeData, so the bought row is held here for OnUpgradeSuccess
            // before anything is saved.
            var bought = upgradeData;
            controller.SetUpgradedItem(this);
            SaveUpgradeData();
            controller.OnUpgradeSuccess(bought);
        });
    }

    public void OnClickBtnUpgradeCancel()
    {
        confirmUpgradeRoot.Active = false;
        btnUpgrade.Node.Active = true;
    }

    /// <summary>
    /// At the top level the next row equals the current one, so the comparison of levels refuses
    /// the purchase.
    /// </summary>
    bool IsForSale() => currentItemState == UPGRADE_STATE.AVAILABLE && upgradeData.level > currentItemData.level;

    public void SaveUpgradeData()
    {
        UpgradeTill.Record(RestId, upgradeData, DisableSpeedUpOption() ? null : CheckShowTutDelivery);
        OnPlayUpgradeEffect();
        TrackUpgradeMade();
    }

    public void TrackUpgradeMade()
    {
        var values = UpgradeTill.DescribeMade(RestId, upgradeData);
        values["is_required"] = itemTagForTracking == ITEM_TAG.REQUIRED ? 1 : 0;
        values["is_recommended"] = itemTagForTracking is ITEM_TAG.REQUIRED or ITEM_TAG.REQUIRED_CHANGE_COLOR_ONLY ? 1 : 0;
        values["upgrade_made_count"] = GameUtils.UpgradeMadeCountWithOutCheckDeliverTime(RestId);
        GameAnalyticManager.TrackEventWithBB("Upgrade_Made", values);
    }
}
