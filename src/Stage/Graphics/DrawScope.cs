namespace Stage;

/// <summary>What holds for a whole branch while it is drawn and hit: alpha, clips, hits and the movement of a pressed button.</summary>
sealed class DrawScope
{
    public DrawScope? Above;
    public Canvas? Canvas;
    public Group? Group;
    public Button? Button;
    /// <summary>A Clip, or a control that cuts off what lies outside of it.</summary>
    public Component? Clip;
    public Sprite? Shape => (Clip as Clip)?.Shape;

    public float Alpha { get; private set; }
    public bool IsShifted { get; private set; }
    public Matrix3x2 Shift { get; private set; }
    /// <summary>The nearest scope, from this one upwards, that clips.</summary>
    public DrawScope? Mask { get; private set; }
    public DrawScope? MaskAbove { get; private set; }
    public int MaskDepth { get; private set; }
    public Corners ClipPlace { get; private set; }

    public void Clear()
    {
        (Above, Mask, MaskAbove) = (null, null, null);
        (Canvas, Group, Button, Clip) = (null, null, null, null);
    }

    /// <summary>Once a frame, the scopes above first.</summary>
    public void Update()
    {
        Alpha = Above?.Alpha ?? 1;
        IsShifted = Above?.IsShifted ?? false;
        Shift = Above?.Shift ?? default;
        Mask = Above?.Mask;
        if (Group != null) Alpha = (Group.StandsAlone ? 1 : Alpha) * Math.Clamp(Group.Alpha, 0, 1);
        if (Button != null && Button.MovePress())
        {
            Shift = IsShifted ? Button.PressMatrix * Shift : Button.PressMatrix;
            IsShifted = true;
        }
        if (Clip == null) return;
        MaskAbove = Mask;
        MaskDepth = (Mask?.MaskDepth ?? 0) + 1;
        Mask = this;
        var (area, cut) = (Clip.Node.Area, (Clip as Scroll)?.Covered ?? default);
        ClipPlace = Clip.Node.ToScreen(new Box(area.X + cut.Left, area.Y + cut.Bottom, area.Width - cut.Left - cut.Right, area.Height - cut.Bottom - cut.Top));
    }

    public bool LetsHit(Vector2 point)
    {
        var isDecided = false;
        for (var scope = this; scope != null; scope = scope.Above)
        {
            if (scope.Group is { TakesHits: false }) return false;
            if (scope.Clip is { } clip && !clip.Node.Covers(point)) return false;
            if (isDecided || scope.Canvas is not { FollowsAbove: false } canvas) continue;
            if (!canvas.TakesHits) return false;
            isDecided = true;
        }
        return true;
    }
}
