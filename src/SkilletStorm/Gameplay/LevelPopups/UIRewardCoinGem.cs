/*
 * UpgradeHelpPopup.Open sets the amounts and then calls SetUI, which also swaps the upgrade
 * screen's top bar for the shared one. A claim books the currency at once; the flying icons only
 * show it, and their landing leads to Leave, which swaps the bars back and closes.
 */
namespace SkilletStorm;

/// <summary>Gives what the player lacks for an upgrade, over the upgrade screen.</summary>
public sealed class UIRewardCoinGem : UpgradeHelpPopup
{
    const float CloseSeconds = 1;

    [NonSerialized] public int numberCoin, numberGem;

    [FromTemplate] Label txtCoin = null!, txtGem = null!, txtContent = null!;
    [FromTemplate] Node coins = null!, gems = null!;
    [FromTemplate] Button btnClaim = null!;
    [FromTemplate] OneItemReward flyItemCoin = null!, flyItemGem = null!;

    public override void InitBtnEvents() => btnClaim.Clicked.Add(OnClickbtnClaim);

    public override void SetUI()
    {
        (numberCoin, numberGem) = (Math.Max(numberCoin, 0), Math.Max(numberGem, 0));
        (txtCoin.Text, txtGem.Text) = (numberCoin.ToShown(), numberGem.ToShown());
        (coins.Active, gems.Active) = (numberCoin > 0, numberGem > 0);
        // With both amounts at zero the gem text is chosen, because coins are tested first.
        txtContent.SetTextI18n(numberCoin == 0 ? "UIPopup/conent_gift_upgrade_gem"
            : numberGem == 0 ? "UIPopup/conent_gift_upgrade_coin" : "UIPopup/conent_gift_upgrade");
        UITopbarManager.Instance?.ShowTopBarCustom(numberGem > 0, numberCoin > 0, false, false, true, false, true, -1, true);
        UIUpgrade.Instance?.upgradeHUD.ShowTopbar(false);
    }

    public void OnClickbtnClaim()
    {
        if (!btnClaim.Interactable) return;
        // Locked before anything is booked, so a second tap cannot give the reward twice.
        btnClaim.Interactable = false;
        if (numberCoin > 0)
        {
            DataManager.GetInstance().AddRestaurantCoins(Gameplay.GameplayManager.CurrentRestaurant, numberCoin, Reason());
            Fly(flyItemCoin, TopbarMap.Instance?.GetPosCoin());
        }
        if (numberGem > 0)
        {
            DataManager.GetDataModel().currency.AddGem(numberGem, Reason());
            Fly(flyItemGem, TopbarMap.Instance?.GetPosGem());
        }
        // With nothing to give, no icon lands to close the popup. SetUI has raised negative
        // amounts to zero, so a zero sum means that both are zero.
        if (numberCoin + numberGem == 0) Leave();

        static Dictionary<string, object?> Reason() => new() { ["change_type"] = "OFFER_UPGRADE" };
    }

    /// <summary>The counters and the prices of the upgrades follow when it lands.</summary>
    void Fly(OneItemReward item, Destination? counter)
    {
        item.Node.Active = true;
        item.FlyToPos(counter ?? Vector3.Zero, () =>
        {
            // The delta is 0 because the amount was booked at the tap; listeners are only told to
            // read again.
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.COINS, 0);
            // With both currencies this runs twice; the check keeps the second landing from
            // scheduling Leave again while it is pending.
            if (this.IsAlive() && !IsScheduled(Leave)) Schedule(Leave, CloseSeconds);
        });
    }

    void Leave()
    {
        UIUpgrade.Instance?.upgradeHUD.ShowTopbar(true);
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }
}
