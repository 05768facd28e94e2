namespace Gameplay;

// An endless run goes from step to step until a rule is broken.
public sealed partial class GameplayManager
{
    /// <param name="pre">First everybody prepares for the new step, then it begins.</param>
    public void OnNextEndlessLevel(bool pre)
    {
        if (pre) OnSetupLevel(false, false, false);
        else OrderFoodPanel.OnSetupLevel();
        CustomersManager.Instance.OnNextEndlessLevel(pre);
        RestaurantController.Instance?.OnNextEndlessLevel(pre);
    }

    /// <summary>A customer was called in.</summary>
    /// <param name="remainCusNumber">How many are still to come.</param>
    public void OnCustomerGoesOn(int remainCusNumber)
    {
        if (IsEndless && remainCusNumber < 1) CustomersManager.Instance.GainOrdersInEndless();
    }
}
