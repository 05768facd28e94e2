/*
 * Makes one card for each booster row that is not hidden, on the first Open, and keeps the
 * BoosterItem cards in listItem. While it runs, a repeating routine lets BoosterSalesManager draw
 * a sale when one is due, then tells each kept card whether its type is the one on sale. ShowSales
 * switches this off and on through hasSales.
 */
namespace SkilletStorm;

/// <summary>The tab with the boosters, which cost gems.</summary>
public sealed class BoosterController : Component
{
    const float CardDelay = 0.025f, RefreshSeconds = 2;

    [FromTemplate] BoosterItem boosterItem = null!;
    [FromTemplate] StoreCard boosterItemCommingSoon = null!;

    readonly List<BoosterItem> listItem = [];
    Routine? salesRoutine;
    bool hasSales = true, IsInit;

    /// <summary>The first time it makes the cards.</summary>
    public void Open()
    {
        if (!IsInit) MakeCards();
        IsInit = true;
    }

    void MakeCards()
    {
        foreach (var (index, row) in GameConfigManager.Instance.tableBooster.datas.Index())
        {
            if (row.hide == 1) continue;
            var card = StoreCard.Make(row.is_comming_soon == 1 ? boosterItemCommingSoon : boosterItem);
            // The index counts hidden rows too, so the row at index 4 waits 0.1 seconds even if
            // those before it were skipped.
            card.SetDelayShow(CardDelay * index);
            if (card is not BoosterItem booster) continue;
            booster.Init(row, HideAllMsgBox);
            listItem.Add(booster);
        }
    }

    protected override void OnEnabled() => UpdateSalesBooster();

    /// <summary>The cards follow the sale and the lessons, from the end of this frame on.</summary>
    public void UpdateSalesBooster()
    {
        // The old routine must stop first, or every enabling would add another one beside it.
        salesRoutine.Stop();
        salesRoutine = this.InvokeRepeatingSafe(UpdateSales, Wait.EndOfFrame, Wait.RealSeconds(RefreshSeconds));
    }

    protected override void OnDisabled() => HideAllMsgBox();

    void UpdateSales()
    {
        if (hasSales && Node.Active) BoosterSalesManager.DrawIfDue();
        // With sales off, -1 stands for no booster, as it does in GetSaleBooster, so the cards
        // return to their full price.
        var onSale = hasSales ? BoosterSalesManager.GetSaleBooster() : -1;
        foreach (var card in listItem) card.UpdateSales((int)card.Type == onSale);
    }

    public void ShowSales(bool show)
    {
        hasSales = show;
        UpdateSales();
    }

    public BoosterItem? Find(BOOST_TYPE type) => listItem.Find(card => card.Type == type);

    void HideAllMsgBox() => listItem.ForEach(card => card.HideNote());
}
