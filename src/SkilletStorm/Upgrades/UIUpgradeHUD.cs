namespace SkilletStorm;


/// <summary>Coins and gems on the upgrade screen.</summary>
public sealed partial class UIUpgradeHUD : Component
{
    public Node? groupCoin, groupGem;
    public Label? txtCoin, txtGem;

    public void ShowTopbar(bool show)
    {
        if (groupCoin != null) groupCoin.Active = show;
        if (groupGem != null) groupGem.Active = show;
    }

    /// <summary>Shows what the player has now.</summary>
    public void UpdateUIAnimation(DATA_CURRENCY type, int amount)
    {
        if (txtCoin != null) txtCoin.Text = DataUtils.Key(DataManager.GetDataModel().currency.Coins);
        if (txtGem != null) txtGem.Text = DataUtils.Key(DataManager.GetDataModel().currency.Gems);
    }
}
