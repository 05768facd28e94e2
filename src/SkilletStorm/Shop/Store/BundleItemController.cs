/*
 * Fills a bundle's card from bundleItemCfg and currentRewards. Gems are summed up in a label of
 * their own, and the other rewards go one by one through ShowReward. The buy button hands the same
 * currentRewards to the store, so the card sells what it shows.
 */
namespace SkilletStorm;

/// <summary>A pack with gems and other things.</summary>
public sealed class BundleItemController : BundleBase
{
    const int BestValue = 2, OneColumn = 3;

    [FromTemplate] Node item = null!, imgPackType = null!, imgDiscount = null!;
    [FromTemplate] Grid gridLayoutGroup = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Label txtName = null!, txtGem = null!, txtPackType = null!, txtDiscount = null!, txtNewReward = null!;
    [FromTemplate] Sprite sprBgNormal = null!, sprBgLight = null!;

    protected override void UpdateUI()
    {
        var bundle = bundleItemCfg;
        txtName.SetTextI18n(bundle.name ?? "");
        imgIcon.Sprite = StoreController.GetStoreSprite(bundle.imgIcon);
        StoreController.ShowBadge(imgPackType, txtPackType, bundle.packageType);
        // The announced rewards are those of the first pack, so dataCfg must hold at least one.
        StoreController.ShowNewRewards(imgDiscount, txtDiscount, txtNewReward, bundle.discount, bundle.dataCfg[0].rewards_new);
        root.Get<Image>()!.Sprite = bundle.packageType == BestValue ? sprBgLight : sprBgNormal;
        // Only the first gem reward counts, and a bundle without gems shows 0.
        txtGem.Text = (currentRewards.config?.Find(reward => reward.IsGem())?.quantity ?? 0).ToShown();
        var others = (currentRewards.config ?? []).FindAll(reward => !reward.IsGem());
        // Three other rewards keep the limit at 1, a fourth raises it to 2.
        gridLayoutGroup.LimitCount = others.Count <= OneColumn ? 1 : 2;
        foreach (var reward in others) ShowReward(item, reward);
    }

    protected override void OnClickBuyBtn() =>
        StoreController.Instance?.BuyProduct(PurchasePack.Bundle_Pack, productId, currentRewards, "BUY_BUNDLE_PACKS", btnBuy);
}
