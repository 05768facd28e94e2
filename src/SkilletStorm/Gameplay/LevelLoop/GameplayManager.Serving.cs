namespace Gameplay;

// What a served dish is worth. All coins of a level go through OnAddCoin.
public sealed partial class GameplayManager
{
    /// <summary>Seconds that coins fly from an order to the goal when they are collected.</summary>
    const float CoinFlightSeconds = 0.7f;

    Tween? lastCoinUpEffectLean;

    /// <summary>An order bubble received a dish.</summary>
    /// <param name="cus">The customer.</param>
    /// <param name="state">No mood while the customer still waits for dishes.</param>
    /// <param name="handleCombo">Whether it counts as a serve in a row.</param>
    public void OnCompletedServeItem(string serveName, string cus, Vector3 bubbleWorldPosition, CUSTOMER_STATE state, bool handleCombo,
        Vector3 FoodWorldPosition, OrderFoodPanel panel, bool useByTutorial)
    {
        var completed = state != CUSTOMER_STATE.CUSTOMER_STATE_COUNT;
        var showsCoin = completed ? state == CUSTOMER_STATE.IDLE || !IsMode(MODE_GAMEPLAY.LIKE) : IsMode(MODE_GAMEPLAY.SERVED_FOOD);
        if (completed)
        {
            ServedCusNumber++;
            if (panel.BarFillAmount >= 0.5f) OrderCompleted50PercentBarCount++;
            CustomersManager.Instance.OnOrderCompleted(cus, useByTutorial);
            OnAddCoin(0);
            CoinByTips += GetTipReward(state);
            TipNumber++;
            if (state == CUSTOMER_STATE.IDLE) LikeNumber++;
        }
        else CustomersManager.Instance.OnCompletedServeItem(cus);
        if (showsCoin) UI.ShowBubbleCoinUpEffect(true, FoodWorldPosition, false);

        var dish = RestaurantUpgradeManager.Instance.CoinOfServeItem(serveName);
        ToppingsServedNumber += dish.toppingsNumber;
        ServedFoodNumber++;
        dish.servedCount++;
        var coins = GetFinalCoinByFood(dish);
        CoinByFood += coins;
        if (handleCombo) HandleCombo(FoodWorldPosition);

        coins += panel.CurrentCoin;
        panel.CurrentCoin = completed ? 0 : coins;
        if (completed) OnAddCoin(coins);

        if (showsCoin) lastCoinUpEffectLean = Tween.Delay(DelayTimeToUpdateProcessBarText, UpdateProcessBarText).InRealTime().For(this);
        else if (completed) UpdateProcessBarText();
    }

    /// <summary>An endless run goes on to its next step when the coins suffice, one step at a time.</summary>
    public void OnAddCoin(int value)
    {
        Coin += value * Hearthkit.CheatManager.GetValue(Hearthkit.CHEAT_TAG.MULTI_COIN_COLLECT, 1);
        if (!IsEndless || Coin < GameplayDataManager.Instance.CurrentGameplayDataRowEndless!.Goal) return;
        OnNextEndlessLevel(true);
        OnNextEndlessLevel(false);
        UI.UpdateEndlessNextGoal();
    }

    public int GetFinalCoinByFood(ServeItemInfo servedItemInfo)
    {
        if (!IsUsingBoost_MoneyMaker) return servedItemInfo.coins;
        var percent = Math.Max(0, GameConfigManager.Instance.tableGlobal.gameplayMoneyMakerCoinBonusPercent);
        return servedItemInfo.coins + (int)MathF.Ceiling(percent / 100f * servedItemInfo.coins);
    }

    /// <summary>Customers do not tip yet.</summary>
    public int GetTipReward(CUSTOMER_STATE state) => 0;

    /// <summary>Takes what customers owe for the dishes they have. True when the player sees it fly to the goal.</summary>
    public bool CheckAndGetCoinsFromAllBubblesWithEffectFlyUp()
    {
        var flies = IsMode(MODE_GAMEPLAY.COIN);
        var coins = CustomersManager.Instance.GetAndResetCoinAllBubbles(flies);
        if (coins <= 0) return false;
        OnAddCoin(coins);
        if (flies) UpdateProcessBarTextAfterFlight();
        return flies;
    }

    void UpdateProcessBarTextAfterFlight() => Tween.Delay(CoinFlightSeconds, UpdateProcessBarText).For(this);

    /// <summary>A won level pays more after others that were won.</summary>
    public void ReCheckCoinEarnByWinStreak() => Coin += CoinByWinStreak = WinningStreakManager.GetNumCoinBonus(Coin);
}
