namespace SkilletStorm;

/// <summary>Something that a member says.</summary>
public sealed class MessageChatItem : MessageItemBase
{
    [FromTemplate] Label txtMsg = null!, txtTime = null!;

    protected override void OnEnabled() => this.EverySecond(ShowTime);

    protected override void OnDisabled() => Unschedule(ShowTime);

    protected override void UpdateUi()
    {
        // Made-up players speak the player's language. What people write stays as it is.
        if (ReadExtra() is { } said) txtMsg.SetTextI18n(data.msg, new Dictionary<string, string> { ["NAME"] = said.name });
        else txtMsg.Text = data.msg;
        ShowTime();
    }

    void ShowTime() => txtTime.Text = DateTimeUtils.TryParseExactFormat(data.time_request, out var time) ? GameUtils.TimeAgo2(time) : "";
}
