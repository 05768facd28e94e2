namespace SkilletStorm;

// The gifts along the road, one at each gate, and the one for the whole restaurant.
public sealed partial class UISelectLevel
{
    /// <summary>Where a chest sets off whose level is out of sight, and its places at the two ends of a row of three.</summary>
    [FromTemplate] Node worlPosLevelGifBox = null!, worlPosLevelGifBoxLeaft = null!, worlPosLevelGifBoxRight = null!;
    [FromTemplate] float scaleRouteFly = 0.5f, speedRouteFly = 1.5f;

    /// <summary>Of the chest that was clicked last.</summary>
    public ChestType ChestType { get; private set; }

    public void SetChestType(ChestType type) => ChestType = type;

    /// <summary>A chest that flies off begins as large as it stood.</summary>
    public void SetScaleRouteFly(float value) => scaleRouteFly = value;

    public void PlaceChestAnchor(int level) => worlPosLevelGifBox.LocalPosition =
        ((level % 3) switch { 0 => worlPosLevelGifBoxRight, 1 => worlPosLevelGifBoxLeaft, _ => worlPosLevelGifBox }).LocalPosition;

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
        var from = levelsBefore.Find(item => item.Node.Active && item.level == due.level)?.Node ?? worlPosLevelGifBox;
        UIUtils.CreateChest(new(reward.config, nameof(EVENT_NAME.UNLOCK_LEVEL))
        {
            From = RewardBox.At(from), StartScale = scaleRouteFly, Speed = speedRouteFly, Chest = ChestOf(restaurant, due.level),
            UpdateImmediately = true, OnTaken = next,
        });
        ResetLevel();
    }

    /// <param name="next">When it is taken, or at once where the restaurant has none.</param>
    public void GiveLastStageGift(Node from, EVENT_NAME reason, Action? next)
    {
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(idCurrentRest);
        if (APIItemMapSupport.GetRewardLastStage(idCurrentRest) is not { } reward) next?.Invoke();
        else UIUtils.CreateChest(new(reward.config, reason.ToString()) { From = RewardBox.At(from), Chest = ChestType.Special, OnTaken = next });
    }

    /// <summary>A gift waits at this level.</summary>
    public static bool HasGift(int restaurant, int level) =>
        APIItemMapSupport.HasRewardByLevel(restaurant, level) && !APILevelSupport.StageIsClaimGift(restaurant, level);

    public static ChestType ChestOf(int restaurant, int level) => level == APIItemMapSupport.GetMaxLevelRestaurant(restaurant) ? ChestType.Special : ChestType.Normal;
}
