using QX.Tools;

namespace SkilletStorm;

/// <summary>What a gift box holds, why it is given, and how it shows. <see cref="UIUtils.CreateGiftBox"/> opens it.</summary>
/// <param name="Analytics">Reported with the credit. Its "change_type" is the reason.</param>
public sealed record RewardBox(List<GameRewardItem>? Rewards, Dictionary<string, object?> Analytics)
{
    public const int NewestRestaurant = -2;

    const string Titles = "BoxTitle/";

    /// <summary>A gift on the map.</summary>
    /// <param name="details">More for the report; they may name another "location".</param>
    public RewardBox(List<GameRewardItem>? rewards, string reason, Dictionary<string, object?>? details = null)
        : this(rewards, new Dictionary<string, object?>(details ?? []) { ["change_type"] = reason }) =>
        Analytics.TryAdd("location", nameof(CURRENCY_CHANGE_LOCATION.MAP));

    // Paying

    /// <summary>The caller has credited the rewards itself, and the box only shows them.</summary>
    public bool IsPaid { get; init; }

    public CURRENCY_CHANGE_TYPE ChangeType { get; init; } = CURRENCY_CHANGE_TYPE.EARNED;

    /// <summary>The counters jump to their new values in place of counting up.</summary>
    public bool UpdateImmediately { get; init; }

    /// <summary>A pack of the shop: its tiles are plain, and its stars get none.</summary>
    public bool IsPack { get; init; }

    // Words: a term, or a text that is ready

    /// <summary>Without one, the reason's row in the texts "BoxTitle".</summary>
    public string? Title { get; init; }

    public string? Subtitle { get; init; }

    // Looks

    public BoxType Type { get; init; } = BoxType.Event;
    public BoxTypeEvent Look { get; init; } = BoxTypeEvent.Box_3;
    public GiftBoxType Variant { get; init; }
    public ChestType Chest { get; init; }

    /// <summary>Where in the world the box flies in from.</summary>
    public Vector2 From { get; init; }

    public float StartScale { get; init; } = 0.5f;
    public float Speed { get; init; } = 2;
    public List<Route>? Routes { get; init; }

    /// <summary>Above 0, the collect effect plays first, with this flight time.</summary>
    public float CollectSeconds { get; init; }

    /// <summary>Whose coins the top bar shows; -1 for the present restaurant.</summary>
    public int Restaurant { get; init; } = -1;

    /// <summary>Puts the box on the top layer, above a lesson, with this order.</summary>
    public int? TopLayerOrder { get; init; }

    /// <summary>Runs as the box opens.</summary>
    public Action? OnShown { get; init; }

    /// <summary>Runs when the player has taken the rewards. A box that goes with its scene never calls it.</summary>
    public Action? OnTaken { get; init; }

    /// <summary>Credits the rewards now, not when the box opens.</summary>
    /// <returns>The box that only shows them.</returns>
    public RewardBox Pay(bool updateImmediately = false)
    {
        GameUtils.SaveListGameRewardItem(Rewards, null, updateImmediately, Analytics, ChangeType);
        return this with { IsPaid = true };
    }

    /// <summary>The place of a node for <see cref="From"/>; the middle of the screen when the node is gone.</summary>
    public static Vector2 At(Node? node) => node.IsAlive() ? node.WorldPosition.Flat() : Vector2.Zero;

    internal string Heading
    {
        get
        {
            var named = Titles + Analytics.GetValueOrDefault("change_type");
            return Title ?? (I18nExtension.CheckTermExist(named) ? named : IsPack ? Titles + "PACK" : "GamePlay/reward_congrats");
        }
    }
}
