namespace SkilletStorm;

/// <summary>The tab with the gem packs.</summary>
public sealed class IAPController : Component
{
    const float CardDelay = 0.025f;

    [FromTemplate] IAPItem iapItem = null!;
    [FromTemplate] Scroll? scrollRect;

    readonly List<IAPItem> listItem = [];

    public void Open(StoreController store)
    {
        if (listItem.Count == 0)
            foreach (var pack in GameConfigManager.Instance.tableIAP.datas)
            {
                if (pack is not { productId: not null, rewards: not null }) continue;
                var card = iapItem.Node.Copy(iapItem.Node.Parent).Get<IAPItem>()!;
                card.Init(pack, store);
                card.Appear(CardDelay * listItem.Count);
                listItem.Add(card);
            }
        scrollRect?.Position = new(0, 1);
    }
}
