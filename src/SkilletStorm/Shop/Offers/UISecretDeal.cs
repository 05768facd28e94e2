/*
 * Sells the secret deal for gems, with price, rewards and discount from the common store table.
 * OnShow fills everything in, so no further setup call is needed, and SecretDealManager supplies
 * the clock and records the purchase.
 */
namespace SkilletStorm;

/// <summary>The popup of the secret deal.</summary>
public sealed partial class UISecretDeal : GemPackPopup
{
    protected override bool TellsEnd => true;
    protected override EVENT_NAME Change => EVENT_NAME.BUY_SECRET_DEAL_GEM_PURCHASE;

    public override void OnShow()
    {
        base.OnShow();
        var table = GameConfigManager.Instance.tableStoreCommon;
        ShowTitle("IAP/secret_deal");
        Offer(table.sc_deal_gem_price, table.sc_deal_rewards, table.sc_discount);
        ShowCountDown(() => SecretDealManager.GetTimeRemain());
    }

    protected override void OnBuy() => SecretDealManager.OnBuy();

    /// <summary>
    /// The rewards get a change type of their own, apart from Change, with the earlier gem count as
    /// the detail.
    /// </summary>
    protected override Dictionary<string, object?> DescribeRewards(int gemsBefore) => new()
    {
        ["change_type"] = nameof(EVENT_NAME.BUY_SECRET_DEAL_GEM_REWARD), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP), ["detail"] = gemsBefore,
    };
}
