using Social.Guild;

namespace SkilletStorm;

/// <summary>
/// The treasure of the player's team: what all members do for the quest fills it, and every milestone pays each of them. The best members get
/// something more when it is full or the time is over.
/// </summary>
public static partial class TeamTreasureManager
{
    /// <summary>The treasure changed, and its button with it.</summary>
    public static event Action? OnUpdateEvent;

    static TeamTreasureManager() => StageHost.Stopped += () =>
    {
        (OnUpdateEvent, ActiveEvent, lastCollectedScore, climbedFrom, FakeScoreTest, _needLoadNewData) = (null, new(), 0, null, 0, false);
        (LastFetchDataSuccess, queue) = (false, null);
        UITeamTreasure.ResetLastScoreCached();
    };

    public static TeamTreasureContainer ActiveEvent { get; private set; } = new();

    /// <summary>What the last level has added, until the map has shown it.</summary>
    static int lastCollectedScore;

    /// <summary>A level was started, and has added nothing whose answer would bring the news along.</summary>
    static bool _needLoadNewData;

    public static void SetNeedLoadNewData(bool isNeeded) => _needLoadNewData = isNeeded;

    /// <summary>Where the player stood among the members before his levels took him up, until the map has shown that.</summary>
    static GuildQuestRankingData? climbedFrom;

    /// <summary>Everything is as the server knows it: nothing was added since.</summary>
    public static bool LastFetchDataSuccess { get; private set; }

    public static void SubscribeAllEvents()
    {
        EventManager.onTeamDataEvent += NewTeamDataEvent;
        UITeamTreasure.OnClosed += UiTeamTreasureClosed;
        GuildQuestManager.SubscribeAllEvents();
    }

    public static void UnSubscribeAllEvents()
    {
        EventManager.onTeamDataEvent -= NewTeamDataEvent;
        UITeamTreasure.OnClosed -= UiTeamTreasureClosed;
        GuildQuestManager.UnSubscribeAllEvents();
    }

    static void NewTeamDataEvent(TeamData? oldTeam, TeamData? newTeam) => TryResolveState(newTeam);

    static void UiTeamTreasureClosed() => TryResolveState(SocialManager.GetMyTeamData());

    public static void TryGetNewEventIfGetTeamDataSuccess()
    {
        if (SocialManager.Instance.fetchDataSucess) TryResolveState(SocialManager.GetMyTeamData());
    }

    /// <summary>
    /// Begins anew when the player or his team is another one, when that has just taken him in, and when this treasure is over. Who has no team sees
    /// that there is one to fill.
    /// </summary>
    static void TryResolveState(TeamData? newTeamData)
    {
        var isKnown = ActiveEvent.dataValidated && !ActiveEvent.isComplete && ActiveEvent.GetTimeRemain() > 0 && ActiveEvent.player == DataLoginUtils.SyncUserId;
        var before = ActiveEvent.currentTeamData;
        if (isKnown && !SocialManager.IsTeamDiff(before, newTeamData) && before?.IsJoined == newTeamData?.IsJoined) return;
        ActiveEvent = new() { currentTeamData = newTeamData, player = DataLoginUtils.SyncUserId };
        (LastFetchDataSuccess, climbedFrom) = (false, null);
        UITeamTreasure.ResetLastScoreCached();
        OnUpdateEvent?.Invoke();
        if (DataLoginUtils.SyncUserId != 0 && SocialManager.IsUnlockSocial()) Load(ActiveEvent);
    }

    /// <summary>A treasure in which something waits for the player comes before a newer one.</summary>
    static void Load(TeamTreasureContainer treasure) => GuildQuestAPI.GetRewardEvents(null, answer =>
    {
        if (treasure == ActiveEvent) LoadFirst(treasure, [.. Claimable(answer.Select(found => found.ListGuildQuestRewardEvent).Or([]))
            .Select(reward => reward.event_id).Distinct()]);
    });

