namespace SkilletStorm;

/// <summary>A pack as its button offers it. One without rewards opens no box: what it brings is up to the button.</summary>
public sealed record PackOrder(PurchasePack pack, string productId, GameRewards rewards)
{
    /// <summary>What the events about the pack and its rewards tell.</summary>
    public Dictionary<string, object?> analytics { get; init; } = [];

    /// <summary>Gives the pack an event of its own, "BUY_" and this.</summary>
    public string code { get; init; } = "";

    public CURRENCY_CHANGE_TYPE changeType { get; init; } = CURRENCY_CHANGE_TYPE.PURCHASE;

    /// <summary>Whose coins the bar above the box shows; -1 leaves that to the bar.</summary>
    public int restaurant { get; init; } = -1;

    /// <summary>Above 0, the collect effect comes before the box.</summary>
    public float collectSeconds { get; init; }

    /// <summary>Changes the look of the box when it has opened.</summary>
    public Action<GameRewardController>? onBox { get; init; }

    /// <summary>Reports the click and the success in the name of the screen that offers it.</summary>
    public Action<IN_APP_EVENT>? track { get; init; }
}
