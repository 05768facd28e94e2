namespace EventCT;

// Questions to the server. Each is answered once; without a server at once, with nothing.
public static partial class APIManager
{
    static readonly Dictionary<int, List<ModelReward>> dicReward = [];

    static void Ask<T>(APIBase request, Action<T?>? onAnswer) where T : APIResultBase =>
        APIHandler.SendPost(request, answer => onAnswer?.Invoke(answer.IsSucessRequest() ? answer as T : null), (_, _) => onAnswer?.Invoke(null));

    /// <summary>Finds out which tournaments run. What is known and still runs is not asked again.</summary>
    public static void GetCurrentEvent(Action? onLoaded = null, Action? onloadFail = null, bool forceSet = false)
    {
        if (!forceSet && eventModel?.Exists(running => running.GetTimeRemain() > 0) == true)
        {
            onLoaded?.Invoke();
            LoadUsers(false, false);
        }
        else if (!DataLoginUtils.IsLoginedServer()) onloadFail?.Invoke();
        else Ask<APIGetCurrentResult>(new APIGetCurrent(), found =>
        {
            if (found == null)
            {
                onloadFail?.Invoke();
                return;
            }
            eventModel = found.modelEvent;
            dicUserInfor.Clear();
            onLoaded?.Invoke();
            LoadUsers(forceSet, false);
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
            WorldMapUIController.Instance?.ShowCanvas(null);
        }, null, true);
        GetRewardEndEvent();
    }

    /// <summary>How far the player is in all tournaments.</summary>
    public static void LoadUsers(bool forceSet, bool forceRequest)
    {
        if (IsUnlockEventCT()) eventModel?.ForEach(running => GetUserInforByEventId(running.id, null, forceSet, forceRequest));
    }

    /// <param name="forceSet">The restaurant is chosen anew.</param>
    /// <param name="forceRequest">Also when it is known.</param>
    public static void GetUserInforByEventId(int event_id, Action<ModelSetGetUserRest?>? onFinish, bool forceSet = false, bool forceRequest = false)
    {
        if (!forceRequest && GetUser(event_id) is { } known) onFinish?.Invoke(known);
        else Ask<APISetGetUserRestResult>(new APISetGetUserRest(event_id, DataManager.GetInstance().GetNewestResId(), forceSet), found =>
        {
            if (found?.model is { } player)
            {
                if (player.is_champions == 1) player.rest_id = player.champion_rest;
                dicUserInfor[event_id] = player;
            }
            onFinish?.Invoke(GetUser(event_id));
        });
    }

    public static void GetEventInfor(int event_id, Action<ModelEvent?> onFinish) =>
        Ask<APIGetEventInforResult>(new APIGetEventInfor(event_id), found => onFinish(found?.modelEvent));

    /// <summary>Those that ended and have a reward for the player.</summary>
    public static void GetRewardEndEvent(Action<List<int>>? callback = null)
    {
        if (!IsUnlockEventCT() || !DataLoginUtils.IsLoginedServer()) callback?.Invoke([]);
        else Ask<APIGetRewardEventResult>(new APIGetRewardEvent(), found =>
        {
            listEventReward = found?.listEventId ?? listEventReward ?? [];
            callback?.Invoke(listEventReward);
        });
    }

    /// <summary>The player has done enough and enters the board.</summary>
    public static void SetClaimUnlock(int event_id, Action<bool> onFinish) => Ask<APIResultBase>(new APISetClaimUnlock(event_id), found =>
    {
        if (found != null) GetUser(event_id)?.unlocked = 1;
        onFinish(found != null);
    });

    public static void SetClaimRewardEndEvent(int event_id, Action<bool> onFinish) => Ask<APIResultBase>(new APIClaimRewardEvent(event_id), found =>
    {
        // Should it not work, the server names the tournament again the next time.
        listEventReward?.Remove(event_id);
        onFinish(found != null);
    });

    // The boards.

    public static void GetDataLeaderBoard(int event_id, Action<List<ModelRanking>?> onfinish) =>
        Ask<APIGetLeaderBoardResult>(new APIGetLeaderBoard(event_id), found => onfinish(found?.listRanking));

    /// <param name="page">From 0; the first empty one is the end.</param>
    public static void GetDataLeaderBoardChampion(int event_id, int page, Action<List<ModelRanking>?> onfinish) =>
        Ask<APIGetLeaderBoardChampionResult>(new APIGetLeaderBoardChampion(event_id, page), found => onfinish(found?.listRanking));

    /// <summary>The player's place among the champions; nothing when he is none.</summary>
    public static void GetLeaderChampionMe(int event_id, Action<ModelRanking?> onFinish) =>
        Ask<APIGetLeaderBoardChampionMeResult>(new APIGetLeaderBoardChampionMe(event_id),
            found => onFinish(found?.meRankingData is { } me && (me.rank != 0 || me.score != 0) ? me : null));

    public static void GetRewardEvent(int event_id, Action<List<ModelReward>?> onfinish)
    {
        if (dicReward.TryGetValue(event_id, out var known)) onfinish(known);
        else Ask<APIGetRewardResult>(new APIGetReward(event_id), found =>
        {
            if (found != null) dicReward[event_id] = found.listEventReward;
            onfinish(found?.listEventReward);
        });
    }
}
