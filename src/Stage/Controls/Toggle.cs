namespace Stage;

/// <summary>A switch. Setting it to something else raises Changed.</summary>
public class Toggle : Component
{
    readonly TemplateCall call = new();
    bool on;

    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            ShowMark();
            if (Node is not { IsTemplate: false }) return;
            Changed.Raise(value);
            call.Raise(this, Call, value);
        }
    }

    public bool Interactable { get; set; } = true;
    public Signal<bool> Changed { get; } = new();
    public string? Call { get; set; }
    /// <summary>Shown while it is on; the child "on", when none is named.</summary>
    public Node? Mark { get; set; }
    /// <summary>Shown while it is off; the child "off", when none is named.</summary>
    public Node? OffMark { get; set; }

    protected override void OnClick(in Pointer p)
    {
        if (Interactable) On = !On;
    }

    internal override void Switched(bool on)
    {
        if (!on) return;
        Mark ??= Node.Find("on");
        OffMark ??= Node.Find("off");
        ShowMark();
        TouchArea.Cover(Node);
    }

    void ShowMark()
    {
        Mark?.Active = on;
        OffMark?.Active = !on;
    }
}
