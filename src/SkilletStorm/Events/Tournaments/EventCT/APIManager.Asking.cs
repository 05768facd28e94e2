namespace EventCT;

// Questions to the server. Each is answered once.
public static partial class APIManager
{
    static readonly Dictionary<int, List<ModelReward>> dicReward = [];
    static readonly Dictionary<int, List<ModelRanking>> dicRanking = [];
    static readonly Dictionary<int, AnswerOrder> userAnswers = [];

    /// <summary>Finds out which tournaments run. What is known and still runs is not asked again.</summary>
    public static void GetCurrentEvent(Action? onLoaded = null, Action? onloadFail = null, bool forceSet = false)
    {
        if (!forceSet && eventModel?.Exists(running => running.GetTimeRemain() > 0) == true)
        {
            onLoaded?.Invoke();
            GetListUserInfor(false, false);
        }
        else if (!DataLoginUtils.IsLoginedServer()) onloadFail?.Invoke();
        else APIHandler.Ask(new APIGetCurrent(), (APIGetCurrentResult found) => found.modelEvent, answer =>
        {
            if (!answer.Has(out var running))
            {
                onloadFail?.Invoke();
                return;
            }
            eventModel = running;
            dicUserInfor.Clear();
            onLoaded?.Invoke();
            GetListUserInfor(forceSet, false);
        });
    }

    /// <summary>Another player, or another save.</summary>
    public static void FetchNewDataEvent()
    {
        Forget();
        EventCTController.Instance?.HideAllButton();
        GetCurrentEvent(() =>
        {
            if (!EventCTController.Instance.IsAlive()) return;
            EventCTController.Instance.CreatListBtn();
            if (UIUtils.AnyGiftBoxActive()) return;
            PopupManager.Instance.DestroyUIPopup(UILeaderBoard.Template);
            PopupManager.Instance.DestroyUIPopup(UIQuest.Template);
            if (PopupManager.Instance.IsNoActivePopup()) WorldMapUIController.Instance?.ShowCanvas(null);
        }, null, true);
        GetRewardEndEvent();
    }

    /// <summary>How far the player is in all tournaments, one after the other.</summary>
    public static void GetListUserInfor(bool forceSet, bool forceRequest, int from = 0)
    {
        if (!IsUnlockEventCT() || eventModel?.ElementAtOrDefault(from) is not { } running) return;
        GetUserInforByEventId(running.id, player =>
        {
            if (player != null) GetListUserInfor(forceSet, forceRequest, from + 1);
        }, forceSet, forceRequest);
    }

    /// <param name="onFinish">With what is known of the player then, which may be nothing.</param>
    /// <param name="forceSet">The restaurant is chosen anew.</param>
    /// <param name="forceRequest">Also when it is known.</param>
    public static void GetUserInforByEventId(int event_id, Action<ModelSetGetUserRest?>? onFinish, bool forceSet = false, bool forceRequest = false)
    {
        if (!forceRequest && GetUser(event_id) is { } known)
        {
            onFinish?.Invoke(known);
            return;
        }
        if (!userAnswers.TryGetValue(event_id, out var order)) userAnswers[event_id] = order = new();
        var question = order.Ask();
        APIHandler.Ask(new APISetGetUserRest(event_id, DataManager.GetInstance().GetNewestResId(), forceSet), (APISetGetUserRestResult found) => found.model, answer =>
        {
            if (answer.Has(out var player) && player != null && order.Take(question))
            {
                if (player.is_champions == 1) player.rest_id = player.champion_rest;
                if (Claims.IsSettled(new CountClaim { eventId = event_id, gift = CountClaim.Gift.Entry })) player.unlocked = 1; // since he asked
                dicUserInfor[event_id] = player;
            }
            onFinish?.Invoke(GetUser(event_id));
        });
    }

    /// <summary>What was known while it ran may lack the last levels, and must not decide a prize.</summary>
    public static void GetFinalRecord(int event_id, Action<ModelSetGetUserRest?> onFinish)
    {
        dicUserInfor.Remove(event_id);
        GetUserInforByEventId(event_id, onFinish);
    }

    public static void GetEventInfor(int event_id, Action<Answer<ModelEvent?>> onFinish) =>
        APIHandler.Ask(new APIGetEventInfor(event_id), (APIGetEventInforResult found) => found.modelEvent, onFinish);

    /// <summary>Those that ended and have a reward for the player. The map shows it.</summary>
    public static void GetRewardEndEvent(Action<List<int>>? callback = null)
    {
        if (!IsUnlockEventCT() || !DataLoginUtils.IsLoginedServer()) callback?.Invoke([]);
        else APIHandler.Ask(new APIGetRewardEvent(), (APIGetRewardEventResult found) => found.listEventId, answer =>
        {
            listEventReward = answer.Or(listEventReward ?? []);
            if (answer.Or([]) is [var ended, ..]) GetUserInforByEventId(ended, null, forceRequest: true);
            callback?.Invoke(listEventReward);
            MapController.Instance?.ShowEndedTournament();
        });
    }

    /// <summary>The player has done enough and enters the board.</summary>
    public static GiftClaim SetClaimUnlock(ModelEvent running) =>
        new CountClaim { eventId = running.id, gift = CountClaim.Gift.Entry, rewards = running.TryParseJoinReward() };

    /// <summary>The player takes what his place pays.</summary>
    public static GiftClaim SetClaimRewardEndEvent(int event_id, bool isChampion, ItemRanking? place) => new CountClaim
    {
        eventId = event_id, gift = isChampion ? CountClaim.Gift.Champion : CountClaim.Gift.Group, rewards = place?.reward_gift_list ?? [],
        look = CountClaim.LookOf(place?.rank ?? 0),
    };

    // The boards.

    /// <summary>While the tournament runs, the last board stands in for one that cannot be reached. Nobody is paid by an old one.</summary>
    public static void GetDataLeaderBoard(int event_id, Action<Answer<List<ModelRanking>>> onfinish) =>
        APIHandler.Ask(new APIGetLeaderBoard(event_id), (APIGetLeaderBoardResult found) => dicRanking[event_id] = found.listRanking, answer =>
            onfinish(answer.IsNotReached && IsRunning(event_id) && dicRanking.TryGetValue(event_id, out var known) ? Answer.Of(known) : answer));

    /// <param name="page">From 0; the first empty one is the end.</param>
    public static void GetDataLeaderBoardChampion(int event_id, int page, Action<Answer<List<ModelRanking>>> onfinish) =>
        APIHandler.Ask(new APIGetLeaderBoardChampion(event_id, page), (APIGetLeaderBoardChampionResult found) => found.listRanking, onfinish);

    /// <summary>The player's place among the champions; nothing when he is none.</summary>
    public static void GetLeaderChampionMe(int event_id, Action<Answer<ModelRanking?>> onFinish) => APIHandler.Ask(new APIGetLeaderBoardChampionMe(event_id),
        (APIGetLeaderBoardChampionMeResult found) => found.meRankingData is { } me && (me.rank != 0 || me.score != 0) ? me : null, onFinish);

    public static void GetRewardEvent(int event_id, Action<Answer<List<ModelReward>>> onfinish)
    {
        if (dicReward.TryGetValue(event_id, out var known)) onfinish(Answer.Of(known));
        else APIHandler.Ask(new APIGetReward(event_id), (APIGetRewardResult found) => dicReward[event_id] = found.listEventReward, onfinish);
    }
}
