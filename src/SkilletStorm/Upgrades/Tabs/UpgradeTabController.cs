/*
 * Builds the cards of one tab in a scrolling list of rows, and picks which of them to select. The
 * first Init creates the cards and the later ones reuse them; each then selects the highlighted
 * card and scrolls to it. The choice rests on the Step and mark of each card, so the controller
 * refreshes the card before it calls UpdateRecommend.
 */
namespace SkilletStorm;

/// <summary>The items of one tab, in the rows and columns that the restaurant gives them.</summary>
public sealed class UpgradeTabController : Component
{
    const float ScrollSeconds = 0.3f, PointAfter = 0.5f;

    [FromTemplate] UpgradeTab upgradeType;
    [FromTemplate] UpgradeRow upgradeRow = null!;
    [FromTemplate] UpgradeItemController upgradeItem = null!;
    [FromTemplate] Scroll scrollView = null!;
    /// <summary>
    /// Sorted by row id, the same order in which Init adds the rows, so that counting keys gives a
    /// row's place on the screen.
    /// </summary>
    readonly SortedDictionary<int, UpgradeRow> upgradeRows = [];
    readonly List<UpgradeItemController> listUpgradeItemCtrl = [];
    UpgradeController? controller;

    /// <summary>Builds the tab when it is first opened, and selects its most useful item every time.</summary>
    public void Init(UpgradeData[] rows, UpgradeController screen)
    {
        // A null controller means that the tab has not been built. It is set before the loop
        // because AddCard hands it to each card.
        if (controller == null)
        {
            controller = screen;
            // An item has a row for each of its levels, and DistinctBy keeps one of them, so that
            // it gets a single card.
            foreach (var row in rows.Where(row => row.tab == upgradeType && row.hide != 1).DistinctBy(row => row.id).OrderBy(row => row.row)
                .ThenBy(row => row.col)) AddCard(row);
            UpdateRecommend();
        }
        if (FindHighlighted() is not { } card) return;
        card.OnSelectItem(false, false);
        ScrollToRecommededItem(card);
    }

    void AddCard(UpgradeData item)
    {
        if (!upgradeRows.TryGetValue(item.row, out var row))
        {
            row = upgradeRows[item.row] = upgradeRow.Node.Copy(scrollView.Content).Get<UpgradeRow>()!;
            row.id = item.row;
            row.Node.Active = true;
        }
        var card = upgradeItem.Node.Copy(row.Node).Get<UpgradeItemController>()!;
        card.Node.Name = item.name;
        // Active before Init, which looks at whether the card is visible when it decides on the
        // unlocking animation.
        card.Node.Active = true;
        card.Init(item.id, controller!);
        listUpgradeItemCtrl.Add(card);
    }

    public UpgradeItemController? Find(int itemId) => listUpgradeItemCtrl.Find(card => card.ItemId == itemId);

    /// <summary>The recommended item, or else what can be bought or is on its way first.</summary>
    UpgradeItemController? FindHighlighted()
    {
        if (listUpgradeItemCtrl.Find(card => card.IsRecommended) is { } marked) return marked;
        // In a finished tab no card has an Order above 0, so the lowest recommend number decides,
        // levels already bought included.
        if (IsFullUpgrade() && controller!.FindRecommenMax(upgradeType) is { } first) return Find(first.id);
        // Orders from 1 to 99 compete and the lowest wins; if there are none, the first card is
        // taken, or null in an empty tab.
        return listUpgradeItemCtrl.Where(card => card.Order is >= 1 and < 100).MinBy(card => card.Order) ?? listUpgradeItemCtrl.FirstOrDefault();
    }

    public void ScrollToRecommededItem(UpgradeItemController card)
    {
        var place = upgradeRows.Keys.TakeWhile(id => id != card.Step.Current.row).Count();
        // Position 1 is the top and 0 the bottom. The third of five rows has place 2 and gives 1 -
        // 2 / 4 = 0.5. A single row takes 1, which avoids dividing by zero.
        var to = upgradeRows.Count < 2 ? 1 : 1 - place / (upgradeRows.Count - 1f);
        Tween.Value(ScrollSeconds, scrollView.Position.Y, to, value => scrollView.Position = new(0, value)).For(scrollView).InRealTime();
    }

    /// <summary>Only the item that the whole restaurant needs first has the mark.</summary>
    public void UpdateRecommend()
    {
        // Before the first opening there are no cards to mark; Init calls this again once they
        // exist.
        if (controller == null) return;
        UpgradeItemController? marked = null;
        foreach (var card in listUpgradeItemCtrl)
        {
            card.SetRecommend(card.ItemId == controller.dataRecomend?.id);
            if (card.IsRecommended) marked = card;
        }
        // The marked card is selected by itself only in a visible tab, and only if the setting is
        // not 0.
        if (marked == null || !Node.ActiveInScene || GameConfigManager.Instance.tableGlobal.auto_recommend_upgrade == 0) return;
        Tween.Delay(PointAfter, () =>
        {
            marked.OnSelectItem(true, true);
            ScrollToRecommededItem(marked);
        }).For(marked).InRealTime();
    }

    /// <summary>
    /// Before the first Init the restaurant is unknown and -1 is asked for instead.
    /// </summary>
    public bool IsUpgradeAvailable() => UpgradeUtils.CanMakeUpgrade(controller?.mapId ?? -1, (int)upgradeType);

    /// <summary>
    /// True for a tab without cards as well, since TrueForAll holds for an empty list.
    /// </summary>
    public bool IsFullUpgrade() => listUpgradeItemCtrl.TrueForAll(card => card.Step.State == UPGRADE_STATE.FULL);
}

/// <summary>A row of cards.</summary>
public sealed class UpgradeRow : Component
{
    public int id;
}
