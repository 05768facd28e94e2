namespace SkilletStorm;

// Which popup shows next, and how often.
public sealed partial class EventPopupManager
{
    const string KeyTimes = "event_show_times_key", KeyViewed = "event_list_viewed_ids", KeyEver = "event_show_ids", KeyDontShow = "event_setting_key";

    /// <summary>Shown in this run, and the levels left since.</summary>
    static readonly HashSet<int> shownInRun = [];
    static readonly Dictionary<int, int> levelsLeft = [];

    /// <summary>The map asks again and again, and two downloads would write the same file.</summary>
    static readonly HashSet<string> videosUnderWay = [];

    /// <summary>When a popup was shown last, and how often on that day. For a mark: from when on it holds.</summary>
    sealed class EventPopupShownData
    {
        public string? date;
        public int showTimes;

        [System.Text.Json.Serialization.JsonIgnore]
        public DateTime Date => DateTimeUtils.Read(date) ?? DateTime.MinValue;
    }

    /// <summary>The popup whose turn it is: the first of the list that may show. It counts as shown.</summary>
    public EventPopupData? HasEventDatas()
    {
        foreach (var data in eventPopupDatas ?? [])
        {
            if (data.template_type == 0 && !HasFile(data.asset_url)) continue;
            var (condition, isForced) = (data.ParseCondition(), data.force_view == 1 && !shownInRun.Contains(data.id));
            if (!isForced && !TryTurn(data, condition)) continue;
            Book(data.id, condition);
            if (!isForced && condition != null) PassOn(condition);
            return data;
        }
        return null;
    }

    static void Book(int id, EventPopupCondition? condition)
    {
        levelsLeft[id] = 0;
        shownInRun.Add(id);
        Settings.Set(KeyEver, Json.Write(listShowIds.Union([id]).ToList()));
        if (condition != null && (condition.show_limit_per_day != 0 || condition.show_after_seconds != 0)) CountShowing(id);
    }

