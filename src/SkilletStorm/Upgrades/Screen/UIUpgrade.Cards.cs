/*
 * Builds a card per visible item, marks those that the expected level calls for, and keeps them
 * sorted and placed in the scroll. Init does this from the start; after a purchase UpdateRecommend
 * tags again and PlayAnimFadeInOut moves the cards to their new places. Tags come from
 * recommendOrder and recommendItemRequired, and the sorting depends on the tags, so tagging has to
 * come before sorting. listUpgradeItemsByRecommend holds the order last laid out, against which a
 * new one is compared.
 */
namespace SkilletStorm;

// The cards, their order, and what asks for attention.
public sealed partial class UIUpgrade
{
    const float MoveSeconds = 1, FullEffectSeconds = 1.2f, ScrollSeconds = 0.35f;

    public int itemPerRowNormal = 4;
    public float itemPosY = 290, paddingTop = 59, paddingBottom = 30, itemWidth = 303, itemHeight = 586, spaceBetweenColumn = 30, spaceBetweenRow = 30;

    [FromTemplate] UIUpgradeItem upgradeItem = null!;

    [NonSerialized] public UIUpgradeItem? currentRecommendItem, currentUpgradedItem;
    List<UIUpgradeItem> listUpgradeItems = [], listUpgradeItemsByRecommend = [];
    /// <summary>
    /// The highest recommendOrder that still counts as expected; cards above it get no tag.
    /// </summary>
    int recommendItemRequired;

    public void Init(UpgradeData[] rows)
    {
        // The screen calls Init at each showing, so the cards of the showing before have to go
        // first.
        foreach (var card in listUpgradeItems) card.Node.Destroy();
        listUpgradeItems = [];
        currentRecommendItem = currentUpgradedItem = null;
        foreach (var row in rows)
        {
            // An item can have several rows, one card stands for all of them: rows with ids 7, 7,
            // 8 give two cards.
            if (row.hide == 1 || listUpgradeItems.Exists(card => card.currentItemData.id == row.id)) continue;
            var card = upgradeItem.Node.Copy(scrollView.Content).Get<UIUpgradeItem>()!;
            UIUtils.Reset(card.Node);
            card.controller = this;
            Fill(card, row.id);
            card.Node.Name = card.currentItemData.configName;
            card.Node.Active = true;
            card.SetIconCoins();
            card.CheckAddFocusTut();
            card.SetRecommend(false, false);
            listUpgradeItems.Add(card);
        }
        // Has to be known before TagCards, which compares each card's order with it. Without a
        // match the former value stays.
        if (Expected() is { } expected) recommendItemRequired = expected.upgrade;

        // A list, not a lazy query: the tags it sorts by are changed in the next step.
        List<UIUpgradeItem> byOrder = [.. listUpgradeItems.OrderBy(card => card.recommendOrder).ThenByDescending(card => card.itemTag)];
        TagCards(byOrder);
        currentRecommendItem = byOrder.Find(card => card.itemTag == ITEM_TAG.REQUIRED);
        foreach (var card in byOrder) Reveal(card);
        // Sorted again because the tags are new. The sort is stable, so cards with equal tags keep
        // their recommended order.
        listUpgradeItemsByRecommend = Grouped(byOrder.OrderByDescending(card => card.itemTag));
        LayoutItem(listUpgradeItemsByRecommend);
        // A vertical position of 1 is the top of the list, 0 its end.
        scrollView.Position = Vector2.UnitY;
    }

    /// <summary>Reads what the player has of an item.</summary>
    void Fill(UIUpgradeItem card, int itemId)
    {
        var step = UpgradeUtils.GetStep(mapId, itemDatas, itemId);
        card.Init(step.Previous, step.Current, step.Next, upgradeArgs.upgradeCfg?.previousMulti, step.Levels, step.State);
    }

    /// <summary>What the level that the screen was opened for expects; else the one that the player is to play next.</summary>
    ItemLevelUpgradeCheat? Expected()
    {
        var (level, tier) = (upgradeArgs.currentLevel, upgradeArgs.currentTier);
        // Without a valid level and tier in the arguments, the next level to play on this map
        // decides.
        if (tier < 1 || level < 1)
        {
            var next = APILevelSupport.GetLevelRecoment(mapId);
            (level, tier) = (next.NumLevel, next.Class);
        }
        return UpgradeUtils.FindExpected(upgradeArgs.upgradeCfg?.upgradeCheatConfigs, level, tier);
    }

