namespace SkilletStorm;

/// <summary>Two small cards, one over the other. A row of the gems' table is a pack, or stands for the free gems or the video.</summary>
public sealed class BundleSmallItem : Component
{
    [FromTemplate] IAPItem iapItem = null!;
    [FromTemplate] BundleFreeGemItem bundleFreeGem = null!;
    [FromTemplate] BundleOfferWallItem offerWall = null!;

    public void Init(IAPItemCfg[] rows, float delay)
    {
        foreach (var row in rows)
        {
            var card = StoreCard.Make<StoreCard>(row.IsForceFreeGem ? bundleFreeGem : row.IsForceOfferWall ? offerWall : iapItem);
            (card as IAPItem)?.Init(row);
            card.SetDelayShow(delay);
        }
    }
}
