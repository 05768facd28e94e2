namespace SkilletStorm;

/// <summary>A pack that is bought for money. It is written down before the payment begins, since that may end long after its popup.</summary>
public sealed record PackOrder(PurchasePack pack, string productId, float price, GameRewards rewards)
{
    /// <summary>What the events about the purchase and its rewards tell.</summary>
    public Dictionary<string, object?> analytics { get; init; } = [];

    /// <summary>Gives the purchase an event of its own, "BUY_" and this.</summary>
    public string code { get; init; } = "";
}