    /// <summary>An item that was just opened comes out of its box, once.</summary>
    void Reveal(UIUpgradeItem card)
    {
        var record = Restaurant.dataUpgrade.GetUpgradeData(card.currentItemData.id);
        // Only an available item whose record still has eff 0 goes on to the reveal below; the
        // others are drawn as they are, with the full effect if the arguments ask for it and the
        // card has not played it.
        if (record.eff != 0 || card.currentItemState != UPGRADE_STATE.AVAILABLE)
        {
            card.UpdateUI(false);
            if (!upgradeArgs.playFullEffect || card.playedFullAnim) return;
            card.PlayFullAnim();
            UIUtils.DelayCall(FullEffectSeconds, card.HideFullAnim).For(card);
            return;
        }
        card.UpdateUI(true, () =>
        {
            // The record is read again when the callback runs, so what was saved in the meantime
            // is not overwritten. With eff at 1 the reveal does not come again.
            var seen = Restaurant.dataUpgrade.GetUpgradeData(card.currentItemData.id);
            seen.eff = 1;
            Restaurant.dataUpgrade.SetData(seen);
        });
    }

    void OnCurrencyChange(DATA_CURRENCY type, int delta)
    {
        foreach (var card in listUpgradeItems) card.ShowPayable();
    }

    // Attention

    bool IsExpected(UIUpgradeItem card) => card.recommendOrder <= recommendItemRequired
        && (card.currentItemData.waittingTime < 1 || UpgradeManager.HasNoDelivery(mapId)
            || Restaurant.dataUpgrade.GetUpgradeData(card.currentItemData.id).claimdv == 1);

    /// <summary>The first expected upgrade carries the badge, the others only its colours.</summary>
    void TagCards(IEnumerable<UIUpgradeItem> cards)
    {
        // The cards must come in recommended order, since the first expected one takes REQUIRED.
        // With a limit of 3, available cards of orders 1, 2 and 5 that need no delivery get
        // REQUIRED, REQUIRED_CHANGE_COLOR_ONLY and NONE.
        var isFirst = true;
        foreach (var card in cards)
        {
            // A card waiting to be claimed keeps the tag it has and does not use up the badge.
            if (card.currentItemState == UPGRADE_STATE.NOT_CLAIM) continue;
            var isExpected = card.currentItemState == UPGRADE_STATE.AVAILABLE && IsExpected(card);
            card.SetItemTag(!isExpected ? ITEM_TAG.NONE : isFirst ? ITEM_TAG.REQUIRED : ITEM_TAG.REQUIRED_CHANGE_COLOR_ONLY);
            if (isExpected) isFirst = false;
        }
    }

    /// <summary>
    /// Tags all cards anew after a change and moves the highlight if another card is now first. It
    /// does not move cards; PlayAnimFadeInOut does that.
    /// </summary>
    public void UpdateRecommend(bool playAnim)
    {
        List<UIUpgradeItem> cards = [.. ByTag()];
        TagCards(cards.OrderBy(card => card.recommendOrder));
        foreach (var card in cards)
        {
            if (card.currentItemState is UPGRADE_STATE.LOCK or UPGRADE_STATE.NOT_CLAIM) continue;
            card.UpdateTagUi();
            card.InitStars();
        }
        // When nothing is required, currentRecommendItem stays as it was.
        if (cards.Find(card => card.itemTag == ITEM_TAG.REQUIRED) is not { } next) return;
        if (next != currentRecommendItem)
        {
            next.SetRequired(false, false);
            next.SetRequired(true, playAnim);
        }
        currentRecommendItem = next;
    }

    // Places

    IEnumerable<UIUpgradeItem> ByTag() => listUpgradeItems.OrderByDescending(card => card.itemTag).ThenBy(card => card.recommendOrder);

    /// <summary>
    /// Open cards come first, then locked ones, then full ones. The sort is stable, so the order
    /// given by the caller holds within each group.
    /// </summary>
    static List<UIUpgradeItem> Grouped(IEnumerable<UIUpgradeItem> cards) =>
        [.. cards.OrderBy(card => card.currentItemState switch { UPGRADE_STATE.LOCK => 1, UPGRADE_STATE.FULL => 2, _ => 0 })];

    public void LayoutItem(List<UIUpgradeItem> cards)
    {
        // Rounds up, so a row that is not full counts too: 9 cards at 4 in a row make (9 + 3) / 4
        // = 3 rows.
        var rows = (cards.Count + itemPerRowNormal - 1) / itemPerRowNormal;
        scrollView.Content.ExtraSize = new(itemWidth * itemPerRowNormal + spaceBetweenColumn * (itemPerRowNormal - 1),
            paddingTop + itemHeight * rows + spaceBetweenRow * (rows - 1) + paddingBottom);
        for (var index = 0; index < cards.Count; index++) cards[index].Node.AnchorOffset = PlaceOf(index);
    }

