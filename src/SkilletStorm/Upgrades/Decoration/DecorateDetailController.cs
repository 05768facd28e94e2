/*
 * Shows the selected decoration with its price, and buys it. Init takes the data and the
 * restaurant's record from the screen, and has to run before a click on the buy button, since
 * restaurant is null until then. A purchase charges both currencies, stores the level in the
 * restaurant's record and swaps the price for the owned state.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>The selected decoration, and the button that buys it.</summary>
public sealed class DecorateDetailController : Component
{
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Image imgItem = null!;
    [FromTemplate] Button btnBuy = null!;
    [FromTemplate] DecorateCostController decorateCostCtrl = null!;

    DecorateData decorateData = new();
    DataRestaurant restaurant = null!;

    protected override void OnCreated() => btnBuy.Clicked.Add(OnClickBtnBuy);

    public void Init(DecorateData data, DecorateController screen)
    {
        (decorateData, restaurant) = (data, GameUtils.GetDataRest(screen.currentResId));
        imgItem.Sprite = screen.GetSprite(data.image);
        txtName.SetTextI18n(data.name ?? "");
        decorateCostCtrl.Init(data);
        // Comes after decorateCostCtrl.Init, which brings the price back. Only the exact level
        // counts: owning level 1 leaves level 2 for sale. No stored levels means not owned.
        if (restaurant.dataDecorate.GetDecorateData(data.id).datas?.Exists(bought => bought.level == data.level) == true) decorateCostCtrl.ShowFullState();
    }

    /// <summary>Both prices are paid, or nothing is bought.</summary>
    public void OnClickBtnBuy()
    {
        var purse = DataManager.GetDataModel().currency;
        // Both balances are checked before either is touched. At 5 gems and 100 coins, a player
        // with 5 gems and 99 coins loses nothing. Gems are shared by the whole game, coins belong
        // to this restaurant.
        if (purse.Gems < decorateData.costGem || restaurant.Coins < decorateData.costCoin) return;
        purse.CostGem(decorateData.costGem);
        restaurant.CostCoin(decorateData.costCoin);
        OnBuy(restaurant);
        decorateCostCtrl.ShowFullState();
    }

    public void OnBuy(DataRestaurant record)
    {
        var owned = record.dataDecorate.GetDecorateData(decorateData.id);
        // The invariant culture keeps the stored time in one format whatever the device's
        // language.
        owned.SetSubData(new() { level = decorateData.level, time = Clock.Local.ToString(CultureInfo.InvariantCulture) });
        record.dataDecorate.SetDecorateData(owned);
    }
}

/// <summary>The price of a decoration on its button, or in its place the word that it is the player's.</summary>
public sealed class DecorateCostController : Component
{
    [FromTemplate] CostItem costCoin = null!, costGem = null!, costCoin2 = null!, costGem2 = null!;
    [FromTemplate] Node txtState = null!, btnBuy = null!;

    public void Init(DecorateData data)
    {
        // The panel is reused for each selection, so an owned state left from the previous one has
        // to go first.
        HideFullState();
        CostItem.ShowPrice(costCoin, costGem, costCoin2, costGem2, (data.costCoin, data.costGem));
    }

    public void ShowFullState() => (txtState.Active, btnBuy.Active) = (true, false);

    public void HideFullState() => (txtState.Active, btnBuy.Active) = (false, true);
}
