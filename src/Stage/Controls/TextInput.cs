namespace Stage;

public class TextInput : Component
{
    public string Text { get; set; } = "";
    public int Limit { get; set; }
    public bool Lines { get; set; }
    public bool Interactable { get; set; } = true;
    public Signal<string> Changed { get; } = new();
    public Signal<string> Ended { get; } = new();
    public Signal<string> Submitted { get; } = new();
    public string? Call { get; set; }
    public void Focus() => throw new NotImplementedException();
    public void SelectAll() => throw new NotImplementedException();
    internal void BeginEditing() { }
    internal void EndEditing() { }
    internal void Take(Key key, bool control, bool shift) { }
    internal void Insert(string text) { }
}