    /// <summary>What its turn changes for those that come later.</summary>
    static void PassOn(EventPopupCondition condition)
    {
        if (IsWinCountReached(condition)) EventPopupUtils.ResetWinLevel();
        if (condition.need_set_view_id > 0)
            Change<EventPopupShownData>(KeyViewed, marks => marks[condition.need_set_view_id] =
                new() { date = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(condition.time_next_view)) });
    }

    /// <summary>Whether it comes now. A video that it lacks is fetched first.</summary>
    static bool TryTurn(EventPopupData data, EventPopupCondition? condition)
    {
        if (EventPopupUtils.IsBoughtEventId(data.id)) return false;
        if (condition?.video_url is { Length: > 0 } video && !HasFile(video))
        {
            if (videosUnderWay.Add(video)) DownloadFile($"event_popup_{data.id}", video, () => videosUnderWay.Remove(video));
            return false;
        }
        if (condition != null)
        {
            if (!Fits(data.id, condition)) return false;
            ClearViewed(condition.clear_view_ids);
        }
        var isLimited = condition != null && (condition.show_after_seconds > 0 || condition.show_limit_per_day > 0 || IsWinCountReached(condition));
        if (!isLimited && shownInRun.Contains(data.id)) return false;
        if (IsUnwanted(data) && !ComesAnyway(condition)) return false;
        return levelsLeft.GetValueOrDefault(data.id) >= data.show_map_count;
    }

    static bool Fits(int id, EventPopupCondition condition)
    {
        var data = DataManager.GetDataModel().evtPopupData;
        return !condition.IsOver
            && (string.IsNullOrEmpty(condition.show_if_has_key) || data.GetInt(condition.show_if_has_key) != 0)
            && (condition.is_special_event != 1 || EventSP.SpecialEventManager.IsShowEventPopup())
            && (condition.is_event_endless != 1 || APIEventManager.GetTimeRemainingEvent(out _) > 0)
            && condition.FitsBuyer
            && (condition.user_segment_filter is not { Count: > 0 } segments || segments.Contains(DataLoginUtils.UserSegment))
            && IsAmong(DataLoginUtils.PlayerCountryCode, condition.target_contries_code)
            && IsAmong(DataLoginUtils.PlayerCountry, condition.target_contries)
            && (condition.show_if_has_ids_click_btn is not { Count: > 0 } clicked || clicked.Intersect(EventPopupUtils.GetListClickButtonId()).Any())
            && condition.ignored_ids_session_click_btn?.Exists(EventPopupUtils.WasClickedInRun) != true
            && (condition.unlockAtResId == 0 || DataManager.GetInstance().GetRestaurantLevels(condition.unlockAtResId) >= condition.unlockAtLvl - 1)
            && !IsTooSoon(id, condition)
            && FollowsOthers(id, condition);
    }

    static bool IsAmong(string value, List<string>? wanted) =>
        wanted is not { Count: > 0 } || (value != "" && wanted.Exists(one => string.Equals(one, value, StringComparison.OrdinalIgnoreCase)));

    /// <summary>A clock that was set back makes nobody wait.</summary>
    static bool IsTooSoon(int id, EventPopupCondition condition)
    {
        if (!ReadMap<EventPopupShownData>(KeyTimes).TryGetValue(id, out var shown)) return false;
        var since = (Clock.Local - shown.Date).TotalSeconds;
        return (condition.show_after_seconds > 0 && since >= 0 && since <= condition.show_after_seconds)
            || (condition.show_limit_per_day > 0 && shown.Date.Date == Clock.Local.Date && shown.showTimes >= condition.show_limit_per_day);
    }

    /// <summary>Some come only after others, and some never after them.</summary>
    static bool FollowsOthers(int id, EventPopupCondition condition)
    {
        var marks = ReadMap<EventPopupShownData>(KeyViewed);
        if (marks.ContainsKey(id) || (condition.view_if_not_id != 0 && marks.ContainsKey(condition.view_if_not_id))) return false;
        return condition.view_if_id == 0 || (marks.TryGetValue(condition.view_if_id, out var mark)
            && (condition.show_if_other_day == 1 ? mark.Date.Date != Clock.Local.Date : mark.Date <= Clock.Local));
    }

    static bool IsWinCountReached(EventPopupCondition condition) =>
        condition.show_by_win_count >= 1 && EventPopupUtils.countWinLevel >= condition.show_by_win_count;

    /// <summary>After enough wins it comes although it is unwanted, but not to tell of the endless event to one who plays it.</summary>
    static bool ComesAnyway(EventPopupCondition? condition) =>
        condition != null && IsWinCountReached(condition) && !(condition.is_event_endless == 1 && EventPopupUtils.isPlayAnyEndlessLevel);

    /// <summary>The player does not want to see it, today or ever.</summary>
    static bool IsUnwanted(EventPopupData data) => ReadMap<string>(KeyDontShow).TryGetValue(data.id, out var day)
        && (data.check_type != (int)EVENT_POPUP_SETTING.DONT_SHOW_TODAY || day == DateTimeUtils.ToShortDateStringExact(Clock.Local));

    public static void SaveEventPoupSettings(EVENT_POPUP_SETTING setting, EventPopupData data)
    {
        if (setting != EVENT_POPUP_SETTING.NONE)
            Change<string>(KeyDontShow, choices => choices[data.id] = setting == EVENT_POPUP_SETTING.DONT_SHOW ? "" : DateTimeUtils.ToShortDateStringExact(Clock.Local));
    }

    static void CountShowing(int id) => Change<EventPopupShownData>(KeyTimes, times =>
    {
        var today = times.TryGetValue(id, out var shown) && shown.Date.Date == Clock.Local.Date ? shown.showTimes : 0;
        times[id] = new() { date = DateTimeUtils.ToStringFormatExact(Clock.Local), showTimes = today + 1 };
    });

    static void ClearViewed(string? ids)
    {
        if (EventPopupUtils.Read<List<int>>(ids) is { Count: > 0 } list) Change<EventPopupShownData>(KeyViewed, marks => list.ForEach(id => marks.Remove(id)));
    }

    /// <summary>Its button on the map may bring it back.</summary>
    public bool IsShowThisEventId(int id) => listShowIds.Contains(id);

    /// <summary>A level was left: some popups wait for a number of them.</summary>
    public void IncreaseMapCount(string sceneName)
    {
        if (sceneName == SceneName.SCENE_BLANK)
            foreach (var data in eventPopupDatas ?? []) levelsLeft[data.id] = levelsLeft.GetValueOrDefault(data.id) + 1;
    }

    /// <summary>All of them may show again.</summary>
    public void ResetListShowEventPopupIds() => shownInRun.Clear();

    public void ClearAllEventPoupData()
    {
        availableIapEvent = null;
        shownInRun.Clear();
        levelsLeft.Clear();
    }

    // What the device remembers

    /// <summary>All that were ever shown.</summary>
    static List<int> listShowIds => EventPopupUtils.Read<List<int>>(Settings.GetText(KeyEver));

    static Dictionary<int, T> ReadMap<T>(string key) => EventPopupUtils.Read<Dictionary<int, T>>(Settings.GetText(key));

    static void Change<T>(string key, Action<Dictionary<int, T>> change)
    {
        var map = ReadMap<T>(key);
        change(map);
        Settings.Set(key, Json.Write(map));
    }
}
