namespace SkilletStorm;


/// <summary>The upgrade screen. There is an instance while it is open.</summary>
public sealed partial class UIUpgrade : UIPopWindows
{
    /// <summary>Runs when the screen closes.</summary>
    public Action? closeCallBack;

    /// <summary>Where a pass against deliveries flies to.</summary>
    public Node? objTimerNoDelivery;

    public UIUpgradeHUD? upgradeHUD;
    public UIUpgradeItem? currentRecommendItem, currentUpgradedItem;

    static UIUpgrade() => StageHost.Stopped += () => Instance = null;

    public static UIUpgrade? Instance { get; private set; }

    public POPUP_SHOW_TYPE showType { get; private set; }

    public void SetPopupShowType(POPUP_SHOW_TYPE type) => showType = type;

    public UIUpgradeItem? GetRecommendItemByTab(UpgradeTab tab) => null;

    public void FocusOnItemAndForceRecommendedItem(UIUpgradeItem item) => currentRecommendItem = item;

    /// <summary>Presses the card's upgrade button, and the one that confirms.</summary>
    public void ScrollToItemAndUpgrade(int itemId)
    {
    }

    public void UpgradeConfirmItem(int itemId)
    {
    }

    // While nothing needs a delivery, its times are hidden.
    public void HideDeliveryAllItem()
    {
    }

    public void CheckTimerNoDelivery()
    {
    }

    public void UpdateUIIAP(bool noDelivery)
    {
    }
}
