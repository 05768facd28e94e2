/*
 * Listens on the game socket for news about the team and passes it on as EventManager events, some
 * of which SocialManager turns into team and chat state. Help takes another path: AwaitHelp keeps
 * an entry in helps until a matching socket answer or a timeout ends it through End. Subscribe
 * comes first, and Unsubscribe takes back the names that On has noted.
 */
using System.Text.Json;

namespace SkilletStorm;

/// <summary>What the server says to the team.</summary>
sealed class SocialHandler(SocialSocketService socketService)
{
    /// <summary>The player has just left the team, or is somebody else now.</summary>
    const int NoMember = 404;

    readonly List<string> heard = [];
    readonly List<Help> helps = [];

    static GameSocketManager Server => GameSocketManager.Instance;

    public void Subscribe()
    {
        On<object>("team_join_topic", _ => socketService.EmitTeamGetCurrentMsg());
        On<List<MessageData>>("team_get_current_message", answer =>
        {
            // A success without data is logged too; only NoMember passes in silence.
            if (answer.IsSuccess() && answer.data != null) EventManager.RaiseGetChatCurrentMsgEvent(answer.data);
            else if (answer.status != NoMember) StageLog.Error($"The team's chat did not come: {answer.status}");
        });
        On<MessageData>("team_chat_send_message", answer =>
        {
            if (answer.IsSuccess() && answer.data != null) EventManager.RaiseNewMsgRecieveEvent(answer.data);
        });
        // Success is not asked for here. The entry travels as a new message, and
        // AddToListCurrentMsg swaps it for the one with the same request_id.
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
        OnHelped(HelpClaim.Heart);
        OnHelped(HelpClaim.Boost);
        OnHelped(HelpClaim.Coin);
    }

    public void Unsubscribe()
    {
        heard.ForEach(Server.Off);
        heard.Clear();
    }

    void On<T>(string request, Action<GameSocketResultData<T>> handler)
    {
        // The answer to "team_edit" is heard as "team_edit_result". Unsubscribe needs this full
        // name.
        var name = request + "_result";
        heard.Add(name);
        Server.On(name, handler);
    }

    /// <summary>The player has asked for help, and learns when he may ask again.</summary>
    void OnAsked(string request, Action? onDone) => On<object>(request, answer =>
    {
        // Asked for after a refusal too; the answer arrives in OnRequestTimes.
        socketService.EmitGetUserRequestTime();
        if (answer.IsSuccess()) onDone?.Invoke();
    });

    /// <summary>Answers once: with what the server says to this help, or that it says nothing in time.</summary>
    public void AwaitHelp(string request, int requestId, Action<Answer<APIResultBase>> onAnswer)
    {
        var help = new Help(request, requestId, onAnswer);
        helps.Add(help);
        // Real time, so a paused game does not hold it up. If the answer came first, End no longer
        // finds the help and does nothing.
        Tween.Delay(APIConstants.DEFAULT_TIME_OUT).For(Server).InRealTime().Finally(() => End(help, Answer.NotReached<APIResultBase>()));
    }

    /// <summary>A refusal may come without its entry, and is then about the help that has waited longest.</summary>
    void OnHelped(string request) => On<MessageData>(request, answer =>
    {
        // Of waiting helps 5 and 8, an entry with request_id 8 ends the second. Without an entry,
        // a status above 0 ends the older one, 5, while 0 or less ends neither and leaves them to
        // the timeout.
        if (helps.Find(help => help.Request == request && (answer.data == null ? answer.status > 0 : answer.data.request_id == help.Id)) is not { } help) return;
        var reply = new HelpClaim.Result { status = answer.IsSuccess() ? 200 : answer.status, Entry = answer.data };
        End(help, answer.IsSuccess() ? Answer.Of<APIResultBase>(reply) : Answer.Refused<APIResultBase>(reply));
    });

    void End(Help help, Answer<APIResultBase> answer)
    {
        // The removal decides: whoever comes second gets false, so OnAnswer is not called again.
        if (helps.Remove(help)) help.OnAnswer(answer);
    }

    static void OnRequestTimes(RequestTimes? answer)
    {
        if (answer?.Read() is not { } times) return;
        var server = Time(times.time_server, Clock.Utc);
        EventManager.RaiseGetTimeRequestEvent(Time(times.boost, server), Time(times.heart, server), Time(times.coin, server), server);

        // A missing time takes the fallback: with time_server at 12:00 and no heart, heart is
        // 12:00 too. Text that cannot be read becomes DateTime.MinValue.
        static DateTime Time(string? text, DateTime without) =>
            string.IsNullOrEmpty(text) ? without : DateTimeUtils.Read(text) ?? DateTime.MinValue;
    }

    sealed record Help(string Request, int Id, Action<Answer<APIResultBase>> OnAnswer);

    sealed record Times(string? time_server, string? boost, string? heart, string? coin);

    sealed class RequestTimes
    {
        /// <summary>The times, or their JSON as a text.</summary>
        public JsonElement data;

        public Times? Read()
        {
            try
            {
                // ToString gives an object's raw JSON and a string's bare content, so both are
                // read alike. Any other kind gives null, and OnRequestTimes then raises no event.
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
