namespace SkilletStorm;

/// <summary>Won coins that fly into the purse of the top bar. They are paid before, and only shown as they land.</summary>
static class WonCoins
{
    /// <summary>The purse as it was before it got them.</summary>
    public static void ShowPurse(int restaurant, int coins)
    {
        if (!UITopbarManager.IsInstanced) return;
        if (!TopbarMap.Instance.IsAlive()) UITopbarManager.Instance.ShowTopbarMap(0); // the map was not shown yet
        SupportUIGameplay.Instance?.MakeRoomForPurse();
        UITopbarManager.Instance.ShowTopBarUpgrade(true, restaurant, false);
        TopbarMap.Instance.UpdateCoinText(GameUtils.GetDataRest(restaurant).Coins - coins);
    }

    public static void Fly(OneItemReward coin, Node from, int coins)
    {
        var bar = TopbarMap.Instance;
        coin.Node.Active = true;
        coin.PlaceAt(from.WorldPosition);
        coin.OnArrived = () =>
        {
            if (bar.IsAlive()) bar.AddCoin(coins);
        };
        coin.FlyGameWin(null);
    }
}
