/*
 * Starts ordered dishes without a tap while the Teflon boost is in use. Update checks the state of
 * the level and the throttle, IterateWhenNoOrders walks the kinds of food that customers want, and
 * Iterate tries to start one part for each. A dish that can't start is left alone until a later
 * pass tries it again.
 */
using Hearthkit;

namespace Gameplay;

/// <summary>While nothing burns, the kitchen starts by itself what customers have ordered.</summary>
public static class AutoCookingUpdater
{
    const double HandleThottleInSec = 0.5;
    static double lastHandle;

    /// <summary>
    /// The static outlives a stage, and an old time could hold back cooking if the clock starts
    /// lower.
    /// </summary>
    static AutoCookingUpdater() => StageHost.Stopped += () => lastHandle = 0;

    /// <summary>Once a frame.</summary>
    public static void Update()
    {
        if (GameplayManager.IsPausedOrStoppedAllMotions != BOOL_EXTRA.FALSE || !GameplayManager.Instance.IsUsingBoost_Teflon) return;
        // After a pass at 10.0, 10.5 still waits and 10.6 goes on. A tutorial returns before the
        // time is noted, so it does not restart the wait.
        if (Clock.Real - lastHandle <= HandleThottleInSec || TutorialManager.HasTutorial()) return;
        lastHandle = Clock.Real;
        IterateWhenNoOrders();
    }

    /// <summary>One part for each dish that somebody waits for.</summary>
    public static void IterateWhenNoOrders()
    {
        if (CustomersManager.Instance.GetAllKindOfFoods() is not { } foods) return;
        foreach (var food in foods) Iterate(ConfigsManager.Instance.GetAutoCookingConfig(food), food);
    }

    /// <summary>False when the dish has to wait.</summary>
    public static bool Iterate(AutoCookingConfig? config, string food)
    {
        if (config == null || string.IsNullOrEmpty(config.cookingItemName)) return Waits(food, ", ConfigsManager.Instance.GetAutoCookingConfig(food) null");
        if (!config.IsValidCheckQuatityOtherItemName()) return Waits(food, ", !config.IsValidCheckQuatityOtherItemName()");
        if (config.GetAnimToPlay() is not { } animation) return Waits(food, ", animToPlayCooking null");
        if (RestaurantController.Instance?.TryGetHierachyItem(config.cookingItemName) is not { } appliance)
            return Waits(food, ", cookingItem null, config.cookingItemName ", config.cookingItemName);
        // Only the first free part is used, so one call starts one portion at most.
        if (appliance.PartsIsInFreeToCookAnimation() is not [var part, ..]) return Waits(food, ", freeToCookParts.IsNullOrEmpty()");
        // A part already showing just changes its animation; a hidden one goes through CreateItem,
        // which gets the animation as its state.
        if (part.IsActive) part.SetState(animation, false, false);
        else RestaurantController.Instance.CreateItem(config.cookingItemName, 1, new() { name = animation });
        return true;
    }

    /// <summary>Developers can follow one dish.</summary>
    static bool Waits(string food, string why, string item = "")
    {
        // Logs only the dish chosen in Hero, and returns false so that Iterate can return the call
        // directly.
        if (Hero.IsInstanced && Hero.Instance.autoCookingOrderFood == food) StageLog.Error($"[AutoCooking] FAILED. food {food}{why}{item}");
        return false;
    }
}
