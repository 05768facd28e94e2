using RirarerEdedu;

namespace EventChampion;

/// <summary>A tournament of the champions, with its places as far as they were asked for.</summary>
public sealed class ChampionEvent(EventData data)
{
    const int TheLast = -1;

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

    /// <summary>The player's own place; nothing when the server does not answer.</summary>
    public void GetLeaderBoardMe(bool force, Action<EventRankData?>? onLoaded)
    {
        if (!force && myRankData != null) Tell();
        else APIService.GetLeaderBoardMe(eventID, mine =>
        {
            if (mine != null)
            {
                mine.user_id = DataLoginUtils.SyncUserId;
                (lastRankData, myRankData) = (myRankData, mine);
            }
            Tell();
        });

        void Tell()
        {
            onLoaded?.Invoke(myRankData);
            EventChampionListener.RaiseOnRankMeLoaded(eventID);
        }
    }

    /// <summary>Without an answer the places stay as they were.</summary>
    public void GetLeaderBoard(bool force, Action<List<EventRankData>?>? onLoaded)
    {
        if (!force && listEventRankData is { Count: > 0 }) onLoaded?.Invoke(listEventRankData);
        else APIService.GetLeaderBoard(eventID, places => onLoaded?.Invoke(listEventRankData = places ?? listEventRankData));
    }

    public void Reload()
    {
        GetLeaderBoardMe(true, null);
        GetLeaderBoard(true, null);
    }

    /// <summary>The map has shown how the place changed.</summary>
    public void ResetLastRankData() => lastRankData = null;
}
