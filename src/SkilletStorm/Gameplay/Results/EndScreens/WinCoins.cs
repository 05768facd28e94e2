namespace SkilletStorm;

/// <summary>The coins of a won level, and what brought them.</summary>
public sealed class WinCoins : Component
{
    [FromTemplate] Label txtCoin = null!, txtEarn = null!, txtTip = null!, txtCombo = null!;

    /// <param name="shown">The sum so far.</param>
    public void Show(int shown, int earned, int tips, int combos)
    {
        txtCoin.Text = "+" + shown.ToShown();
        (txtEarn.Text, txtTip.Text, txtCombo.Text) = (earned.ToShown(), tips.ToShown(), combos.ToShown());
        txtTip.Node.Parent?.Active = Gameplay.GameplayManager.CoinByTips > 0;
    }
}
