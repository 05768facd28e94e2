using RirarerEdedu;

namespace EventChampion;

/// <summary>A tournament of the champions, with its places as far as they were asked for.</summary>
public sealed class ChampionEvent(EventData data)
{
    const int TheLast = -1;
    const string keyLockTime = "ev_champion_lock_";

    public EventData eventData => data;
    public int eventID => data.id;

    public List<EventRankData>? listEventRankData { get; private set; }
    public EventRankData? myRankData { get; private set; }

    /// <summary>The player's place as it was before the last answer.</summary>
    public EventRankData? lastRankData { get; private set; }

    public bool IsValidate() => data.GetTimeRemain() > 0;

    /// <summary>The restaurant that a champion has finished.</summary>
    public int GetMaxRestID() => data.max_rest_id == TheLast ? APIItemMapSupport.GetMaxRestID() : data.max_rest_id;

    public bool IsUnLockMaxRestID() => GameUtils.IsRestaurantUnLocked(GetMaxRestID());

    public bool IsCompletedMaxRestID() => GetMaxRestID() is var last && APIItemMapSupport.IsValidRestID(last) && IsUnLockMaxRestID()
        && APIItemMapSupport.CheckCanToUnlockNextRest(last);

    /// <summary>That restaurant is open, or the next to open.</summary>
    public bool NearlyUnLockMaxRestID() =>
        APIItemMapSupport.GetIndexResById(GetMaxRestID()) - APIItemMapSupport.GetIndexResById(DataManager.GetInstance().GetNewestResId()) < 2;

    string LockKey => keyLockTime + DataUtils.Key(eventID);

    /// <summary>Notes when the player first saw it locked.</summary>
    public void SetShowOffTimeBtnIfNeed()
    {
        if (Settings.GetText(LockKey) == "") Settings.Set(LockKey, DateTimeUtils.ToStringFormatExact(Clock.Local));
    }

    public bool IsShowOffTimeBtnExpired() => DateTimeUtils.TryParseExactFormat(Settings.GetText(LockKey), out var since)
        && since.AddSeconds(GameConfigManager.Instance.tableGlobal.eventChampionButtonShowTime) <= Clock.Local;

    /// <summary>The player's own place, if he has one.</summary>
    public void GetLeaderBoardMe(bool force, Action<Answer<EventRankData?>>? onLoaded)
    {
        if (!force && myRankData != null) Tell(Answer.Of<EventRankData?>(myRankData));
        else APIService.GetLeaderBoardMe(eventID, answer =>
        {
            if (answer.Has(out var mine) && mine != null)
            {
                mine.user_id = DataLoginUtils.SyncUserId;
                (lastRankData, myRankData) = (myRankData, mine);
            }
            Tell(answer);
        });

        void Tell(Answer<EventRankData?> mine)
        {
            onLoaded?.Invoke(mine);
            EventChampionListener.RaiseOnRankMeLoaded(eventID);
        }
    }

    public void GetLeaderBoard(bool force, Action<Answer<List<EventRankData>>>? onLoaded)
    {
        if (!force && listEventRankData is { Count: > 0 }) onLoaded?.Invoke(Answer.Of(listEventRankData));
        else APIService.GetLeaderBoard(eventID, answer =>
        {
            if (answer.Has(out var places)) listEventRankData = places;
            onLoaded?.Invoke(answer);
        });
    }

    public void Reload()
    {
        GetLeaderBoardMe(true, null);
        GetLeaderBoard(true, null);
    }

    /// <summary>The map has shown how the place changed.</summary>
    public void ResetLastRankData() => lastRankData = null;
}
