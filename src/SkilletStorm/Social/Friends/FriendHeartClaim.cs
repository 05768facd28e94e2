namespace SkilletStorm;

/// <summary>A heart that a friend has sent. It is the player's when the friends' network has deleted it.</summary>
public sealed class FriendHeartClaim : Claim
{
    public string requestId = "";

    protected internal override string Id => "heart_" + Uri.EscapeDataString(requestId);

    protected internal override APIBase Request() => new Deletion(requestId);

    /// <summary>The network says no only to what it does not have any more.</summary>
    protected internal override void Carry(APIBase request, Action<Answer<APIResultBase>> onAnswer) => FacebookManager.DeleteAppRequest(request.protocol, reply => onAnswer(
        reply == null ? Answer.NotReached<APIResultBase>()
        : reply.Contains("\"success\"", StringComparison.Ordinal) ? Answer.Of(new APIResultBase { status = 200 })
        : Answer.Refused<APIResultBase>(new() { status = DoneAlready })));

    protected internal override void Settle(APIResultBase reply)
    {
        HeartController.AddHeart(1);
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
        NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.UPDATE_RED_DOT_SOCIAL_FRIEND);
    }

    sealed class Deletion(string path) : APIBase
    {
        public override string protocol => path;
    }
}
