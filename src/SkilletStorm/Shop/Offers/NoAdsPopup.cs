/*
 * Gives the popups that end the ads a shared title, store table and event data, on top of the
 * buying and closing flow of OfferPopup.
 */
namespace SkilletStorm;

/// <summary>What the two popups that end the ads have in common.</summary>
public abstract class NoAdsPopup : OfferPopup
{
    protected static TableStoreCommon Table => GameConfigManager.Instance.tableStoreCommon;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UINoAds.CheckSetKey();
    }

    public override void OnShow()
    {
        base.OnShow();
        ShowTitle("IAP/no_ads");
    }

    /// <summary>
    /// Skips the feedback question that the base tries first; when this returns false, the caller
    /// runs next itself.
    /// </summary>
    protected override bool FollowUp(Action? next) => PurchaseManager.OfferEmail(next);

    protected override void Report(IN_APP_EVENT what, Dictionary<string, object?> values)
    {
        if (what == IN_APP_EVENT.IAP_CLICK_BUY) values["rest_id"] = Gameplay.GameplayManager.CurrentRestaurant;
        base.Report(what, values);
    }
}
