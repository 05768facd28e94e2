/*
 * Fills a sideways scroll with bundle cards, then pairs of gem packs, and puts the gift card last.
 * MakeCards shows only the first few of each kind and hides the rest until OnShowMore, which the
 * more button or Open(true) calls. All made cards are kept in listBundleItem, whose count also
 * sets the delay of the next card. OnFrame shows the left and right buttons only where there is
 * something left to scroll to.
 */
namespace SkilletStorm;

/// <summary>The tab that opens first: bundles, gem packs in pairs, and the gift of the house.</summary>
public sealed class BundleController : Component
{
    const float CardDelay = 0.025f, Turns = 0.3f, NearEnd = 0.02f;
    const int BundlesAtFirst = 2, PairsAtFirst = 2;

    [FromTemplate] BundleItemController bundleNewItem = null!;
    [FromTemplate] BundleSmallItem bundleNewItem2Ipad = null!;
    [FromTemplate] StoreGiftController storeGift = null!;
    [FromTemplate] Button btnMore = null!, btnLeft = null!, btnRight = null!;
    [FromTemplate] Scroll scrollItem = null!;

    readonly List<Node> listBundleItem = [];
    bool isShowAll;

    float NextDelay => CardDelay * listBundleItem.Count;

    /// <summary>How much wider the cards are than the tab.</summary>
    float Beyond => scrollItem.Content.Size.X - scrollItem.Node.Size.X;

    /// <summary>The first time it makes the cards.</summary>
    public void Open(bool showAll)
    {
        // An empty list means that no cards were made yet. They must exist before OnShowMore,
        // which works only once.
        if (listBundleItem.Count == 0) MakeCards();
        if (showAll) OnShowMore();
        scrollItem.Position = Vector2.Zero;
    }

    protected override void OnCreated()
    {
        btnMore.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            Open(true);
        });
        btnLeft.Clicked.Add(() => Turn(-1));
        btnRight.Clicked.Add(() => Turn(1));
    }

    void Turn(int pages)
    {
        var start = scrollItem.Position.X;
        // A turn moves by 80 percent of the visible width, turned into the scroll's 0 to 1 range.
        // With a view of 1000 and content of 2600, that is 800 / 1600 = 0.5. The Max avoids
        // dividing by zero when the cards fit.
        var end = Math.Clamp(start + pages * scrollItem.Node.Size.X * 0.8f / Math.Max(1, Beyond), 0, 1);
        Tween.Value(Turns, start, end, x => scrollItem.Position = new(x, 0)).For(scrollItem).InRealTime();
    }

    protected override void OnFrame()
    {
        btnLeft.Node.Active = Beyond > 1 && scrollItem.Position.X > NearEnd;
        btnRight.Node.Active = Beyond > 1 && scrollItem.Position.X < 1 - NearEnd;
    }

    void MakeCards()
    {
        var config = GameConfigManager.Instance;
        // Rows without data are dropped because Init reads dataCfg[0]. Filtering comes before
        // Index, so skipped rows do not use up the places shown at first.
        foreach (var (index, bundle) in config.tableBundle.datas.Where(bundle => bundle is { type: 0, dataCfg.Count: > 0 }).Index())
        {
            var card = StoreCard.Make(bundleNewItem);
            card.Init(bundle);
            // Read before Keep adds the card: the first waits 0 seconds, the third 0.05.
            card.SetDelayShow(NextDelay);
            Keep(card, index < BundlesAtFirst);
        }
        // An odd number of packs leaves a last chunk with a single row: five packs give 2, 2 and
        // 1.
        foreach (var (index, rows) in config.tableIAP.datas.Chunk(2).Index())
        {
            var pair = StoreCard.Make(bundleNewItem2Ipad);
            pair.Init(rows, NextDelay);
            Keep(pair, index < PairsAtFirst);
        }
        storeGift.Node.Index = int.MaxValue;
        storeGift.SetDelayShow(NextDelay);
        // The button is needed only if some card was hidden above.
        btnMore.Node.Active = listBundleItem.Exists(card => !card.Active);
    }

    void Keep(Component card, bool isShown)
    {
        card.Node.Active = isShown;
        listBundleItem.Add(card.Node);
    }

    /// <summary>What was hidden comes, and the third card moves up so that something new is in sight.</summary>
    public void OnShowMore()
    {
        if (isShowAll) return;
        isShowAll = true;
        if (listBundleItem is [_, var second, var third, ..]) third.Index = second.Index;
        foreach (var card in listBundleItem) card.Active = true;
        btnMore.Node.Active = false;
    }
}
