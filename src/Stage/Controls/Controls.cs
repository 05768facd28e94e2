namespace Stage;

/// <summary>Something to press. A button that is not interactable ignores the tap but still covers what lies below.</summary>
public class Button : Component
{
    public Signal Clicked { get; set; } = new();
    public bool Interactable { get; set; } = true;
    /// <summary>The operation that the template names, such as "OnPick(3)".</summary>
    public string? Call { get; set; }
    /// <summary>As if tapped.</summary>
    public void Click() => throw new NotImplementedException();
}

public class Toggle : Component
{
    public bool On { get; set; }
    public bool Interactable { get; set; } = true;
    public Signal<bool> Changed { get; } = new();
    public string? Call { get; set; }
}

public class Slider : Component
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public float Value { get; set; }
    public bool Whole { get; set; }
    public bool Interactable { get; set; } = true;
    public Signal<float> Changed { get; } = new();
    public string? Call { get; set; }
    public void SetQuietly(float value) => throw new NotImplementedException();
}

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
}

/// <summary>Content that can be dragged. Positions run from (0, 0), left and bottom, to (1, 1), right and top.</summary>
public class Scroll : Component
{
    public Node Content { get; set; } = null!;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Vector2 Position { get; set; }
    public Vector2 Velocity { get; set; }
    public Signal<Vector2> Moved { get; } = new();
    public Node? VerticalBar { get; set; }
}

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
