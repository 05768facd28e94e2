namespace Stage;

/// <summary>Something to press. A button that is not interactable ignores the tap but still covers what lies below.</summary>
public class Button : Component
{
    const float PressedDown = 6, PressedScale = 0.97f, PressSeconds = 0.05f;
    readonly TemplateCall call = new();
    float press;

    public Signal Clicked { get; set; } = new();
    public bool Interactable { get; set; } = true;
    /// <summary>The pointer went down on it, and is not up yet.</summary>
    public bool IsPressed { get; private set; }
    /// <summary>The operation that the template names, such as "OnPick(3)".</summary>
    public string? Call { get; set; }

    /// <summary>The player has tapped a button, and it has done its work.</summary>
    public static event Action<Button>? Tapped;

    static Button() => StageHost.Stopped += () => Tapped = null;

    /// <summary>As if tapped.</summary>
    public void Click()
    {
        if (!Interactable) return;
        Clicked.Raise();
        call.Raise(this, Call);
    }

    protected override void OnPointerDown(in Pointer p) => IsPressed = Interactable;
    protected override void OnPointerUp(in Pointer p) => IsPressed = false;
    protected override void OnClick(in Pointer p)
    {
        var answers = Interactable && (Clicked.Count > 0 || Call != null);
        Click();
        if (answers) Tapped?.Invoke(this);
    }

    internal override void Switched(bool on)
    {
        (IsPressed, press) = (false, 0);
        Drawing.TreeChanged();
    }

    /// <summary>Goes on with sinking or rising; false when the button is at rest. Only the drawing moves: places and hits stay.</summary>
    internal bool MovePress()
    {
        var goal = IsPressed ? 1 : 0;
        if (press != goal)
        {
            var way = Clock.RealDelta / PressSeconds;
            press = IsPressed ? Math.Min(1, press + way) : Math.Max(0, press - way);
        }
        return press > 0;
    }

    /// <summary>The drawing's movement on the screen.</summary>
    internal Matrix3x2 PressMatrix
    {
        get
        {
            var m = Node.Matrix;
            var middle = Vector2.Transform(Node.Area.Center, m);
            var down = new Vector2(m.M21, m.M22) * (-PressedDown * press);
            return Matrix3x2.CreateScale(1 - (1 - PressedScale) * press, middle) * Matrix3x2.CreateTranslation(down);
        }
    }
}
