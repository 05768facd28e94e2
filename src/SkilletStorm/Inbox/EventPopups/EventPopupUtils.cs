namespace SkilletStorm;

/// <summary>What the player did with the server's popups.</summary>
public static partial class EventPopupUtils
{
    const string KeyClicked = "click_ids";

    static readonly HashSet<int> boughtEventIds = [], clickedInRun = [];

    /// <summary>Won levels since the last popup that waits for some.</summary>
    public static int countWinLevel { get; private set; }

    static EventPopupUtils() => StageHost.Stopped += () =>
    {
        boughtEventIds.Clear();
        clickedInRun.Clear();
        (countWinLevel, isPlayAnyEndlessLevel) = (0, false);
    };

    static DataManagerBase Data => DataManager.GetDataModel().evtPopupData;

    public static bool IsBoughtEventId(int id) => boughtEventIds.Contains(id);

    public static void AddToListBoughtEvent(int id) => boughtEventIds.Add(id);

    /// <summary>The player has found the endless event: nobody has to tell of it any more.</summary>
    public static bool isPlayAnyEndlessLevel;

    public static void CountWinLevel()
    {
        if (!isPlayAnyEndlessLevel && EventControler.IsShowEventBtn() && APIEventManager.GetTimeRemainingEvent(out _) > 0) countWinLevel++;
    }

    public static void ResetWinLevel() => countWinLevel = 0;

    /// <summary>Its gift or its pack was taken. The conditions of the server say what follows from that.</summary>
    public static void SetClicked(EventPopupData data)
    {
        var condition = data.ParseCondition();
        clickedInRun.Add(data.id);
        Data.SetString(KeyClicked, Json.Write(GetListClickButtonId().Union(condition?.set_ids_when_click_btn ?? []).ToList()));
        SetKey(condition?.set_key_claim);
    }

    public static bool WasClickedInRun(int id) => clickedInRun.Contains(id);

    public static List<int> GetListClickButtonId() => Read<List<int>>(Data.GetString(KeyClicked));

    public static void SetKey(string? key)
    {
        if (!string.IsNullOrEmpty(key)) Data.SetInt(key, 1);
    }

    /// <summary>A list or a map; an empty one where the text is none.</summary>
    internal static T Read<T>(string? text) where T : class, new()
    {
        try
        {
            return string.IsNullOrEmpty(text) ? new() : Json.Read<T>(text) ?? new();
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"A list of event popups cannot be read: {exception.Message}");
            return new();
        }
    }

    /// <summary>Those with a button on the map: the player has seen them, and they have an end that is still to come.</summary>
    public static List<EventPopupData> GetListCanShowButton()
    {
        var list = (EventPopupManager.eventPopupDatas ?? []).FindAll(data => data.ParseCondition() is { count_down_to: { Length: > 0 }, FitsBuyer: true, IsOver: false }
            && EventPopupManager.Instance.IsShowThisEventId(data.id) && !IsBoughtEventId(data.id));
        EventPopupManager.availableIapEvent = list.FindLast(data => data.ParseCondition()!.is_iap_offer == 1);
        return list;
    }

    /// <summary>The name under which its screen is opened.</summary>
    public static string ScreenOf(EventPopupData data) => data.template_type > 0 ? GetPopupNameByTemplate(data.template_type) : data.bundle_name ?? "";

    /// <summary>The player has pressed a button that leads to it.</summary>
    public static void OpenByClick(EventPopupData data)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        PopupManager.Instance.OpenPopupWindows(ScreenOf(data), popup => (popup as EventPopupController)?.Init(data, POPUP_SHOW_TYPE.CLICK_OPEN),
            suffix: "_" + DataUtils.Key(data.id), eventPopupData: data);
        GameAnalyticManager.TrackEvent("evt_popup_show", new() { ["event_id"] = data.id });
    }

    /// <summary>The built-in screen of a template, empty for a popup that brings its own.</summary>
    public static string GetPopupNameByTemplate(int template) => template switch
    {
        1 => "Prefabs/UI/Map/event_popup/ui_eventpopup_1_btn",
        2 => "Prefabs/UI/Map/event_popup/ui_eventpopup_1_btn_no_setting",
        3 => "Prefabs/UI/Map/event_popup/ui_eventpopup_2_btn",
        4 => "Prefabs/UI/Map/event_popup/ui_eventpopup_2_btn_no_setting",
        _ => "",
    };
}
