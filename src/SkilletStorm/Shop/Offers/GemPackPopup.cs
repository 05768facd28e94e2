/*
 * Base of the popups whose offer is paid in gems. A subclass calls Offer to fill in the price,
 * rewards and badge, and the buy button later uses the price and rewards kept there, so Offer has
 * to come first. A tap either sends a player who is short of gems to the small store, or marks the
 * offer, takes the gems and opens the box.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>An offer that costs gems. It does not count as a pack.</summary>
public abstract class GemPackPopup : PackPopup
{
    [FromTemplate] Node imgGem = null!;
    [FromTemplate] Label txtPrice = null!;

    int price;
    List<GameRewardItem> pack = [];

    protected override bool ClosesOutside => true;

    protected abstract EVENT_NAME Change { get; }

    protected void Offer(int price, List<GameRewardItem> rewards, int discount)
    {
        (this.price, pack) = (price, rewards);
        imgGem.Active = true;
        txtPrice.Text = price.ToShown();
        ShowSale("EventPopup/sale_off", "SALE", discount);
        ShowRewards(rewards);
    }

    /// <summary>Remembers that it was taken, before anything is paid or given.</summary>
    protected abstract void OnBuy();

    protected override void OnClickBtnBuy()
    {
        var currency = DataManager.GetDataModel().currency;
        // Read before the cost is taken, since the reward's analytics are given the balance before
        // payment.
        var gems = currency.Gems;
        if (gems < price)
        {
            // Asks only for what is missing: a price of 120 with 90 gems asks for 30. Nothing is
            // marked or paid, so the player can tap again.
            UIUtils.OpenSmallIAP(price - gems);
            return;
        }
        OnBuy();
        currency.CostGem(price, DescribePrice(), true);
        PurchaseManager.OpenBox(new(PurchasePack.None, "", new(pack)) { analytics = DescribeRewards(gems) }, btnBuy, () => Close(POPUP_CLOSE_TYPE.AUTO_CLOSE));
        SetBought();
    }

    Dictionary<string, object?> DescribePrice() => new()
    {
        ["change_type"] = Change.ToString(), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP), ["rest_id"] = GameplayManager.CurrentRestaurant,
    };

    protected virtual Dictionary<string, object?> DescribeRewards(int gemsBefore) => DescribePrice();
}
