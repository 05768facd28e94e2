/*
 * Shows a gem pack and sells it. The short Init asks the pack for its current offer and passes it
 * on to the long one, which fills the card and keeps the action for the button. Callers with
 * rewards or an action of their own use the long one directly.
 */
namespace SkilletStorm;

/// <summary>A gem pack of the store, and the gems that it gives for free.</summary>
public sealed partial class IAPItem : StoreCard
{
    const int ShowsHearts = (int)REWARD_TYPE.HEART;

    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Label txtReward = null!;
    [FromTemplate] Node imgHeart = null!, imgPackType = null!, imgDiscount = null!;
    [FromTemplate] Label txtHeart = null!, txtPackType = null!, txtDiscount = null!, txtNewReward = null!;
    [FromTemplate] Button btnBuy = null!;

    Action onBuy = static () => { };

    public Button BuyButton => btnBuy;

    /// <summary>
    /// Added once and reading onBuy at the tap, so another Init replaces the action instead of
    /// adding a second purchase.
    /// </summary>
    protected override void OnCreated() => btnBuy.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        onBuy();
    });

    /// <summary>A card of the store.</summary>
    public void Init(IAPItemCfg pack)
    {
        var (product, rewards) = pack.GetOffer();
        // Product and rewards are held from here on, so a promotion that ends while the card is
        // shown does not part what is seen from what is bought.
        Init(pack, rewards, () => StoreController.Instance?.BuyProduct(PurchasePack.IAP_Pack, product, rewards, "BUY_WHISKS_PACKS", btnBuy));
    }

    /// <summary>What the card shows is what it gives.</summary>
    public void Init(IAPItemCfg pack, GameRewards rewards, Action onBuy)
    {
        this.onBuy = onBuy;
        Node.Active = true;
        var items = rewards.config ?? [];
        // The first reward gives the big number, whatever its type, so the order in the table
        // matters.
        txtReward.Text = items.Count == 0 ? "" : items[0].quantity.ToShown();
        imgIcon.Sprite = StoreController.GetStoreSprite(pack.img);
        var hearts = items.Find(item => item.type == ShowsHearts);
        imgHeart.Active = hearts != null;
        if (hearts != null) txtHeart.Text = GameUtils.GetTimeString(hearts.quantity);
        StoreController.ShowBadge(imgPackType, txtPackType, pack.packageType);
        StoreController.ShowNewRewards(imgDiscount, txtDiscount, txtNewReward, pack.discount, pack.rewards_new);
    }
}
