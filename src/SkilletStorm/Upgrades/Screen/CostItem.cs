namespace SkilletStorm;

/// <summary>A price with its currency.</summary>
public sealed class CostItem : Component
{
    public Label txtCost = null!;

    /// <summary>Of the four displays, those that a price needs: coins, gems, or both together. None without a price.</summary>
    public static void ShowPrice(CostItem coin, CostItem gem, CostItem coins, CostItem gems, (int Coins, int Gems)? price)
    {
        var (inCoins, inGems) = price ?? default;
        var isBoth = inCoins >= 1 && inGems >= 1;
        coins.Show(isBoth, inCoins.ToShown());
        gems.Show(isBoth, inGems.ToShown());
        gem.Show(price != null && inCoins < 1 && inGems >= 1, inGems.ToShown());
        coin.Show(price != null && inGems < 1, inCoins >= 1 ? inCoins.ToShown() : I18nExtension.GetTextI18n("Free"));
    }

    public void Show(bool isShown, string? price = null)
    {
        Node.Active = isShown;
        if (isShown && price != null) txtCost.Text = price;
    }
}
