namespace SkilletStorm;

/// <summary>The gift of a server popup. The server decides how often there is one.</summary>
public sealed class EventPopupClaim : GiftClaim
{
    public EventPopupData popup = new();
    public string code = "", reason = "";

    protected internal override string Id => "popup" + DataUtils.Key(popup.id);
    protected internal override bool IsOnce => false;
    protected override string Reason => reason;

    protected internal override APIBase Request() => new APIEventPopupClaim(code, popup.id);

    protected override RewardBox Dress(RewardBox box) => box with { Title = "BoxTitle/PRESENT", StartScale = 0.3f, CollectSeconds = 0 };

    protected override void TickOff(APIResultBase reply)
    {
        EventPopupUtils.SetTaken(popup);
        EventPopupUtils.SetClicked(popup);
        APIHandler.SendPost(new APIEventPopupCallback(EventPopupBtnController.IgnoredUsers, popup.id));
        EventPopupListener.RaiseOnBoughtEvent(popup.id);
    }
}
