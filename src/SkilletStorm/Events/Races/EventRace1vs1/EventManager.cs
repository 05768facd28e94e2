using Gameplay;

namespace EventRace1vs1;

/// <summary>
/// Races against one other player: whoever wins a few levels first gets the reward. The server finds the opponent and counts; without one no
/// race runs.
/// </summary>
public static partial class EventManager
{
    static EventManager() => StageHost.Stopped += () =>
    {
        (ForceDisableEvent, IsCheatedUnlockedReachLevel, IsCheatedForceEventData, IsBotMode) = (false, false, false, false);
        race = new();
        (ListRewardEventNotClaimedIDs, FetchedConfigRewards, OpponentMemberData) = (null, null, null);
        (lastAddScore, canAutoPopupStartEventTrigger, preventShowPopupClaim, didGetJoinResult_Success) = (0, -1, false, false);
        ResetMatch();
    };

    // For developers: no race at all, one before its level is reached, one that no server has named, and one against the game itself.
    public static bool ForceDisableEvent { get; set; }
    public static bool IsCheatedUnlockedReachLevel { get; set; }
    public static bool IsCheatedForceEventData { get; set; }
    public static bool IsBotMode { get; set; }

    static Race1vs1Event race = new();

    public static Race1vs1State State { get; private set; }

    /// <summary>The player has won as often as one may in this race.</summary>
    public static bool IsExceedWonTimes { get; private set; }

    /// <summary>The match.</summary>
    public static string? GroupID { get; private set; }

    /// <summary>The two players of the match.</summary>
    public static List<EventRankData>? CurrentListRank { get; private set; }

    /// <summary>For whom the server has named the race.</summary>
    static int lastFetchUserID;

    static bool IsLog => BroiloCheatManager.IsShowing;

    internal static void Log(string line)
    {
        if (IsLog) StageLog.Info("[EventRace1vs1] " + line);
    }

    public static Race1vs1Event GetRaceEvent() => race;

    public static bool IsLevelUnlocked() => !ForceDisableEvent
        && (IsCheatedUnlockedReachLevel || GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockEventRace1vs1));

    public static void SetState(Race1vs1State state)
    {
        Log($"changed state: {state}");
        State = state;
    }

    public static void SetGroupID(string? id) => GroupID = id;
    public static void SetListRank(List<EventRankData>? ranks) => CurrentListRank = ranks;

    /// <summary>An opponent of the game itself has no number, like a player whom no server knows.</summary>
    public static EventRankData? GetRankData(bool isMe) =>
        CurrentListRank?.Find(row => (row.user_id == DataLoginUtils.SyncUserId && string.IsNullOrEmpty(row.user_id_bot)) == isMe);

    public static bool IsFinishedAndMeWin => State == Race1vs1State.Finished && GetRankData(true)?.score > GetRankData(false)?.score;

    /// <summary>The player's place, 1 or 2; 0 before anybody has a point.</summary>
    public static int IsAvailabeRankAndMeIsFirstPosition()
    {
        if (!IsLevelUnlocked() || GetRankData(true) is not { } me || GetRankData(false) is not { } other || me.score == 0 && other.score == 0) return 0;
        return me.rank < other.rank ? 1 : 2;
    }

    // Which race runs, and for whom.

    public static void FetchEvent(Action? onLoaded = null)
    {
        SocketService.Join();
        APIService.GetEvent(answer =>
        {
            var record = answer.Or(null);
            OnGetEvent(record);
            onLoaded?.Invoke();
        });
    }

    static void OnGetEvent(EventData? record)
    {
        if (record == null) return;
        Log($"fetched event: {Json.Write(record)}");
        race.SetEventData(record);
        EventRace1vs1Listener.RaiseOnDataLoaded();
        lastFetchUserID = DataLoginUtils.SyncUserId;
        if (!BotHandler.CheckAndResumeMatchWhenReopenApp()) SocketService.Instance.EmitGetUserJoin(record.id, GroupID);
    }

    /// <summary>Another player sits at the game: he has a match of his own.</summary>
    public static void ResetAllAndFetchEventIfNeed()
    {
        if (DataLoginUtils.SyncUserId == lastFetchUserID) return;
        ResetMatch();
        ListRewardEventNotClaimedIDs = null;
        if (DataLoginUtils.SyncUserId != 0) FetchEvent();
    }

    public static void ResetMatch()
    {
        Log("RESET ALL");
        (IsShowedMatchOverPopup, IsExceedWonTimes, needToShowBattlingPopupWhenFoundOpponent, lastFetchUserID) = (false, false, 0, 0);
        State = Race1vs1State.Init;
        ForgetMatch();
        BotHandler.EventManagerResetMatch();
    }

    /// <summary>The next one has another rival, and begins without points.</summary>
    internal static void ForgetMatch() => (OpponentID, OpponentMemberData, GroupID, CurrentListRank) = (NoOpponent, null, null, null);

    /// <summary>Says once for each race that the player takes part.</summary>
    public static void TrackJoined()
    {
        const string Told = "did_TrackJoinedEvent";
        if (DataUtils.GetInt(Told, -1) == race.eventID) return;
        DataUtils.SetInt(Told, race.eventID);
        GameAnalyticManager.TrackJoinedEvent(JoinedEventType.Race1Vs1, race.eventID);
    }

    /// <summary>The name that everybody begins with is not worth showing.</summary>
    public static void SetMyAvatarAndName(PlayerAvatar imgAvatar, Label txtPlayerName)
    {
        imgAvatar.ShowMe();
        txtPlayerName.Text = DataLoginUtils.SyncFullName is not "Chef" and var name ? name : "";
    }

    public static void OnClickBtnInfor(KD.Event.Common.UIHelpInfor uiHelpInfor) => uiHelpInfor.Show(step => $"Event/ev_race1vs1_help_text{step}",
        [Content.Get<Sprite>("race1vs1/duel"), Content.Get<Sprite>("race1vs1/flag_blue"), Content.Get<Sprite>("iconEvent/cup_gold")]);
}
