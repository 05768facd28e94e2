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

/// <summary>A few words that pop up at some place, drift a little and go.</summary>
public sealed class TipText : Component
{
    const string Template = "Prefabs/UI/Common/UITips";
    const float FadeSeconds = 0.25f;

    public Label txtMsg = null!;

    /// <summary>A tip of its own canvas lies above the popups.</summary>
    public Canvas? canvasRenderer;

    /// <summary>How far it drifts.</summary>
    public float deltaPos = 40;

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
        if ((canvasRenderer ?? Node.Get<Canvas>()) is { } canvas) canvas.Order = PopupManager.popupOrderInLayer + 1;
        UIUtils.Reset(Node);
        Node.LocalPosition = new(marginPosX, marginPosY, 0);
        txtMsg.SetTextI18n(msg, textParams, disableBestFit);
        if (textWidth != -1) txtMsg.Node.SetSizeWidth(textWidth);
        if (textHeight != -1) txtMsg.Node.SetSizeHeight(textHeight);
        Fly(direction, timeFly, onEnd);
    }

    void Fly(TipDirection direction, float timeFly, Action? onEnd)
    {
        var to = txtMsg.Node.AnchorOffset + deltaPos * direction switch
        {
            TipDirection.Up => Vector2.UnitY,
            TipDirection.Down => -Vector2.UnitY,
            TipDirection.Right => Vector2.UnitX,
            _ => -Vector2.UnitX,
        };
        txtMsg.FadeTo(FadeSeconds, 0).After(Math.Max(timeFly - FadeSeconds, 0)).InRealTime();
        txtMsg.Node.MoveAnchored(timeFly, to.X, to.Y).InRealTime().OnDone(() =>
        {
            onEnd?.Invoke();
            Node.Destroy();
        });
    }
}
