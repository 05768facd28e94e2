namespace SkilletStorm;

/// <summary>The endless event of each week: what the server says about it, and where the player stands.</summary>
public static partial class APIEventManager
{
    const string LastCheck = "last_time_event_", EndShown = "vxk_end_", Explained = "tut_vxk";

    /// <summary>The event; nothing before the server was asked, or in a week without one.</summary>
    public static ModelEvent? eventModel;

    /// <summary>The player comes from a level of the event.</summary>
    public static bool isPlayEvent;

    /// <summary>Where the player stands, by restaurant.</summary>
    public static Dictionary<int, ModelEventScoreMe> dicScoreMe = [];

    static int cleanedUp;

    /// <summary>The event, or the player's place in it, is known anew.</summary>
    public static event Action? onEventLoaded;

    static APIEventManager() => StageHost.Stopped += () =>
    {
        (eventModel, isPlayEvent, isBackMap, onEventLoaded, cleanedUp, unsent) = (null, false, false, null, 0, NewUnsent());
        ForgetScores();
    };

    /// <summary>For another player.</summary>
    public static void ResetAll()
    {
        eventModel = null;
        ForgetScores();
        onEventLoaded?.Invoke();
        GetEventData();
    }

    static void ForgetScores()
    {
        dicScoreMe = [];
        dictCacheLocalBestScore.Clear();
    }

    public static bool IsUnlocked() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockEvent);

    /// <summary>Asks for the event and for the player's place in it.</summary>
    /// <param name="onLoaded">When both are there.</param>
    public static void GetEventData(Action? onLoaded = null, Action? onloadFail = null) => APIHandler.SendPost(new APIGetEvent(), answer =>
    {
        if (answer is not APIGetEventResult found || !found.IsSucessRequest())
        {
            onloadFail?.Invoke();
            return;
        }
        if (eventModel != null && eventModel.id != found.modelEvent?.id) ForgetScores();
        eventModel = found.modelEvent;
        onEventLoaded?.Invoke();
        if (eventModel != null) GetRankMe(onLoaded, onloadFail);
        else onloadFail?.Invoke();
    }, (_, _) => onloadFail?.Invoke());

    public static void GetRankMe(Action? onFinish = null, Action? onFail = null)
    {
        if (eventModel == null) return;
        APIHandler.SendPost(new APIEventRankGetMe(eventModel.id), answer =>
        {
            if (answer is not APIEventRankGetMeResult found || !found.IsSucessRequest())
            {
                onFail?.Invoke();
                return;
            }
            dicScoreMe = found.dicScoreMeResult;
            onEventLoaded?.Invoke();
            onFinish?.Invoke();
        }, (_, _) => onFail?.Invoke());
    }

    public static ModelEventScoreMe GetScoreMe(int restId) => dicScoreMe.GetValueOrDefault(restId) ?? new();

    /// <summary>A page of a board.</summary>
    public static void GetHighScore(WeeklyBoard board, int resId, int page, Action<Answer<List<DataItemEvent>>> onLoaded) =>
        APIHandler.Ask(new APIGetHighScoreEvent(eventModel?.id ?? 0, board, resId, page), (APIGetHighScoreEventResult found) => found.listDataResult ?? [], onLoaded);

    /// <summary>What the places on a board win.</summary>
    public static void GetRewardEvent(WeeklyBoard board, int resId, Action<Answer<List<ModelRewardEvent>>> onLoaded) =>
        APIHandler.Ask(new APIEventGetReward(eventModel?.id ?? 0, board, resId), (APIEventGetRewardResult found) => found.listEventReward ?? [], onLoaded);

    /// <summary>Seconds that are left.</summary>
    public static int GetTimeRemainingEvent(out DateTime end)
    {
        if (!DateTimeUtils.TryParseExactFormat(eventModel?.time_to, out end)) return 0;
        var left = (end - TimeUtils.GetStableServerTime()).TotalSeconds;
        if (left <= 0) CleanUp(eventModel!.id);
        return Math.Max((int)left, 0);
    }

    /// <summary>What was kept for an event goes with it.</summary>
    static void CleanUp(int ended)
    {
        if (cleanedUp == ended) return;
        cleanedUp = ended;
        Settings.Set(SessionCount, 0);
        Settings.Delete(LastCheck + DataUtils.Key(ended));
        ResetKeyRequireUpgrade();
    }

    public static bool IsShowEndEvent(int id) => Settings.GetInt(EndShown + DataUtils.Key(id)) == 1;

    public static void SetKeyShowEndEvent(int id) => Settings.Set(EndShown + DataUtils.Key(id), 1);

    /// <summary>The player has been told how the event goes.</summary>
    public static bool HasTut() => DataManager.GetDataModel().tutorial.GetInt(Explained) == 1;

    public static void SetKeyTutorial() => DataManager.GetDataModel().tutorial.SetInt(Explained, 1);

    /// <summary>On another day the player hears again that better appliances would help.</summary>
    public static void CheckLastTimeEvent()
    {
        if (eventModel == null) return;
        var (key, now) = (LastCheck + DataUtils.Key(eventModel.id), Clock.Local);
        var known = Settings.GetText(key, "");
        if (known != "" && DateTimeUtils.TryParseExactFormat(known, out var last) && last.Date == now.Date) return;
        Settings.Set(key, DateTimeUtils.ToStringFormatExact(now));
        if (known != "") ResetKeyRequireUpgrade();
    }

    /// <summary>Says from which level on the event is open, then goes on.</summary>
    public static void ShowPopupPlayToUnLock(Action? chooseOkCallBack)
    {
        var gate = GameConfigManager.Instance.tableGlobal.unlockEvent;
        UIUtils.ShowMsgBox(new MessageBoxData
        {
            title = "Event/night_title", message = "Event/night_unlock", yesText = "OK", chooseYes = chooseOkCallBack, chooseClose = chooseOkCallBack,
            msgI18n_params = new() { ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(gate.RestID, gate.NumLevel)),
                ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(gate.RestID) },
        });
    }
}
