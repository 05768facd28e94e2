using System.Globalization;

namespace SkilletStorm;

/// <summary>
/// Sells the decorations of a restaurant. No restaurant has any yet, and nothing shows them, so the game does not open this screen.
/// </summary>
public sealed class DecorateController : UIPopWindows
{
    [FromTemplate] DecorateItemController decorateItem = null!;
    [FromTemplate] DecorateRowController decorateRow = null!;
    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] Atlas? decorAtlas;
    [FromTemplate] Label? txtName;
    [FromTemplate] Image? imgItem;
    [FromTemplate] Button? btnBuy;
    [FromTemplate] CostItem costCoin = null!, costGem = null!, costCoin2 = null!, costGem2 = null!;
    [FromTemplate] Node? txtState;

    readonly Dictionary<int, DecorateRowController> decorateRowCtrls = [];
    readonly List<DecorateItemController> decorateItemCtrls = [];
    DecorateData? selected;

    /// <summary>Whose decorations they are.</summary>
    public int currentResId { get; private set; } = 1;

    public override void OnShow()
    {
        base.OnShow();
        btnBuy?.Clicked.Clear();
        btnBuy?.Clicked.Add(OnClickBtnBuy);
        Init(1);
    }

    public void Init(int resId)
    {
        currentResId = resId;
        Fill(GameConfigManager.Instance.tableDecorate.GetDecorResDatasCfg(resId) ?? []);
    }

    public void Fill(IReadOnlyList<DecorateData> rows)
    {
        foreach (var old in decorateRowCtrls.Values) old.Node.Destroy();
        decorateRowCtrls.Clear();
        decorateItemCtrls.Clear();
        foreach (var data in rows)
        {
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
        if (decorateItemCtrls.Count > 0) OnSelect(decorateItemCtrls[0]);
        scrollRect.Position = Vector2.UnitY;
    }

    public Sprite? GetSprite(string? name) => name == null ? null : decorAtlas?.Get(name);

    public void OnSelect(DecorateItemController card)
    {
        selected = card.data;
        imgItem?.Sprite = GetSprite(selected.image);
        txtName.SetTextI18n(selected.name ?? "");
        ShowPrice();
    }

    void ShowPrice()
    {
        var isOwned = selected is { } data
            && GameUtils.GetDataRest(currentResId).dataDecorate.GetDecorateData(data.id).datas?.Exists(level => level.level == data.level) == true;
        txtState?.Active = isOwned;
        btnBuy?.Node.Active = !isOwned;
        CostItem.ShowPrice(costCoin, costGem, costCoin2, costGem2, isOwned || selected == null ? null : (selected.costCoin, selected.costGem));
    }

    /// <summary>Both prices are paid, or nothing is bought.</summary>
    public void OnClickBtnBuy()
    {
        var (restaurant, purse) = (GameUtils.GetDataRest(currentResId), DataManager.GetDataModel().currency);
        if (selected is not { } data || purse.Gems < data.costGem || restaurant.Coins < data.costCoin) return;
        purse.CostGem(data.costGem);
        restaurant.CostCoin(data.costCoin);
        var record = restaurant.dataDecorate.GetDecorateData(data.id);
        record.SetSubData(new() { level = data.level, time = Clock.Local.ToString(CultureInfo.InvariantCulture) });
        restaurant.dataDecorate.SetDecorateData(record);
        ShowPrice();
    }
}

/// <summary>A row of decorations.</summary>
public sealed class DecorateRowController : Component
{
    public int id;
}
