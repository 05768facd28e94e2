namespace SkilletStorm;

public enum TipDirection
{
    Up = 0,
    Down = 1,
    Left = 2,
    Right = 3,
}

public sealed class TipData
{
    public TipDirection direction;
    public string? msg;
}

/// <summary>A few words on a dark plate that pop up at some place, drift a little and go.</summary>
public sealed class TipText : Component
{
    const string Template = "Prefabs/UI/Common/UITips";
    const float FadeSeconds = 0.25f, LookSeconds = 0.5f, LetterSeconds = 0.05f, Gap = 12;
    static readonly Vector2 rim = new(96, 56);

    public Label txtMsg = null!;
    [FromTemplate] Group plate = null!;

    /// <summary>A tip of its own canvas lies above the popups.</summary>
    [FromTemplate] Canvas canvasRenderer = null!;

    /// <summary>How far it drifts.</summary>
    public float deltaPos = 40;

    /// <summary>There from the end of its drift on; it waits until the words have been read.</summary>
    Tween? fading;

    /// <param name="worldPoint">What it belongs to; the middle of the screen without it.</param>
    /// <param name="msg">A term.</param>
    /// <param name="outlineColor">Six digits.</param>
    public static void Create(Node? worldPoint, TipDirection direction, string msg, Action? onInit = null, Action? onEnd = null,
        Dictionary<string, string>? textParams = null, float textWidth = -1, float textHeight = -1, float marginPosX = 0, float marginPosY = 0,
        bool disableBestFit = true, float timeFly = 1, string? outlineColor = null, bool destroyOtherBeforeCreateNew = false)
    {
        if (destroyOtherBeforeCreateNew && worldPoint.IsAlive())
        {
            List<TipText> others = [];
            worldPoint.AllBelow(others);
            foreach (var other in others) other.Node.Destroy();
        }
        var parent = worldPoint.IsAlive() ? worldPoint : PopupManager.Instance.uiCanvas!.Node;
        Content.Get<Node>(Template)?.Copy(parent).Get<TipText>()?.Init(worldPoint, direction, msg, onInit, onEnd, textParams, textWidth, textHeight,
            marginPosX, marginPosY, disableBestFit, timeFly, outlineColor);
    }

    public void Init(Node? worldPoint, TipDirection direction, string msg, Action? onInit = null, Action? onEnd = null,
        Dictionary<string, string>? textParams = null, float textWidth = -1, float textHeight = -1, float marginPosX = 0, float marginPosY = 0,
        bool disableBestFit = true, float timeFly = 1, string? outlineColor = null)
    {
        if (!string.IsNullOrEmpty(outlineColor)) UIUtils.SetTextShadows(txtMsg, outlineColor);
        canvasRenderer.Order = PopupManager.popupOrderInLayer + 1;
        UIUtils.Reset(Node);
        Node.LocalPosition = new(marginPosX, marginPosY, 0);
        txtMsg.SetTextI18n(msg, textParams, disableBestFit);
        SilenceOthers();
        if (textWidth != -1) txtMsg.Node.SetSizeWidth(textWidth);
        txtMsg.Node.SetSizeWidth(Math.Min(txtMsg.Node.Size.X, MathF.Ceiling(txtMsg.PreferredSize.X)));
        txtMsg.Node.SetSizeHeight(textHeight != -1 ? textHeight : txtMsg.PreferredSize.Y);
        plate.Node.ExtraSize = txtMsg.Node.Size + rim;
        var drift = deltaPos * direction switch
        {
            TipDirection.Up => Vector2.UnitY,
            TipDirection.Down => -Vector2.UnitY,
            TipDirection.Right => Vector2.UnitX,
            _ => -Vector2.UnitX,
        };
        Place(drift);
        Fly(drift, timeFly, onEnd);
    }

    /// <summary>Several tips would lie over one another, and over the rows of a list between them.</summary>
    void SilenceOthers()
    {
        List<TipText> tips = [];
        Scenes.All(tips);
        foreach (var other in tips)
        {
            if (other == this) continue;
            if (other.Node.Parent == Node.Parent && other.txtMsg.Text == txtMsg.Text) other.Node.Destroy();
            else other.Node.Active = false; // somebody still waits for its end
        }
    }

    /// <summary>Off the button that it speaks of, and wholly in sight until the end of its drift.</summary>
    void Place(Vector2 drift)
    {
        var (at, half) = (Vector2.Zero, plate.Node.Size / 2 + new Vector2(Gap));
        var (low, high) = Node.GetAbove<Scroll>() is { } list ? CornersOf(list.Node) : (Here(Vector2.Zero), Here(new(Screen.Width, Screen.Height)));
        (low, high) = (low + half - Vector2.Min(drift, default), high - half - Vector2.Max(drift, default));
        if (Node.Parent?.Get<Button>() is { } button && CornersOf(button.Node) is var (bottom, top))
            at.Y = top.Y + half.Y <= high.Y ? Math.Max(0, top.Y + half.Y) : bottom.Y - half.Y - drift.Y;
        plate.Node.AnchorOffset = Vector2.Clamp(at, Vector2.Min(low, (low + high) / 2), Vector2.Max(high, (low + high) / 2));

        Vector2 Here(Vector2 point) => Node.ToLocal(Screen.ToWorld(point)).Flat();
        (Vector2, Vector2) CornersOf(Node node) =>
            (Node.ToLocal(new(node.WorldCorners.LowerLeft, 0)).Flat(), Node.ToLocal(new(node.WorldCorners.UpperRight, 0)).Flat());
    }

    /// <summary>It stays until it has been read. Whoever waits for its end waits for the drift alone.</summary>
    void Fly(Vector2 drift, float timeFly, Action? onEnd)
    {
        var to = plate.Node.AnchorOffset + drift;
        var unread = LookSeconds + LetterSeconds * txtMsg.Text.Length - timeFly;
        plate.Node.MoveAnchored(timeFly, to.X, to.Y).InRealTime().OnDone(() =>
        {
            onEnd?.Invoke();
            fading = plate.FadeTo(FadeSeconds, 0).After(Math.Max(unread - FadeSeconds, 0)).InRealTime().OnDone(Node.Destroy);
        });
    }

    /// <summary>Whoever goes on has read it, and it may lie over the field that he corrects.</summary>
    protected override void OnFrame()
    {
        if (Input.AnyPressed) fading?.After(0);
    }
}
