namespace RirarerEdedu;

/// <summary>
/// Tournaments over combos, likes and golden stars. The server says which run, one of each kind at most; the player joins them on the map, and
/// every level won counts from then on.
/// </summary>
public static partial class EventManager
{
    const string Tapped = "kr_click";

    /// <summary>What runs, in the order in which it was found.</summary>
    static readonly Dictionary<EVENT_TYPE, EventBase> dictEventBase = [];

    static List<EventRewardConfig>? listRewardConfig;

    /// <summary>Whose scores can still be sent.</summary>
    public static List<EventData> listEventDataForRetryCommit { get; private set; } = [];

    /// <summary>Those that ended and have a reward for the player.</summary>
    static List<int>? listRewardEvents;

    /// <summary>The newest question: answers to earlier ones are late.</summary>
    static object? asked;
    static Errand joining = new();

    static EventManager() => StageHost.Stopped += () =>
    {
        ResetAll();
        (listRewardConfig, lastCollectedScore, joining) = (null, 0, new());
    };

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.rirarer_ededu_unlock);

    public static EventBase? GetEventBase(EVENT_TYPE eventType) => dictEventBase.GetValueOrDefault(eventType);

    /// <summary>The tournament whose board the level goal shows.</summary>
    public static EventBase? GetAnyEventBaseAvailable() => GetEventAvailableAndJoined() ?? dictEventBase.Values.FirstOrDefault(running => running.IsAvailable());

    static EventBase? GetEventAvailableAndJoined() => dictEventBase.Values.FirstOrDefault(running => running.IsAvailable() && running.IsJoinEvent());

    public static void CheckHasEventRunningAndJoined(Action? dontShow, Action<EVENT_TYPE>? showPopup)
    {
        if (GetEventAvailableAndJoined() is { } running) showPopup?.Invoke(running.GetEventType());
        else dontShow?.Invoke();
    }

    /// <summary>Finds out what runs. Without a server, or before the player is known to it, nothing does.</summary>
    public static void SetupData()
    {
        if (!DataLoginUtils.IsLoginedServer()) return;
        GetRewardEventCheckUnLock();
        var mine = asked = new();
        APIManager.GetEvent(answer =>
        {
            if (mine != asked || !answer.Has(out var events) || events.Count == 0) return;
            listEventDataForRetryCommit = events;
            EventScoreCache.TryCommit();
            GetRewardConfig(rewards =>
            {
                if (mine == asked && rewards.Or([]).Count > 0) events.ForEach(found => AskWhetherJoined(found, mine));
            });
        });
    }

    /// <summary>Without an answer the tournament is not held, so the next visit to the map asks again.</summary>
    static void AskWhetherJoined(EventData found, object mine) => APIManager.GetJoinEvent(found.id, answer =>
    {
        if (mine != asked || !answer.Has(out var entry) || found.count_by_enum >= EVENT_TYPE.GOLDEN_KNIFE) return;
        (found.is_join, found.user_id, found.reward_group) = (entry.IsJoined, DataLoginUtils.SyncUserId, entry.RewardGroup);
        var running = dictEventBase[found.count_by_enum] = new(found);
        if (entry.IsJoined && IsUnLock()) running.Reload();
        KREventListener.RaiseOnEventDataLoaded();
    });

    /// <summary>On the map: the prizes of tournaments that ended, the next one after them, and one of which the server did not tell everything.</summary>
    public static void Refresh()
    {
        if (!dictEventBase.Values.Any(running => running.IsAvailable())
            || listEventDataForRetryCommit.Exists(data => data.count_by_enum < EVENT_TYPE.GOLDEN_KNIFE && GetEventBase(data.count_by_enum) == null)) SetupData();
        else GetRewardEventCheckUnLock();
    }

    /// <summary>Another player has other places. The rewards are the same for all.</summary>
    public static void ResetAll()
    {
        asked = null;
        (listRewardEvents, listEventDataForRetryCommit) = (null, []);
        dictEventBase.Clear();
    }

    public static void ResetAllIfNeed()
    {
        if (!dictEventBase.Values.Any(running => running.currentEventData.user_id != DataLoginUtils.SyncUserId)) return;
        WorldMapUIController.Instance?.GetKRButtonController()?.HideAllButtons();
        ResetAll();
        SetupData();
    }

    public static void GetRewardConfig(Action<Answer<List<EventRewardConfig>>> onLoaded)
    {
        if (listRewardConfig != null) onLoaded(Answer.Of(listRewardConfig));
        else APIManager.GetRewardConfig(answer => onLoaded(answer.Select(found => listRewardConfig = found)));
    }

    /// <summary>Asks which tournaments have a reward for the player.</summary>
    public static void GetRewardEvent(Action? onLoaded) => APIManager.GetRewardEvents(ended =>
    {
        listRewardEvents = ended.Or(listRewardEvents ?? []);
        onLoaded?.Invoke();
    });

    public static void GetRewardEventCheckUnLock()
    {
        if (IsUnLock() && DataLoginUtils.IsLoginedServer()) GetRewardEvent(() => MapController.Instance?.WhenAtRest(CanAutoPopupRewardEvents(null)));
    }

    /// <summary>The player has not looked at this tournament yet.</summary>
    public static bool IsShowRedDotBtn(int eventID) => Settings.GetInt(Tapped + DataUtils.Key(eventID)) == 0;

    public static void SetShowRedDot(int eventID) => Settings.Set(Tapped + DataUtils.Key(eventID), 1);

    /// <summary>The player takes part from now on.</summary>
    /// <param name="onFinish">Whether it worked.</param>
    public static void Join(EventData data, Action<bool> onFinish)
    {
        if (!joining.Begin()) return;
        APIManager.SetJoinEvent(data.id, answer =>
        {
            joining.End();
            var isJoined = answer.Has(out var rewardGroup);
            if (isJoined)
            {
                (data.is_join, data.reward_group) = (true, rewardGroup);
                SetShowRedDot(data.id);
                TrackJoinEvent(data.id);
                GameAnalyticManager.TrackJoinedEvent(JoinedEventType.RirarerEdedu, data.id);
            }
            else if (!Gameplay.GameplayManager.IsLevelOn) UIUtils.UnexpectErrorNotice();
            onFinish(isJoined);
            if (isJoined) KREventListener.RaiseOnEventJoin();
        });
    }

    static void TrackJoinEvent(int eventID) => GameAnalyticManager.TrackEvent("Kr_Join", new() { ["des"] = eventID, ["event_id"] = eventID });
}
