using KD.Event.Common;
using RirarerEdedu;

namespace EventChampion;

/// <summary>The tournament of players who finished every restaurant. Their levels after the last one count, the harder the more.</summary>
public static partial class EventManager
{
    const string Greeted = "ev_champion_greeted", IntroShown = "ev_champion_intro_", Tapped = "ev_champion_click_";

    /// <summary>What runs; nothing before the server was asked.</summary>
    public static ChampionEvent? champion { get; private set; }

    static List<EventRewardConfig>? listModelReward;

    /// <summary>Tournaments that ended and have a reward for the player.</summary>
    static List<int>? listRewardEventID;

    /// <summary>The newest question: answers to earlier ones are late.</summary>
    static object? asked;

    static EventManager() => StageHost.Stopped += () =>
    {
        ResetAll();
        listModelReward = null;
    };

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockEventChampion);

    /// <summary>The player's levels count.</summary>
    static bool CanScore() => IsUnLock() && champion?.IsValidate() == true && champion.IsCompletedMaxRestID();

    /// <summary>Everybody sees what comes after the last restaurant. The button stays for a while after the end, until the reward has come.</summary>
    public static bool CanShowBtnFake() => champion?.eventData.GetTimeRemainFake() > 0;

    /// <summary>Asks the server for the tournament. Whoever goes on after the last restaurant takes part by himself.</summary>
    public static void FetchEvent()
    {
        if (!DataLoginUtils.IsLoginedServer()) return;
        if (IsUnLock()) BringReward();
        var mine = asked = new();
        APIService.GetEvent(running =>
        {
            if (mine != asked || !running.Has(out var found) || found == null || found.count_by_enum > EVENT_TYPE.GOLDEN_KNIFE) return;
            APIService.GetJoinEvent(found.id, entry =>
            {
                if (mine != asked || !entry.Has(out var joined)) return;
                (found.is_join, found.max_rest_id) = (joined.is_join_event == 1, joined.max_rest_id);
                if (found.is_join || APILevelSupport.GetRestaurantUnlockEndlessMode() == 0) Keep(found);
                else Join(found, isJoined =>
                {
                    if (mine == asked && isJoined) Keep(found);
                });
            });
        });
    }

    static void Keep(EventData found)
    {
        champion = new(found);
        EventChampionListener.RaiseOnDataLoaded();
        if (found.is_join) champion.Reload();
        EventScoreCache.TryPushScoreIfNeedSchedule();
    }

    /// <param name="onFinish">Whether it worked.</param>
    public static void Join(EventData data, Action<bool> onFinish) => APIService.SetJoinEvent(data.id, answer =>
    {
        if (answer.IsAnswered)
        {
            data.is_join = true;
            GameAnalyticManager.TrackJoinedEvent(JoinedEventType.EventChampion, data.id);
        }
        onFinish(answer.IsAnswered);
    });

    public static void FetchEventAndRewardEventIfNeed()
    {
        if (champion?.IsValidate() != true) FetchEvent();
        else if (IsUnLock()) BringReward();
    }

    /// <summary>Another player has other places. The rewards are the same for all.</summary>
    public static void ResetAll()
    {
        asked = null;
        (champion, listRewardEventID, lastAddScore) = (null, null, 0);
        EventChampionListener.RaiseOnUpdateBtn();
    }

    public static void GetRewardConfig(Action<Answer<List<EventRewardConfig>>> onLoaded)
    {
        if (listModelReward != null) onLoaded(Answer.Of(listModelReward));
        else APIService.GetEventRewardConfig(answer => onLoaded(answer.Select(found => listModelReward = found)));
    }

    /// <summary>Looks whether a tournament that has just ended pays something, and what follows it.</summary>
    public static void CheckReward(Action onLoaded)
    {
        FetchEventAndRewardEventIfNeed();
        GetRewardEvents(onLoaded);
    }

    static void BringReward() => GetRewardEvents(() => MapController.Instance?.WhenAtRest(CanAutoPopupRewardEvent(null)));

    static void GetRewardEvents(Action onLoaded)
    {
        if (listRewardEventID is { Count: > 0 }) onLoaded();
        else APIService.GetRewardEvent(ended =>
        {
            listRewardEventID = ended.Or(listRewardEventID ?? []);
            onLoaded();
        });
    }

    /// <summary>The player has not looked at this tournament yet.</summary>
    public static bool IsShowRedDotBtn(int eventID) => Settings.GetInt(Tapped + DataUtils.Key(eventID)) == 0;

    public static void SetShowRedDot(int eventID) => Settings.Set(Tapped + DataUtils.Key(eventID), 1);

    public static void ShowHelp(UIHelpInfor help)
    {
        AudioManager.Instance.PlaySoundBtn();
        help.Show(step => $"Event/ev_champion_tournament_help_text{step}",
            [Content.Get<Sprite>("ui/cup"), Content.Get<Sprite>("iconEvent/crown"), Content.Get<Sprite>("rirarerEdedu/box3")]);
    }
}
