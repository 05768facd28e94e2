namespace EventCT;

/// <summary>
/// The tournaments that count something in one restaurant's levels. The server says which run and in which restaurant the player's levels count.
/// With enough of them he enters the board, and the best of it are paid at the end.
/// </summary>
public static partial class APIManager
{
    const string Intro = "intro_ev_";

    /// <summary>The tournament that the open screens are about.</summary>
    public static int currentEventId = -1;

    /// <summary>Where the last level that counted was won, until the map has shown the tournament.</summary>
    public static int lastRestPlay = -1;

    /// <summary>The map may open a tournament unasked, once.</summary>
    public static bool firstTimeLogin = true;

    /// <summary>The tournaments, and those that ended with a reward; nothing before they were asked for.</summary>
    public static List<ModelEvent>? eventModel;
    public static List<int>? listEventReward;

    internal static readonly Dictionary<int, ModelSetGetUserRest> dicUserInfor = [];

    /// <summary>The score that the player has seen last, so that the next one can grow from it.</summary>
    static readonly Dictionary<int, int> oldScores = [];

    static APIManager() => StageHost.Stopped += () =>
    {
        Forget();
        firstTimeLogin = true;
        unsent = NewUnsent();
    };

    static void Forget()
    {
        (currentEventId, lastRestPlay, eventModel, listEventReward) = (-1, -1, null, null);
        dicUserInfor.Clear();
        userAnswers.Clear();
        oldScores.Clear();
        dicReward.Clear();
        dicRanking.Clear();
    }

    public static LevelConfigure Gate => GameConfigManager.Instance.tableGlobal.unlockEventCT;

    public static bool IsUnlockEventCT() => GameUtils.IsFeatureUnlocked(Gate);

    public static bool CheckHasEventNow() => eventModel is { Count: > 0 };

    public static ModelEvent? GetEventModelByEventId(int event_id) => eventModel?.Find(running => running.id == event_id);

    /// <summary>Seconds left, 0 for one that is not there.</summary>
    public static int GetTimeRemainingEvent(int event_id) => GetEventModelByEventId(event_id)?.GetTimeRemain() ?? 0;

    /// <summary>The player in a tournament, as far as it is known.</summary>
    public static ModelSetGetUserRest? GetUser(int event_id) => dicUserInfor.GetValueOrDefault(event_id);

    public static bool IsInChampion(int event_id) => GetUser(event_id)?.is_champions == 1;

    public static int GetRestPlayByEventId(int event_id) => GetUser(event_id)?.rest_id ?? 0;

    public static int GetOldScoreEventId(int event_id) => oldScores.GetValueOrDefault(event_id);

    public static void SetOldScoreEvent(int event_id, int new_score) => oldScores[event_id] = new_score;

    public static bool HasKeyShowEventIntro(int event_id) => Settings.GetInt(Intro + DataUtils.Key(event_id)) == 1;

    public static void SetKeyShowIntro(int event_id) => Settings.Set(Intro + DataUtils.Key(event_id), 1);

    /// <summary>The tournament that the last level counted for. Nothing before it is known which run.</summary>
    public static ModelRestPlayEvent? CheckHasRestPlayInEvent()
    {
        if (eventModel == null) return null;
        var played = eventModel.Find(running => GetUser(running.id)?.rest_id == lastRestPlay && running.GetTimeRemain() > 0);
        return played == null ? new() : new() { event_id = played.id, rest_id = lastRestPlay };
    }

    /// <summary>Whether the first tournament runs in the restaurant that is being played.</summary>
    public static void CheckHasEventRuning(Action? dontShowPopup, Action<EventCountType>? showPopup)
    {
        if (eventModel is [var first, ..] && IsRunning(first.id) && GetUser(first.id)?.rest_id == Gameplay.GameplayManager.CurrentRestaurant) showPopup?.Invoke(first.count_by);
        else dontShowPopup?.Invoke();
    }

    /// <summary>Shortly before the end the player hears of it, if he has something to lose.</summary>
    public static void CheckPushNoti() => CheckHasEventRuning(null, _ =>
    {
        if (IsUnlockEventCT() && GetUser(eventModel![0].id)?.score > 0)
            DeviceNotification.RemindOfEnd(eventModel[0].GetTimeRemain(), GameConfigManager.Instance.tableGlobal.eventKRPushNoti,
                I18nExtension.GetTextI18n("event_ct_push_noti"), LocalNotificationEnum.Event_CT);
    });

    /// <summary>Says from which level on tournaments are open, then goes on.</summary>
    public static void ShowPopupPlayToUnLock(Action? chooseOkCallBack) => UIUtils.ShowMsgBox(new MessageBoxData
    {
        title = "event_ct_unlock_title", message = "event_ct_unlock_content", yesText = "event_ct_unlock_button", chooseYes = chooseOkCallBack,
        msgI18n_params = new() { ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(Gate.RestID, Gate.NumLevel)),
            ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(Gate.RestID) },
    });

    /// <summary>A picture of what is counted.</summary>
    public static Sprite? GetIcon(EventCountType type) => Content.Get<Sprite>(GetNameIconEvent(type));

    public static string GetNameIconEvent(EventCountType type) => type switch
    {
        EventCountType.Like => "commonAtlas/like",
        EventCountType.Dish => "commonAtlas/disk_icon",
        EventCountType.Coin => "commonAtlas/coin",
        EventCountType.ComboMax or EventCountType.Combo => "iconEvent/combo",
        EventCountType.Customer => "commonAtlas/customer_goal_icon",
        EventCountType.Drink => "iconEvent/drink",
        EventCountType.Tip => "results/tip_jar",
        EventCountType.LevelNoBurn => "commonAtlas/guild_no_burnt",
        EventCountType.LevelNoTrash => "commonAtlas/guild_no_trash",
        EventCountType.LevelNoCusLeave => "commonAtlas/guild_no_cus_leave",
        EventCountType.Crown => "iconEvent/crown",
        _ => "commonAtlas/star",
    };
}
