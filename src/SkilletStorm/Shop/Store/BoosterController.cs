namespace SkilletStorm;

/// <summary>The tab with the boosters, which cost gems.</summary>
public sealed class BoosterController : Component
{
    const float CardDelay = 0.025f, RefreshSeconds = 2;

    [FromTemplate] BoosterItem boosterItem = null!;
    [FromTemplate] Scroll? scrollRect;

    readonly List<BoosterItem> listItem = [];
    bool hasSales = true;

    /// <summary>The first time it makes the cards.</summary>
    public void Open()
    {
        if (listItem.Count == 0) MakeCards();
        scrollRect?.Position = new(0, 1);
    }

    void MakeCards()
    {
        var rows = GameConfigManager.Instance.tableBooster.datas;
        for (var index = 0; index < rows.Count; index++)
        {
            if (rows[index].hide == 1 || rows[index].is_comming_soon == 1) continue;
            var card = boosterItem.Node.Copy(boosterItem.Node.Parent).Get<BoosterItem>()!;
            card.Init(rows[index], HideAllMsgBox);
            card.Appear(CardDelay * listItem.Count);
            listItem.Add(card);
        }
    }

    protected override void OnEnabled() => this.InvokeRepeatingSafe(UpdateSales, Wait.EndOfFrame, Wait.RealSeconds(RefreshSeconds));

    protected override void OnDisabled() => HideAllMsgBox();

    void UpdateSales()
    {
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
