namespace SkilletStorm;

// The gifts along the road, at the gates before the last level. What waits at the end of it waits on the next island.
public sealed partial class UISelectLevel
{
    /// <summary>Hands over the first gift that the player has passed and not taken.</summary>
    /// <param name="next">When it is taken, or at once.</param>
    public void GiveStageGift(Action? next)
    {
        int restaurant = idCurrentRest, won = Progress.GetRestaurantLevels(restaurant);
        if (APIItemMapSupport.FindItemMapConfigure(restaurant)?.unlock_data.Find(gate => gate.level <= won
            && HasGift(restaurant, gate.level)) is not { reward: { } reward } due)
        {
            next?.Invoke();
            return;
        }
        APILevelSupport.SetKeyClaimGiftState(restaurant, due.level);
        var from = levelsBefore.Find(item => item.Node.Active && item.level == due.level)?.Node ?? Node;
        UIUtils.CreateChest(new(reward.config, nameof(EVENT_NAME.UNLOCK_LEVEL)) { From = RewardBox.At(from), UpdateImmediately = true, OnTaken = next });
        ResetLevel();
    }

    /// <summary>A gift waits at this level.</summary>
    public static bool HasGift(int restaurant, int level) => level < APIItemMapSupport.GetMaxLevelRestaurant(restaurant)
        && APIItemMapSupport.HasRewardByLevel(restaurant, level) && !APILevelSupport.StageIsClaimGift(restaurant, level);
}
