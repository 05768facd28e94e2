namespace Stage;

/// <summary>How the purchases of a developer end.</summary>
public enum TestPurchase
{
    Paid,
    /// <summary>The service tells of the same payment two times.</summary>
    Twice,
    /// <summary>Somebody has to approve it first.</summary>
    Pending,
    Cancelled,
    Failed,
}

/// <summary>Purchases without money, for developers. Whoever keeps it for the next stage has what the real service remembers between two starts.</summary>
public sealed class TestPurchases(TestPurchase end) : IPurchases
{
    const float Seconds = 0.8f;

    readonly List<Purchase> unconfirmed = [], pending = [];
    Action<Purchase>? listener;
    int receipts;

    public TestPurchase End { get; set; } = end;
    public bool IsAvailable => true;
    public int Unconfirmed => unconfirmed.Count;

    public string? Price(string product) => null;

    public void Start(Action<Purchase> listener)
    {
        this.listener = listener;
        foreach (var purchase in unconfirmed.ToArray()) Answer(purchase);
    }

    public void Buy(string product)
    {
        var purchase = new Purchase(product, $"test-{Guid.NewGuid():N}-{++receipts}", PurchaseState.Paid);
        switch (End)
        {
            case TestPurchase.Paid:
                Pay(purchase);
                break;
            case TestPurchase.Twice:
                Pay(purchase);
                Answer(purchase);
                break;
            case TestPurchase.Pending:
                pending.Add(purchase);
                Answer(purchase with { State = PurchaseState.Pending });
                break;
            default:
                Answer(purchase with { State = End == TestPurchase.Cancelled ? PurchaseState.Cancelled : PurchaseState.Failed });
                break;
        }
    }

    /// <summary>Pays what is pending.</summary>
    public void Approve()
    {
        foreach (var purchase in pending) Pay(purchase);
        pending.Clear();
    }

    public void Confirm(string receipt) => unconfirmed.RemoveAll(purchase => purchase.Receipt == receipt);

    void Pay(Purchase purchase)
    {
        unconfirmed.Add(purchase);
        Answer(purchase);
    }

    void Answer(Purchase purchase) => Tween.Delay(Seconds, () => listener?.Invoke(purchase)).InRealTime();
}