    /// <summary>
    /// With the default sizes, index 5 is column 1 of row 1: x = 333, y = -(59 + 290 + 617) = -966.
    /// Y is negative because places go downwards.
    /// </summary>
    Vector2 PlaceOf(int index) => new(index % itemPerRowNormal * (itemWidth + spaceBetweenColumn),
        -(paddingTop + itemPosY + index / itemPerRowNormal * (itemHeight + spaceBetweenRow + 1)));

    /// <summary>
    /// An item has changed, and with it what comes first. Its card goes, all move to their places, and it comes back. Until they stand,
    /// nothing can be pressed: a second tap would buy another item.
    /// </summary>
    public void PlayAnimFadeInOut(int itemId)
    {
        var order = Grouped(ByTag());
        // If the new order equals the one laid out, nothing moves and touches are not blocked.
        if (FindCard(itemId) is not { } card || order.SequenceEqual(listUpgradeItemsByRecommend)) return;
        // Stored before the animation ends, so a call in the meantime compares with the places the
        // cards are heading for.
        listUpgradeItemsByRecommend = order;
        blockTouchObj.Active = true;
        var moves = new Sequence();
        for (var index = 0; index < order.Count; index++) moves.With(order[index].Node.MoveAnchored(MoveSeconds, PlaceOf(index).X, PlaceOf(index).Y));
        card.Zoom().Then(card.Fade(0)).Then(moves).For(this).InRealTime().Finally(() =>
        {
            blockTouchObj.Active = false;
            // The screen can be gone by now, and its cards with it; the touch block is lifted
            // before this test.
            if (!this.IsAlive()) return;
            card.Zoom().For(card).InRealTime();
            card.Fade(1).InRealTime();
        });
    }

    // Into view

    public UIUpgradeItem? FindCard(int itemId) => listUpgradeItems.Find(card => card.currentItemData.id == itemId);

    public void ScrollToItem(int itemId)
    {
        if (FindCard(itemId) is { } card) scrollView.Position = new(0, PositionOf(card.Node));
    }

    public void ScrollToItem(Node card)
    {
        var to = PositionOf(card);
        Tween.Value(ScrollSeconds, scrollView.Position.Y, to, value => scrollView.Position = new(0, value)).For(scrollView).InRealTime();
    }

    /// <summary>
    /// Turns a card's place into a scroll position that brings it near the middle of the view.
    /// </summary>
    float PositionOf(Node card)
    {
        var hidden = scrollView.Content.Size.Y - scrollView.Node.Size.Y;
        // With 1000 hidden and a view 800 high, a card at -966 gives 1 - (966 - 400) / 1000 =
        // 0.434; one at -349 is clamped to the top, 1. If all fits there is nothing to scroll, and
        // no division by zero.
        return hidden <= 0 ? 1 : 1 - Math.Clamp((-card.AnchorOffset.Y - scrollView.Node.Size.Y / 2) / hidden, 0, 1);
    }

    // For lessons

    public UpgradeData? FindRecommendDataByTab(UpgradeTab tab) => itemDatas.Where(row => row.hide != 1 && row.tab == tab && row.recommend != 0
        && row.level > Restaurant.dataUpgrade.GetUpgradeData(row.id).lvl && row.unlockAt - 1 <= Restaurant.Levels).MinBy(row => row.recommend);

    /// <summary>
    /// Null when the tab has no unlocked step left to recommend, or when the item has no card.
    /// </summary>
    public UIUpgradeItem? GetRecommendItemByTab(UpgradeTab tab) => FindRecommendDataByTab(tab) is { } row ? FindCard(row.id) : null;

    /// <summary>
    /// Sets the recommended card without changing tags, so UpdateRecommend replaces it once it
    /// finds another card tagged REQUIRED.
    /// </summary>
    public void FocusOnItemAndForceRecommendedItem(UIUpgradeItem item)
    {
        currentRecommendItem = item;
        ScrollToItem(item.currentItemData.id);
    }

    /// <summary>Presses the card's upgrade button.</summary>
    public void ScrollToItemAndUpgrade(int itemId) => FindCard(itemId)?.btnUpgrade.Click();

    public void UpgradeConfirmItem(int itemId) => FindCard(itemId)?.btnConfirmUpgrade.Click();
}