    /// <summary>Levels count for the league also when the player is done with the treasure. The server then knows gifts of it, but gives no record.</summary>
    static void LoadFirst(TeamTreasureContainer treasure, List<int> waiting)
    {
        if (waiting is [var first, .. var others]) LoadEvent(treasure, first, () => LoadFirst(treasure, others));
        else GuildQuestAPI.GetListGuildQuestEvent(quests =>
        {
            if (quests.Or([]) is [var running, ..]) LoadEvent(treasure, running.id, null);
        });
    }

    /// <summary>A place in the league is paid by the team's quest.</summary>
    static List<GuildQuestRewardEvent> Claimable(List<GuildQuestRewardEvent>? rewards) => rewards?.FindAll(reward => !reward.IsOfLeague) ?? [];

    static void LoadEvent(TeamTreasureContainer treasure, int eventId, Action? onRefused) => GuildQuestAPI.GetEventInfo(eventId, treasure.currentTeamData?.id ?? 0, about =>
    {
        if (treasure != ActiveEvent) return;
        if (about.IsRefused) onRefused?.Invoke();
        if (about.Or(null) is not { } running) return;
        GuildQuestManager.GetRewardConfig(eventId, table =>
        {
            if (!table.Has(out var rewards) || treasure != ActiveEvent) return;
            treasure.SetupCacheRewardList(rewards);
            if (treasure.MileStones.Count == 0) return;
            treasure.CachedCurrentActiveEvent = running;
            if (SocialManager.Instance.IsJoinTeam()) InitializeScoreService(eventId);
            else OnUpdateScoreFinished(null);
        });
    });

    /// <summary>Asks for what changes: the team's score, what the members did, and what can be claimed.</summary>
    public static void OnUpdateScoreFinished(Action<bool>? finishCallBack)
    {
        var treasure = ActiveEvent;
        if (treasure.CachedCurrentActiveEvent is not { } running)
        {
            finishCallBack?.Invoke(false);
            return;
        }
        GuildQuestAPI.GetTeamQuestMe(running.id, team => GuildQuestAPI.GetLeaderBoardMember(running.id, members => GuildQuestAPI.GetRewardEvents(running.id, rewards =>
        {
            var isDone = team.Or(null) != null && members.IsAnswered && rewards.IsAnswered && treasure == ActiveEvent;
            if (isDone)
            {
                var before = treasure.CachedMyRankingData;
                (treasure.CachedRankingData, treasure.CachedListRankingData) = (team.Or(null), members.Or([]));
                if (before != null && treasure.CachedMyRankingData is { } mine && mine.rank < before.rank && mine.score > before.score) climbedFrom ??= before;
                treasure.CachedListRewardEvent = Claimable(rewards.Select(found => found.ListGuildQuestRewardEvent).Or([]));
                treasure.dataValidated = LastFetchDataSuccess = true;
                OnUpdateEvent?.Invoke();
            }
            finishCallBack?.Invoke(isDone);
        })));
    }

    /// <summary>Others have filled it while the player was cooking.</summary>
    public static void LoadRefreshDataIfNecessary()
    {
        if (_needLoadNewData && ActiveEvent.dataValidated && ActiveEvent.GetTimeRemain() > 0) OnUpdateScoreFinished(null);
    }

    // What was shown for a treasure already.

    const string IntroKey = "team_treasure_intro", StartKey = "team_treasure_start", TapKey = "team_treasure_tap_btn";

    public static bool IsAutoPopupIntroKey(int eventId) => Settings.GetInt(IntroKey + DataUtils.Key(eventId)) == 1;
    public static void SetAutoPopupIntroKey(int eventId) => Settings.Set(IntroKey + DataUtils.Key(eventId), 1);
    public static bool IsStartEvent(int eventId) => Settings.GetInt(StartKey + DataUtils.Key(eventId)) == 1;
    public static void SetStartEvent(int eventId) => Settings.Set(StartKey + DataUtils.Key(eventId), 1);
    public static bool IsTapEventButton(int eventId) => Settings.GetInt(TapKey + DataUtils.Key(eventId)) == 1;
    public static void SetTapEventButton(int eventId) => Settings.Set(TapKey + DataUtils.Key(eventId), 1);
}
