namespace SkilletStorm;

/// <summary>The tab that opens first: bundles, gem packs in pairs, and what there is for nothing.</summary>
public sealed class BundleController : Component
{
    const float CardDelay = 0.025f;
    const int BundlesAtFirst = 2, PairsAtFirst = 2;
    const string FreeGem = "free_gem", OfferWall = "offer_wall";

    [FromTemplate] BundleItemController bundleNewItem = null!;
    [FromTemplate] Node bundleNewItem2Ipad = null!;
    [FromTemplate] IAPItem iapItem = null!;
    [FromTemplate] BundleFreeGemItem bundleFreeGem = null!;
    [FromTemplate] BundleOfferWallItem offerWall = null!;
    [FromTemplate] StoreGiftController storeGift = null!;
    [FromTemplate] Button btnMore = null!, btnRight = null!;
    [FromTemplate] Scroll scrollItem = null!;

    readonly List<Node> hidden = [];
    StoreController store = null!;
    int cards;

    float NextDelay => CardDelay * cards++;

    /// <summary>The first time it makes the cards.</summary>
    public void Open(StoreController store, bool showAll)
    {
        this.store = store;
        if (cards == 0) MakePacks();
        if (showAll) ShowMore();
        scrollItem.Position = Vector2.Zero;
    }

    protected override void OnCreated()
    {
        btnMore.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            ShowMore();
            scrollItem.Position = Vector2.Zero;
        });
        btnRight.Clicked.Add(() =>
        {
            var start = scrollItem.Position.X;
            Tween.Value(0.3f, start, Math.Min(1, start + Page), x => scrollItem.Position = new(x, 0)).For(scrollItem).InRealTime();
        });
    }

    /// <summary>The part of the way that shows the next cards.</summary>
    float Page => scrollItem.Node.Size.X * 0.8f / Math.Max(1, scrollItem.Content.Size.X - scrollItem.Node.Size.X);

    protected override void OnFrame() => btnRight.Node.Active = scrollItem.Content.Size.X > scrollItem.Node.Size.X + 1 && scrollItem.Position.X < 0.97f;

    void MakePacks()
    {
        var config = GameConfigManager.Instance;
        var bundles = config.tableBundle.datas.FindAll(bundle => bundle is { type: 0, dataCfg.Count: > 0 });
        foreach (var bundle in bundles)
        {
            var pack = bundle.dataCfg[0];
            var (product, rewards) = pack.GetOffer();
            var card = Add(bundleNewItem);
            card.Init(bundle, pack, rewards,
                () => store.BuyProduct(PurchasePack.Bundle_Pack, product, rewards, "BUY_BUNDLE_PACKS", card.BuyButton));
            card.Appear(NextDelay);
            HideAfter(card.Node, bundles.IndexOf(bundle) >= BundlesAtFirst);
        }
        var packs = config.tableIAP.datas.FindAll(pack => pack.name != OfferWall || WatchAdManager.IsUnLock());
        for (var index = 0; index < packs.Count; index += 2)
        {
            var pair = bundleNewItem2Ipad.Copy(bundleNewItem2Ipad.Parent);
            pair.Active = true;
            foreach (var pack in packs.Skip(index).Take(2)) AddPack(pack, pair);
            HideAfter(pair, index >= 2 * PairsAtFirst);
        }
        storeGift.Node.Index = btnMore.Node.Index = int.MaxValue;
        storeGift.Appear(NextDelay);
        btnMore.Node.Active = hidden.Count > 0;
    }

    void AddPack(IAPItemCfg pack, Node pair)
    {
        if (pack.name == FreeGem) Add(bundleFreeGem, pair).Appear(NextDelay);
        else if (pack.name == OfferWall) Add(offerWall, pair).Appear(NextDelay);
        else
        {
            var card = Add(iapItem, pair);
            card.Init(pack, store);
            card.Appear(NextDelay);
        }
    }

    T Add<T>(T template, Node? parent = null) where T : Component
    {
        var card = template.Node.Copy(parent ?? template.Node.Parent);
        card.Active = true;
        return card.Get<T>()!;
    }

    void HideAfter(Node card, bool hide)
    {
        if (!hide) return;
        card.Active = false;
        hidden.Add(card);
    }

    void ShowMore()
    {
        foreach (var card in hidden) card.Active = true;
        hidden.Clear();
        btnMore.Node.Active = false;
    }
}
