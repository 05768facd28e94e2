using System.Globalization;

namespace SkilletStorm;

/// <summary>A player who leaves the store without a pack may watch a video for a few gems.</summary>
public sealed class WatchAdShopController : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/UIWatchAdsShop";

    [FromTemplate] Label txtNumber = null!;
    [FromTemplate] Button btnWatch = null!;
    [FromTemplate] Node objRoute = null!;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public static bool CanOpen() => Table.enable_watch_ads_shop == 1 && Table.watch_ad_shop_reward.Count > 0 && WatchAdManager.IsUnLock()
        && WatchAdManager.CanWatchAd();

    public static void Open(Action? onHide) => PopupManager.Instance.OpenPopupWindows(Template, onHideCallBack: onHide);

    public override void InitBtnEvents() => btnWatch.Clicked.Add(OnClickBtnWatch);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnWatch.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        txtNumber.Text = Table.watch_ad_shop_reward[0].quantity.ToString(CultureInfo.InvariantCulture);
        UITopbarManager.Instance?.ShowTopBarGem();
        GameAnalyticManager.TrackEventWithBB("WATCHAD_IAP_SHOP_SHOW");
    }

    void OnClickBtnWatch()
    {
        AudioManager.Instance.PlaySoundBtn();
        btnWatch.Interactable = false;
        WatchAdReward.Watch(AdplaceType.WatchAdsMap, "WATCHAD_IAP_SHOP_BUTTON",
            () => WatchAdReward.Give(Table.watch_ad_shop_reward, "WATCH_AD_SHOP", "WATCHAD_IAP_SHOP", objRoute, () =>
            {
                if (this.IsAlive()) OnClickBtnClose();
            }), () => btnWatch.Interactable = true);
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
    }
}
