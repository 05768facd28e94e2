/*
 * Sends the player's help for one request over the social socket and books it locally. Set kind,
 * teamId and requestId before calling Offer, since they make up the id and the message. Carry
 * emits the kind as protocol name, IsGranted judges the reply by its chat entry, and Settle books
 * cost and reward by kind before it tells the chat. A refusal that has an entry comes back to
 * Offer, which marks the entry and tells the chat without booking anything.
 */
namespace SkilletStorm;

/// <summary>The player helps a member: what it costs him, and what it brings. It goes over the socket.</summary>
public sealed class HelpClaim : Claim
{
    public const string Heart = "team_accept_request_heart", Boost = "team_accept_request_boost", Coin = "team_accept_request_coin";
    const string Helped = "SOCIAL_HELP";

    public string kind = Heart;
    public int teamId, requestId;

    static TableSocial Table => GameConfigManager.Instance.tableSocial;

    protected internal override string Id => $"team_help{DataUtils.Key(teamId)}_{DataUtils.Key(requestId)}";

    /// <summary>The server tells in its own words why nobody helps twice.</summary>
    protected internal override bool IsOnce => false;

    /// <summary>
    /// A heart costs the player nothing; boosters and coins are taken from what he owns.
    /// </summary>
    protected internal override bool HasPrice => kind != Heart;

    protected internal override APIBase Request() => new Emit(kind);

    protected internal override void Carry(APIBase request, Action<Answer<APIResultBase>> onAnswer) =>
        GameSocketManager.Instance.SocialSocketService.EmitHelp(request.protocol, teamId, requestId, onAnswer);

    /// <summary>The entry names who has helped, also when it comes with a refusal.</summary>
    protected internal override bool IsGranted(APIResultBase reply, bool isRepeat) =>
        reply is Result { Entry: { } entry } && (reply.IsSucessRequest() || isRepeat && entry.ParseAcceptedUsers().Contains(DataUtils.Key(userId)));

    protected internal override void Settle(APIResultBase reply)
    {
        // The cast and the entry hold because IsGranted accepts only a Result with an entry. That
        // includes a refused repeat whose entry already lists this player: the help had arrived
        // before, and is booked now.
        var entry = ((Result)reply).Entry!;
        if (kind == Heart) HelpWithHeart();
        else if (kind == Boost) HelpWithBooster(entry);
        else HelpWithCoins(entry);
        Tell(entry);
    }

    /// <summary>Help that came too late costs and brings nothing, and the chat says so.</summary>
    public void Offer() => Send(answer =>
    {
        // Without an entry there is no chat message to update, so the refusal ends here.
        if (answer.Refusal is not Result { Entry: { } entry }) return;
        // Set before Tell, so that the listeners already find the mark on the entry they receive.
        entry.msg_error = 1;
        Tell(entry);
    });

    static void Tell(MessageData entry)
    {
        EventManager.RaiseAcceptItemEvent(entry);
        EventManager.RaiseOnChatUpdateRedDot();
    }

    void HelpWithHeart()
    {
        DataManager.GetInstance().GetNewestResData().AddCoin(Table.helpCoinRewards);
        Track("TeamSendHeart");
        DailyQuestManager.TrackSendHeart();
    }

    /// <summary>
    /// For this kind object_type is the booster that was asked for, and exactly one is taken. In
    /// HelpWithCoins the same field is the restaurant whose coins pay.
    /// </summary>
    void HelpWithBooster(MessageData entry)
    {
        DataManager.GetDataModel().currency.MinusBooster((BOOST_TYPE)entry.object_type, 1, new() { ["change_type"] = Helped, ["location"] = "HELP_SOCIAL" });
        DataManager.GetInstance().GetNewestResData().AddCoin(Table.helpBoostCoinRewards, new() { ["change_type"] = Helped, ["location"] = "MAP" });
        Track("TeamSendBoost", "boost_type", entry.object_type);
    }

    void HelpWithCoins(MessageData entry)
    {
        var purse = DataManager.GetDataModel().currency;
        if (purse.Coins >= Table.helpCoinAmount)
        {
            DataManager.GetInstance().MinusRestaurantCoins(entry.object_type, Table.helpCoinAmount, new() { ["change_type"] = Helped }, true);
            DailyQuestManager.TrackSendCoin();
        }
        GameUtils.SaveListGameRewardItem(Table.rewardHelpCoin, null, false, new() { ["change_type"] = Helped }, CURRENCY_CHANGE_TYPE.EARNED);
        Track("TeamSendCoin", "rest_id", entry.object_type);
    }

    /// <summary>
    /// The extra value is written only when it has a name, so a heart is tracked with the two ids
    /// alone.
    /// </summary>
    void Track(string name, string? what = null, int about = 0)
    {
        Dictionary<string, object?> values = new() { ["user_id_req"] = DataLoginUtils.SyncUserId, ["team_id"] = teamId };
        if (what != null) values[what] = about;
        GameAnalyticManager.TrackEvent(name, values);
    }

    internal sealed class Result : APIResultBase
    {
        /// <summary>
        /// May be null, which is why IsGranted and Offer both match on it before they use it.
        /// </summary>
        public MessageData? Entry { get; init; }
    }

    /// <summary>
    /// Carries only the name of the kind, which Carry reads back as the protocol; team and request
    /// are passed to the socket separately.
    /// </summary>
    sealed class Emit(string name) : APIBase
    {
        public override string protocol => name;
    }
}
