namespace SkilletStorm;

/// <summary>The popup of the secret deal.</summary>
public sealed partial class UISecretDeal : GemPackPopup
{
    protected override bool ClosesOutside => true;
    protected override EVENT_NAME Change => EVENT_NAME.BUY_SECRET_DEAL_GEM_PURCHASE;

    public override void OnShow()
    {
        base.OnShow();
        var table = GameConfigManager.Instance.tableStoreCommon;
        Offer(table.sc_deal_gem_price, table.sc_deal_rewards, "IAP/secret_deal", table.sc_discount, () => SecretDealManager.GetTimeRemain());
    }

    protected override void OnBuy() => SecretDealManager.OnBuy();
}
