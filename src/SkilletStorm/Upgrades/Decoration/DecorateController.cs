/*
 * Lays out a restaurant's decorations as cards in rows and shows the selected one in a detail
 * panel. Init looks up the restaurant's entries and passes them to Fill, which rebuilds all rows
 * and cards and selects the first card. OnSelect hands a card's data to the detail panel, which
 * reads currentResId and GetSprite back from this screen.
 */
namespace SkilletStorm;

/// <summary>Sells the decorations of a restaurant. No kitchen shows them, so the game does not open this screen.</summary>
public sealed class DecorateController : UIPopWindows
{
    [FromTemplate] DecorateItemController decorateItem = null!;
    [FromTemplate] DecorateRowController decorateRow = null!;
    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] Atlas decorAtlas = null!;
    [FromTemplate] DecorateDetailController decorateDetailCtrl = null!;

    /// <summary>
    /// Keyed by DecorateData.row, so that entries with the same number share one row node.
    /// </summary>
    readonly Dictionary<int, DecorateRowController> decorateRowCtrls = [];
    readonly List<DecorateItemController> decorateItemCtrls = [];

    /// <summary>Whose decorations they are.</summary>
    public int currentResId { get; private set; } = 1;

    public override void OnShow()
    {
        base.OnShow();
        Init(1);
    }

    public void Init(int resId)
    {
        // Must be set before Fill, which selects a card, and the detail panel then picks the
        // restaurant by this id.
        currentResId = resId;
        Fill(GameConfigManager.Instance.tableDecorate.GetDecorResDatasCfg(resId) ?? []);
    }

    public void Fill(IReadOnlyList<DecorateData> rows)
    {
        // The cards are copied into the row nodes, so destroying the rows takes the cards along.
        foreach (var old in decorateRowCtrls.Values) old.Node.Destroy();
        decorateRowCtrls.Clear();
        decorateItemCtrls.Clear();
        foreach (var data in rows)
        {
            // A row is made when its number first turns up, so rows follow the order of the data,
            // not their numbers: entries with rows 2, 1, 2 give row 2 with two cards, then row 1
            // with one.
            if (!decorateRowCtrls.TryGetValue(data.row, out var row))
            {
                row = decorateRowCtrls[data.row] = decorateRow.Node.Copy(scrollRect.Content).Get<DecorateRowController>()!;
                row.id = data.row;
                row.Node.Active = true;
            }
            var card = decorateItem.Node.Copy(row.Node).Get<DecorateItemController>()!;
            card.Node.Active = true;
            card.Init(data, this);
            decorateItemCtrls.Add(card);
        }
        // Without entries the panel is hidden and nothing is selected, so it never gets missing
        // data.
        decorateDetailCtrl.Node.Active = decorateItemCtrls.Count > 0;
        if (decorateItemCtrls.Count > 0) OnSelect(decorateItemCtrls[0]);
        scrollRect.Position = Vector2.UnitY;
    }

    public Sprite? GetSprite(string? name) => name == null ? null : decorAtlas.Get(name);

    public void OnSelect(DecorateItemController card) => decorateDetailCtrl.Init(card.data, this);
}

/// <summary>A row of decorations.</summary>
public sealed class DecorateRowController : Component
{
    public int id;
}
