namespace SkilletStorm;

/// <summary>A bubble with a message that points at something.</summary>
public sealed class MsgIndicatorController : Component
{
    const string Template = "Prefabs/UI/Common/msg_bubble_indicator";
    const float Around = 50;

    [FromTemplate] Label txtMsg = null!;

    /// <summary>The whole bubble.</summary>
    [FromTemplate] Button btnClick = null!;

    Action? onClick, onHide;
    double hidesAt = double.MaxValue;

    public static void Create(string msg, Action? onClickCb, Action? onHideCb, Action<MsgIndicatorController>? onLoadCb, Node parent) =>
        Create(bubble => bubble.Init(msg, onClickCb, onHideCb), onLoadCb, parent);

    /// <summary>The message is a term, with values for its parameters.</summary>
    public static void CreateWithMulti(string msg, Dictionary<string, string>? dic_multi, Action? onClickCb, Action? onHideCb,
        Action<MsgIndicatorController>? onLoadCb, Node parent) => Create(bubble => bubble.InitMulti(msg, dic_multi, onClickCb, onHideCb), onLoadCb, parent);

    public void Init(string msg, Action? onClick, Action? onHide)
    {
        txtMsg.Text = msg;
        (this.onClick, this.onHide) = (onClick, onHide);
    }

    public void InitMulti(string msg, Dictionary<string, string>? dic_multi, Action? onClick, Action? onHide)
    {
        txtMsg.SetTextI18n(msg, dic_multi);
        (this.onClick, this.onHide) = (onClick, onHide);
    }

    /// <summary>Shows the bubble for a time, also while the game is paused. One that shows already goes at the earlier of the two.</summary>
    public void OnShow(float time)
    {
        Node.Active = true;
        if (Clock.Real + time >= hidesAt) return;
        hidesAt = Clock.Real + time;
        Unschedule(OnHide);
        Schedule(OnHide, time);
    }

    public void OnHide()
    {
        onHide?.Invoke();
        hidesAt = double.MaxValue;
        Node.Active = false;
    }

    public void SetRectTransform(float x, float y) => Node.AnchorOffset = new(x, y);

    public void SetPosition(float x, float y, float z) => Node.WorldPosition = new(x, y, z);

    public void Dispose() => Node.Destroy();

    protected override void OnFirstFrame() => btnClick.Clicked.Add(() => onClick?.Invoke());

    protected override void OnDisabled()
    {
        hidesAt = double.MaxValue;
        Unschedule(OnHide);
    }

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
    public void AutoSize() => btnClick.Node.ExtraSize = btnClick.Node.ExtraSize with { Y = txtMsg.PreferredSize.Y + Around };
}
