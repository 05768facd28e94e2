/*
 * The first Open builds the cards from the table and keeps them in listItem, so later ones only
 * scroll back to the start.
 */
namespace SkilletStorm;

/// <summary>The tab with the gem packs.</summary>
public sealed class IAPController : Component
{
    const float CardDelay = 0.025f;

    [FromTemplate] IAPItem iapItem = null!;
    [FromTemplate] Scroll scrollRect = null!;

    readonly List<IAPItem> listItem = [];

    public void Open()
    {
        if (listItem.Count == 0)
            foreach (var pack in GameConfigManager.Instance.tableIAP.datas)
            {
                if (pack is not { productId: not null, rewards: not null }) continue;
                var card = StoreCard.Make(iapItem);
                card.Init(pack);
                // The delay counts cards made, not rows, so a skipped row leaves no gap: the third
                // card appears after 0.05 seconds.
                card.SetDelayShow(CardDelay * listItem.Count);
                listItem.Add(card);
            }
        scrollRect.Position = new(0, 1);
    }
}
