namespace SkilletStorm;

/// <summary>What an event pays.</summary>
public static class EventGift
{
    /// <summary>Shows the box, which pays also when it goes before the player takes it.</summary>
    /// <param name="from">Where the box comes from.</param>
    /// <param name="onTaken">When the player has taken it.</param>
    /// <returns>The box; none where there is nothing in it.</returns>
    public static GameRewardController? Give(Node? from, List<GameRewardItem> rewards, BoxTypeEvent look, string reason, Dictionary<string, object?>? details = null,
        Action? onTaken = null)
    {
        if (rewards.Count == 0)
        {
            onTaken?.Invoke();
            return null;
        }
        return UIUtils.CreateGiftBox(Box(from, rewards, look, reason, details).AtUsualPace() with { OnTaken = onTaken });
    }

    /// <summary>How the boxes of tournaments come: slowly, after a flourish.</summary>
    public static RewardBox Box(Node? from, List<GameRewardItem> rewards, BoxTypeEvent look, string reason, Dictionary<string, object?>? details) =>
        new(rewards, reason, details) { From = RewardBox.At(from), StartScale = 0.4f, Speed = 1.2f, CollectSeconds = 1, Look = look, Restaurant = RewardBox.NewestRestaurant };

    public static RewardBox AtUsualPace(this RewardBox box) => box with { StartScale = 0.5f, Speed = 2, CollectSeconds = 0 };
}
