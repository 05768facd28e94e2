namespace SkilletStorm;

/// <summary>A bubble with a message that points at something.</summary>
public sealed class MsgIndicatorController : Component
{
    const string Template = "Prefabs/UI/Common/msg_bubble_indicator";
    const float Around = 72;

    [FromTemplate] Label? txtMsg;

    /// <summary>The whole bubble.</summary>
    [FromTemplate] Button? btnClick;

    Action? onClick, onHide;

    public static void Create(string msg, Action? onClickCb, Action? onHideCb, Action<MsgIndicatorController>? onLoadCb, Node parent) =>
        Create(bubble => bubble.Init(msg, onClickCb, onHideCb), onLoadCb, parent);

    /// <summary>The message is a term, with values for its parameters.</summary>
    public static void CreateWithMulti(string msg, Dictionary<string, string>? dic_multi, Action? onClickCb, Action? onHideCb,
        Action<MsgIndicatorController>? onLoadCb, Node parent) => Create(bubble => bubble.InitMulti(msg, dic_multi, onClickCb, onHideCb), onLoadCb, parent);

    public void Init(string msg, Action? onClick, Action? onHide)
    {
        txtMsg?.Text = msg;
        (this.onClick, this.onHide) = (onClick, onHide);
        AutoSize();
    }

    public void InitMulti(string msg, Dictionary<string, string>? dic_multi, Action? onClick, Action? onHide)
    {
        txtMsg.SetTextI18n(msg, dic_multi);
        (this.onClick, this.onHide) = (onClick, onHide);
        AutoSize();
    }

    /// <summary>Shows the bubble for a time, also while the game is paused.</summary>
    public void OnShow(float time)
    {
        Node.Active = true;
        Unschedule(OnHide);
        Schedule(OnHide, time);
    }

    public void OnHide()
    {
        onHide?.Invoke();
        Node.Active = false;
    }

    public void SetRectTransform(float x, float y) => Node.AnchorOffset = new(x, y);

    public void SetPosition(float x, float y, float z) => Node.WorldPosition = new(x, y, z);

    public void Dispose() => Node.Destroy();

    protected override void OnFirstFrame() => btnClick?.Clicked.Add(() => onClick?.Invoke());

    static void Create(Action<MsgIndicatorController> fill, Action<MsgIndicatorController>? onLoadCb, Node parent)
    {
        if (Content.Get<Node>(Template)?.Copy(parent).Get<MsgIndicatorController>() is not { } bubble)
        {
            StageLog.Error($"There is no message bubble at {Template}");
            return;
        }
        bubble.Node.LocalPosition = Vector3.Zero;
        fill(bubble);
        onLoadCb?.Invoke(bubble);
    }

    /// <summary>The bubble keeps its width and grows upward with its text.</summary>
    void AutoSize()
    {
        if (btnClick != null && txtMsg != null) btnClick.Node.ExtraSize = btnClick.Node.ExtraSize with { Y = txtMsg.PreferredSize.Y + Around };
    }
}
