namespace SkilletStorm;

/// <summary>The team's side of the connection: its chat, and the help that members ask of each other and give.</summary>
public sealed class SocialSocketService : ISocketSession
{
    readonly SocialHandler socialHandler;

    public SocialSocketService() => socialHandler = new(this);

    static GameSocketManager Server => GameSocketManager.Instance;

    public void Subscribe() => socialHandler.Subscribe();

    public void Unsubscribe() => socialHandler.Unsubscribe();

    /// <summary>The player may have been taken in, or sent away, while nobody could tell him.</summary>
    public void OnUserConnected() => SocialManager.Instance.LoadTeamDatas(null, true);

    /// <summary>Goes to the room of the team that the player has now. The server tells only those who are in it.</summary>
    public void NeedJoinOrLeaveTopic()
    {
        if (!Server.IsConnected) return;
        var (now, before) = (SocialManager.Instance.teamData, SocialManager.Instance.prevTeamData);
        if (now is { IsJoined: true }) Emit("team_join_topic", new { team_id = now.id });
        if (now != null && before is { IsJoined: true } && before.id != now.id) Emit("team_leave_topic", new { team_id = before.id });
    }

    public void EmitTeamGetCurrentMsg() => Emit("team_get_current_message", new { team_id = Team });

    /// <summary>Asks until when the player has to wait with the next requests.</summary>
    public void EmitGetUserRequestTime()
    {
        if (Server.IsConnected) EmitGetUserRequestTimeIfConnected();
    }

    /// <summary>The same, but it waits for a connection.</summary>
    public void EmitGetUserRequestTimeIfConnected() => Emit("team_user_request_time", new { team_id = Team });

    public void SendChatMsg(string msg) => Say(msg);
    public void SendStickerMsg(SocialSticker sticker, int cateId) => Say(sticker.resource ?? "", (sticker.id, cateId));

    public void SendRequestHearts() => Emit("team_send_request_heart", new { team_id = Team });
    public void SendRequestBoost(int boostId) => Emit("team_send_request_boost", new { team_id = Team, boost_id = boostId });
    public void SendRequestCoin(int restId) => Emit("team_send_request_coin", new { team_id = Team, rest_id = restId });

    public void AcceptRequestHeart(int requestId) => Help(HelpClaim.Heart, requestId);
    public void AcceptRequestBoost(int requestId) => Help(HelpClaim.Boost, requestId);
    public void AcceptRequestCoin(int requestId) => Help(HelpClaim.Coin, requestId);

    internal void EmitHelp(string name, int teamId, int requestId, Action<Answer<APIResultBase>> onAnswer)
    {
        socialHandler.AwaitHelp(name, requestId, onAnswer);
        Server.EmitIfConnectOrQueue(name, Json.Write(new { team_id = teamId, request_id = requestId }));
    }

    static int Team => SocialManager.GetMyTeamData2().id;

    static void Help(string kind, int requestId)
    {
        if (SocialManager.GetMyTeamData() is { } team) new HelpClaim { kind = kind, teamId = team.id, requestId = requestId }.Offer();
    }

    static void Say(string msg, (int Id, int Page)? sticker = null)
    {
        var social = DataManager.GetDataModel().social;
        System.Text.Json.Nodes.JsonObject line = new()
        {
            ["team_id"] = Team, ["request_type"] = (int)MESSAGE_TYPE.CHAT, ["user_id"] = DataLoginUtils.SyncUserId, ["fullname"] = DataLoginUtils.SyncFullName,
            ["avatar_id"] = social.avatarId, ["avatar_url"] = social.avatarUrl,
        };
        if (sticker is var (id, page)) (line["sticker_id"], line["sticker_cate"]) = (id, page);
        line["msg"] = msg;
        Emit("team_chat_send_message", line);
    }

    /// <summary>Without a team there is nobody to talk to.</summary>
    static void Emit(string name, object data)
    {
        if (SocialManager.GetMyTeamData() != null) Server.EmitIfConnectOrQueue(name, Json.Write(data));
    }
}
