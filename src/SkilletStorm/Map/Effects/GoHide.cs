namespace MapSupporter;

/// <summary>Moves a thing of the map out of the way and back, together with all others of its tag.</summary>
public sealed class GoHide : Component
{
    public enum Navigation { None = 0, Right = 1, Left = 2, Up = 3, Down = 4 }

    const Ease LEAN_TYPE = Ease.Spring;

    static readonly List<GoHide> list = [];

    /// <summary>In the world's units.</summary>
    public float hideDistance = 2;
    public float hideTime = 0.2f;
    public Navigation defaultNavigation;
    public string theTags = "";

    Tween? lean;
    Vector3 OriginalPos;

    public bool IsHiding { get; private set; }

    protected override void OnEnabled() => list.Add(this);

    protected override void OnDisabled() => list.Remove(this);

    /// <param name="delay">Hiding begins at once and reports after it; showing begins after it.</param>
    public static void GoAll(string tag, bool is_hide, float delay = 0, Action? on_done = null)
    {
        if (!is_hide && delay > 0) Tween.Delay(delay, Start);
        else Start();
        if (is_hide && delay > 0 && on_done != null) Tween.Delay(delay, on_done);

        void Start()
        {
            foreach (var mover in list)
                if (mover.theTags != "" && mover.theTags.Contains(tag, StringComparison.Ordinal)) mover.Go(is_hide);
        }
    }

    public void Go(bool is_hide)
    {
        if (IsHiding == is_hide) return;
        IsHiding = is_hide;
        lean.Kill();
        if (is_hide) OriginalPos = Node.WorldPosition;
        var distance = !is_hide ? 0 : defaultNavigation is Navigation.Right or Navigation.Up ? hideDistance : -hideDistance;
        if (defaultNavigation == Navigation.None) StageLog.Error("not implemented: " + defaultNavigation);
        else if (defaultNavigation is Navigation.Right or Navigation.Left) lean = Node.MoveWorld(hideTime, x: OriginalPos.X + distance).Eased(LEAN_TYPE);
        else lean = Node.MoveWorld(hideTime, y: OriginalPos.Y + distance).Eased(LEAN_TYPE);
    }
}
