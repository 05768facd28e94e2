using System.Text.Json;

namespace SkilletStorm;

/// <summary>What the server says to the team, and what the player gets for helping others.</summary>
sealed class SocialHandler(SocialSocketService socketService)
{
    const string Helped = "SOCIAL_HELP";

    readonly List<string> heard = [];

    static GameSocketManager Server => GameSocketManager.Instance;
    static TableSocial Table => GameConfigManager.Instance.tableSocial;

    public void Subscribe()
    {
        On<object>("team_join_topic", _ => socketService.EmitTeamGetCurrentMsg());
        On<List<MessageData>>("team_get_current_message", answer =>
        {
            if (answer.IsSuccess() && answer.data != null) EventManager.RaiseGetChatCurrentMsgEvent(answer.data);
            else StageLog.Error($"The team's chat did not come: {answer.status}");
        });
        On<MessageData>("team_chat_send_message", answer =>
        {
            if (answer.IsSuccess() && answer.data != null) EventManager.RaiseNewMsgRecieveEvent(answer.data);
        });
        On<MessageData>("team_has_request_change", answer =>
        {
            if (answer.data != null) EventManager.RaiseNewMsgRecieveEvent(answer.data);
        });
        On<List<int>>("team_has_request_remove", answer =>
        {
            if (answer.data != null) EventManager.RaiseTeamHasRemoveEvent(answer.data);
        });
        On<object>("team_accept_request_join", _ => EventManager.RaiseAcceptOrRejectEvent(true));
        On<object>("team_reject_request_join", _ => EventManager.RaiseAcceptOrRejectEvent(false));
        On<object>("team_edit", _ => EventManager.RaiseOnTeamEditEvent());
        On<object>("team_moderator_change", _ => EventManager.RaiseOnTeamModeratorChange());
        On<object>("team_has_change_owner", _ => EventManager.RaiseOnTeamOwnerChange());

        On<RequestTimes>("team_user_request_time", answer => OnRequestTimes(answer.data));
        OnAsked("team_send_request_heart", DailyQuestManager.TrackRequestHeart);
        OnAsked("team_send_request_boost", null);
        OnAsked("team_send_request_coin", DailyQuestManager.TrackRequestCoin);
        OnHelped("team_accept_request_heart", HelpWithHeart);
        OnHelped("team_accept_request_boost", HelpWithBooster);
        OnHelped("team_accept_request_coin", HelpWithCoins);
    }

    public void Unsubscribe()
    {
        heard.ForEach(Server.Off);
        heard.Clear();
    }

    void On<T>(string request, Action<GameSocketResultData<T>> handler)
    {
        var name = request + "_result";
        heard.Add(name);
        Server.On(name, handler);
    }

    /// <summary>The player has asked for help, and learns when he may ask again.</summary>
    void OnAsked(string request, Action? onDone) => On<object>(request, answer =>
    {
        socketService.EmitGetUserRequestTime();
        if (answer.IsSuccess()) onDone?.Invoke();
    });

    /// <summary>The player has helped, or came too late: then it costs and brings nothing.</summary>
    void OnHelped(string request, Action<MessageData> onDone) => On<MessageData>(request, answer =>
    {
        if (answer.data is not { } message) return;
        if (answer.IsSuccess()) onDone(message);
        else message.msg_error = 1;
        EventManager.RaiseAcceptItemEvent(message);
        EventManager.RaiseOnChatUpdateRedDot();
    });

    static void HelpWithHeart(MessageData message)
    {
        DataManager.GetInstance().GetNewestResData().AddCoin(Table.helpCoinRewards);
        Track("TeamSendHeart");
        DailyQuestManager.TrackSendHeart();
    }

    static void HelpWithBooster(MessageData message)
    {
        DataManager.GetDataModel().currency.MinusBooster((BOOST_TYPE)message.object_type, 1, new() { ["change_type"] = Helped, ["location"] = "HELP_SOCIAL" });
        DataManager.GetInstance().GetNewestResData().AddCoin(Table.helpBoostCoinRewards, new() { ["change_type"] = Helped, ["location"] = "MAP" });
        Track("TeamSendBoost", "boost_type", message.object_type);
    }

    static void HelpWithCoins(MessageData message)
    {
        var purse = DataManager.GetDataModel().currency;
        if (purse.Coins >= Table.helpCoinAmount)
        {
            DataManager.GetInstance().MinusRestaurantCoins(message.object_type, Table.helpCoinAmount, new() { ["change_type"] = Helped }, true);
            DailyQuestManager.TrackSendCoin();
        }
        GameUtils.SaveListGameRewardItem(Table.rewardHelpCoin, null, false, new() { ["change_type"] = Helped }, CURRENCY_CHANGE_TYPE.EARNED);
        Track("TeamSendCoin", "rest_id", message.object_type);
    }

    static void Track(string name, string? what = null, int about = 0)
    {
        Dictionary<string, object?> values = new() { ["user_id_req"] = DataLoginUtils.SyncUserId, ["team_id"] = SocialManager.GetMyTeamData2().id };
        if (what != null) values[what] = about;
        GameAnalyticManager.TrackEvent(name, values);
    }

    static void OnRequestTimes(RequestTimes? answer)
    {
        if (answer?.Read() is not { } times) return;
        var server = Time(times.time_server, Clock.Utc);
        EventManager.RaiseGetTimeRequestEvent(Time(times.boost, server), Time(times.heart, server), Time(times.coin, server), server);

        static DateTime Time(string? text, DateTime without) =>
            string.IsNullOrEmpty(text) ? without : DateTimeUtils.TryParseExactFormat(text, out var read) ? read : DateTime.MinValue;
    }

    sealed record Times(string? time_server, string? boost, string? heart, string? coin);

    sealed class RequestTimes
    {
        /// <summary>The times, or their JSON as a text.</summary>
        public JsonElement data;

        public Times? Read()
        {
            try
            {
                return data.ValueKind is JsonValueKind.Object or JsonValueKind.String ? Json.Read<Times>(data.ToString()) : null;
            }
            catch (JsonException exception)
            {
                StageLog.Error($"The times of the player's requests cannot be read: {exception.Message}");
                return null;
            }
        }
    }
}
