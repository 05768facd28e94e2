namespace Gameplay;

// Whether another chance can help. One that cannot is not sold.
public sealed partial class GameplayManager
{
    /// <summary>How much faster than a level asks a kitchen can be at best.</summary>
    const float BestPace = 2.5f;

    /// <summary>The goal can still be reached after another chance, by somebody who serves every order in time.</summary>
    public bool CanStillBeWon(MODE_GAMEPLAY warning)
    {
        var guests = CustomersManager.Instance;
        var kind = BoosterFor(warning);
        if (kind == BOOST_TYPE.NMT
            && Row.winScore - Reached > BestPace * Row.winScore / Row.timeLevel * ConfigsManager.Instance.OfferSecondsWhenOutOfTime) return false;
        var gain = 0;
        if (kind != BOOST_TYPE.NMC) gain += guests.WaitingOrders().Sum(Worth);
        if (kind == BOOST_TYPE.NSC && !IsMode(MODE_GAMEPLAY.TIME)) gain += guests.ComingOrders(warning != MODE_GAMEPLAY.CUSTOMER_NO_LEAVES).Sum(Worth);
        else
        {
            var more = kind == BOOST_TYPE.NMC ? ConfigsManager.Instance.OfferCusWhenRushHour
                : guests.ArrivalsIn(kind == BOOST_TYPE.NMT ? ConfigsManager.Instance.OfferSecondsWhenOutOfTime : RemainTime);
            gain += (int)Math.Ceiling(more * CustomersManager.foodsInOrders.Average(Worth));
        }
        return Reached + gain >= Row.winScore;
    }

    /// <summary>What an order can bring for the goal at best: quickly served, and as a part of full combos.</summary>
    int Worth(List<string> order)
    {
        if (IsMode(MODE_GAMEPLAY.SERVED_FOOD)) return order.Count;
        if (!IsMode(MODE_GAMEPLAY.COIN)) return 1;
        var combo = 0;
        for (var serve = 0; IsComboMode && serve <= LastOfCombo; serve++) combo += ConfigsManager.Instance.GetComboAddingCoin(serve);
        return order.Sum(dish => GetFinalCoinByFood(RestaurantUpgradeManager.Instance.CoinOfServeItem(dish)))
            + (int)MathF.Ceiling(combo * order.Count / (LastOfCombo + 1f));
    }
}
