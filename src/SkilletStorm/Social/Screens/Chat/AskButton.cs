namespace SkilletStorm;

/// <summary>
/// Asks the team for one kind of help. After it there is a wait: while the request is open the button only counts down, then it offers to
/// make the wait shorter, where that is possible.
/// </summary>
public sealed class AskButton : Component
{
    const float Tick = 0.9f;

    public MESSAGE_TYPE kind;
    public Button btnAsk = null!;
    public Button? btnSpeedUp;

    [FromTemplate] Node btnAskDis = null!;
    [FromTemplate] Label txtWait = null!;
    [FromTemplate] Label? txtSpeedUp;

    public DateTime RequestTime { get; private set; }

    /// <summary>Whether there is something that makes the wait shorter.</summary>
    public bool CanSpeedUp { get; set; }

    /// <param name="now">By the same clock: the game's own is up to a second behind the server's.</param>
    public void SetRequestTime(DateTime time, DateTime now)
    {
        RequestTime = time > now ? time : DateTime.MinValue;
        Show();
    }

    protected override void OnEnabled()
    {
        Show();
        Schedule(Show, Tick, Tick);
    }

    protected override void OnDisabled() => Unschedule(Show);

    void Show()
    {
        var left = (int)Math.Ceiling((RequestTime - TimeUtils.GetStableServerTime()).TotalSeconds);
        var isOpen = SocialHelper.HasAnyInCompleteRequest(SocialHelper.listCurrentChatMessage, kind);
        var speedsUp = left > 0 && !isOpen && CanSpeedUp && btnSpeedUp != null;
        btnAsk.Node.Active = left <= 0;
        btnAskDis.Active = left > 0 && !speedsUp;
        btnSpeedUp?.Node.Active = speedsUp;
        if (left <= 0) return;
        txtWait.ShowTime(left, sentence: $"Social/ASK_{kind}_TIME");
        txtSpeedUp?.ShowTime(left, sentence: kind == MESSAGE_TYPE.COIN ? "Social/speed_up_coin" : "Social/speed_up_heart");
    }
}
