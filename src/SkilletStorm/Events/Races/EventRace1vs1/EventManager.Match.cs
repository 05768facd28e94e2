namespace EventRace1vs1;

// The match as the server knows it, and who the opponent is.
public static partial class EventManager
{
    const int NoOpponent = -1;
    const string KEY_CACHED_OPPONENT_MEMBER_DATA = "race1v1_opponent_memberdata";

    /// <summary>Who listens for the opponent's profile.</summary>
    static object? observerLoadMemData;

    public static int OpponentID { get; private set; } = NoOpponent;
    public static MemberData? OpponentMemberData { get; private set; }

    public static void SetOpponentID(int id) => OpponentID = id;

    public static void SubscribeGetJoin()
    {
        SocketService.Instance.Unsubscribe_GetJoin();
        SocketService.Instance.Subscribe_GetJoin(OnGetJoinResult);
    }

    static void OnGetJoinResult(GameSocketResultData<ModelGetJoin> answer)
    {
        // Half an answer would look as if there were no match, or no more to come.
        if (answer.data is { is_join: { } joined, is_finished: { } finished, is_show: { } more })
            OnGetJoinResult_Success(joined == 1, finished == 1, answer.data.group_id, more == 0);
        else Log("Socket OnGetJoin parsed data failed");
    }

    static void OnGetJoinResult_Success(bool isJoined, bool isFinished, string? group_id, bool isExceedWonTimes)
    {
        Log($"OnGetJoinResult_Success!!! Joined: {isJoined}, group_id: {group_id}, isExceedWonTimes: {isExceedWonTimes}, is_finished: {isFinished}");
        // The match is over and done with, and another device may already be in the next. One that was lost stays until the player has heard of it.
        if (group_id != GroupID && (State == Race1vs1State.Battling || State == Race1vs1State.Finished
            && (isJoined || IsFinishedAndMeWin || GetRankData(false) == null))) ResetMatch();
        race.IsJoin = isJoined;
        GroupID = group_id ?? GroupID; // a start asks twice, and the server may be done with the match before its scores are here
        IsExceedWonTimes = isExceedWonTimes;
        if (!isJoined) OnJoinKnown();
        else
        {
            race.GetLeaderBoard(true, group_id, _ =>
            {
                if (group_id != GroupID) Log("the match is done with"); // it must not come back
                // Without both scores nobody knows who has won.
                else if (CurrentListRank is not { Count: > 1 }) Log("the scores of the match are not known");
                else if (isFinished) MatchFinishedHandler.TriggerFinish();
                else if (State != Race1vs1State.Finished) // it may have ended since
                {
                    SocketService.Instance.EmitJoinTopic(race.eventID, GroupID);
                    BattlingHandler.SetupStateBattling();
                }
                OnJoinKnown();
            });
            EventScoreCache.TryPushScoreIfNeedSchedule();
        }
        if (IsExceedWonTimes && ListRewardEventNotClaimedIDs is not { Count: > 0 })
            WorldMapUIController.Instance?.eventRaceController?.CheckHideWhenExceededWonTimes();
    }

    /// <summary>The map may have waited for it with the invitation to a race.</summary>
    static void OnJoinKnown()
    {
        didGetJoinResult_Success = true;
        if (canAutoPopupStartEventTrigger != -1) MapController.Instance?.WhenFree(CanAutoPopupStartEvent(null));
    }

    // The opponent.

    public static void SetOpponentMemberDAta(MemberData? data)
    {
        OpponentMemberData = data;
        if (data != null) DataUtils.SetString(KEY_CACHED_OPPONENT_MEMBER_DATA, Json.Write(data));
    }

    /// <summary>A match may end long after its beginning, and without a connection.</summary>
    public static void CheckAndLoadCachedOpponentMemberData()
    {
        if (OpponentMemberData != null || DataUtils.GetString(KEY_CACHED_OPPONENT_MEMBER_DATA) is not { Length: > 0 } kept) return;
        try
        {
            // It may be that of an earlier match.
            if (Json.Read<MemberData>(kept) is { } opponent && opponent.id == OpponentID) OpponentMemberData = opponent;
        }
        catch (System.Text.Json.JsonException exception)
        {
            DataUtils.LogException(exception);
        }
    }

    /// <param name="onLoaded">When the opponent's profile is there, at once if it is known.</param>
    public static void CheckAndGetOpponentMemberDataAndSprite(Action? onLoaded)
    {
        if (OpponentMemberData != null || OpponentID <= 0)
        {
            onLoaded?.Invoke();
            return;
        }
        if (observerLoadMemData != null) NotificationCenter.DefaultCenter.RemoveObserver(observerLoadMemData, NotificationCenterEvent.MEMBER_DATA_LOAD);
        var observer = observerLoadMemData = new();
        GameUtils.GetUserData(OpponentID, observer, member =>
        {
            // News about other players come here, too.
            if (member == null || member.id != OpponentID) return;
            NotificationCenter.DefaultCenter.RemoveObserver(observer, NotificationCenterEvent.MEMBER_DATA_LOAD);
            SetOpponentMemberDAta(member);
            onLoaded?.Invoke();
        });
    }
}
