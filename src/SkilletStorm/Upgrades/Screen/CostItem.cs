namespace SkilletStorm;

/// <summary>A price with its currency.</summary>
public sealed class CostItem : Component
{
    public Label txtCost = null!;
    public Image? imgIcon, imgBG;

    /// <summary>Of the four displays, those that a price needs: coins, gems, or both together. None without a row.</summary>
    public static void ShowPrice(CostItem coin, CostItem gem, CostItem coins, CostItem gems, UpgradeData? row)
    {
        var (inCoins, inGems) = (row?.costCoin ?? 0, row?.costGem ?? 0);
        var isBoth = inCoins >= 1 && inGems >= 1;
        coins.Show(isBoth, DataUtils.Key(inCoins));
        gems.Show(isBoth, DataUtils.Key(inGems));
        gem.Show(row != null && inCoins < 1 && inGems >= 1, DataUtils.Key(inGems));
        coin.Show(row != null && inGems < 1, inCoins >= 1 ? DataUtils.Key(inCoins) : I18nExtension.GetTextI18n("Free"));
    }

    public void Show(bool isShown, string? price = null)
    {
        Node.Active = isShown;
        if (isShown && price != null) txtCost.Text = price;
    }
}
