namespace Stage;

/// <summary>A list whose rows exist only while they are shown. Stands on the node of its scroll.</summary>
public sealed class ListView : Component
{
    public void Setup(int count, Func<int, Node?> row) => throw new NotImplementedException();
    public Node NewRow(string template) => throw new NotImplementedException();
    public void SetCount(int count, bool toStart = false) => throw new NotImplementedException();
    public void Redraw() => throw new NotImplementedException();
    public void GoTo(int index, float offset = 0) => throw new NotImplementedException();
    public void RowResized(int index) => throw new NotImplementedException();
    public int ShownCount => throw new NotImplementedException();
    public Node? Shown(int index) => throw new NotImplementedException();
}
