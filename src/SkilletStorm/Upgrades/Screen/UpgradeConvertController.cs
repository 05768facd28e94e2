namespace SkilletStorm;

/// <summary>Asks whether gems may pay for missing coins.</summary>
public sealed partial class UpgradeConvertController : UIPopWindows
{
    static UpgradeConvertController? instance;

    [FromTemplate] Button btnUpgrade = null!;
    [FromTemplate] Label txtCurrent = null!, txtCoin = null!, txtGem = null!;

    static UpgradeConvertController() => StageHost.Stopped += () => instance = null;

    public static UpgradeConvertController? Instance => instance.IsAlive() ? instance : null;

    /// <summary>Presses the upgrade button.</summary>
    public Action callBack => btnUpgrade.Click;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance == null) instance = this;
        else Node.Destroy();
    }

    /// <param name="gems">What the upgrade costs with all coins that the player has.</param>
    public void Init(DataRestaurant restaurant, UpgradeData next, int gems, Action onConfirm)
    {
        var coins = restaurant.Coins;
        txtCurrent.Text = (next.costCoin - coins).ToShown();
        txtCoin.Text = coins.ToShown();
        txtGem.Text = gems.ToShown();
        btnUpgrade.Clicked.Clear();
        btnUpgrade.Clicked.Add(() =>
        {
            btnUpgrade.Clicked.Clear(); // it pays once
            onConfirm();
            OnClickBtnClose();
        });
    }
}
