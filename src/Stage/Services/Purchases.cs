namespace Stage;

public enum PurchaseState { Paid, Pending, Cancelled, Failed }

/// <summary>How a purchase stands. The receipt belongs to this one payment.</summary>
public sealed record Purchase(string Product, string Receipt, PurchaseState State);

/// <summary>The payment service of the platform.</summary>
public interface IPurchases
{
    /// <summary>Something can be bought for money here.</summary>
    bool IsAvailable { get; }

    /// <summary>The price in the player's own money; null where only the game knows one.</summary>
    string? Price(string product);

    /// <summary>
    /// The listener hears of every purchase, also of those that are paid long after they were begun. A paid one comes again, at later starts
    /// too, until it is confirmed.
    /// </summary>
    void Start(Action<Purchase> listener);

    void Buy(string product);

    void Confirm(string receipt);
}

/// <summary>Nothing can be bought.</summary>
sealed class NoPurchases : IPurchases
{
    public bool IsAvailable => false;
    public string? Price(string product) => null;
    public void Start(Action<Purchase> listener) { }
    public void Buy(string product) => StageLog.Error($"Nobody can pay for {product} here");
    public void Confirm(string receipt) { }
}
