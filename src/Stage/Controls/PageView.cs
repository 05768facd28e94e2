namespace Stage;

/// <summary>Pages that are swiped one by one.</summary>
public sealed class PageView : Component
{
    public void Setup(int pages, float width, float height) => throw new NotImplementedException();
    public int Page { get; set; }
    public void Next() => throw new NotImplementedException();
    public void Previous() => throw new NotImplementedException();
    public void Place(Node slot, int page) => throw new NotImplementedException();
    public Signal<int> Settled { get; } = new();
    public Func<int, bool>? MayStop { get; set; }
}
