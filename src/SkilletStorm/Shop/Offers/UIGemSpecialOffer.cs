/*
 * Sells a set of rewards for gems, with price, rewards and discount read from the config table at
 * each showing. Taking it starts the cooldown in GemSpecialOfferManager; leaving without it goes
 * through a question first.
 */
namespace SkilletStorm;

/// <summary>The popup of boosters for gems. Closing it asks first.</summary>
public sealed class UIGemSpecialOffer : GemPackPopup
{
    protected override EVENT_NAME Change => EVENT_NAME.BUY_GEM_SPECIAL_OFFER;

    public override void OnShow()
    {
        base.OnShow();
        var table = GameConfigManager.Instance.tableGemSpecialOffer;
        ShowTitle("IAP/gem_special_offer");
        Offer(table.price, table.rewards, table.discount);
        if (!GameUtils.IsScreenIpad()) buyFeedBack.StartAnim(nameof(UIGemSpecialOffer)); // a tablet shows the offer alone
    }

    protected override void ShowTopBar(UITopbarManager bar) => bar.ShowTopBarFull(false, -1, true);

    protected override void OnBuy()
    {
        GemSpecialOfferManager.SetTimeCoolDown(true);
        GameAnalyticManager.TrackEvent(Change);
    }

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        // After a purchase there is nothing to miss, so it closes at once. Otherwise the real
        // close is handed over as an action.
        if (isBuy) base.Close(how);
        else AskMissOut(() => base.Close(how));
    }
}
