namespace SkilletStorm;

/// <summary>What the player did with the server's popups.</summary>
public static partial class EventPopupUtils
{
    const string KeyClicked = "click_ids", KeyTaken = "taken_ids";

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
        if (!isPlayAnyEndlessLevel && APIEventManager.GetTimeRemainingEvent(out _) > 0) countWinLevel++;
    }

    public static void ResetWinLevel() => countWinLevel = 0;

    // Gifts: each once, also when the popup comes again

    public static bool IsTaken(int id) => ReadIds(KeyTaken).Contains(id);

    public static void SetTaken(EventPopupData data)
    {
        AddIds(KeyTaken, [data.id]);
        SetKey(data.ParseCondition()?.set_key_claim);
    }

    /// <summary>Marks for other popups that this one was of use.</summary>
    public static void SetClicked(EventPopupData data)
    {
        clickedInRun.Add(data.id);
        AddIds(KeyClicked, data.ParseCondition()?.set_ids_when_click_btn ?? []);
    }

    public static bool WasClickedInRun(int id) => clickedInRun.Contains(id);

    public static List<int> GetListClickButtonId() => ReadIds(KeyClicked);

    public static void SetKey(string? key)
    {
        if (!string.IsNullOrEmpty(key)) Data.SetInt(key, 1);
    }

    static List<int> ReadIds(string key)
    {
        try
        {
            return Data.GetString(key) is { Length: > 0 } text ? Json.Read<List<int>>(text) ?? [] : [];
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"{key}: {exception.Message}");
            return [];
        }
    }

    static void AddIds(string key, List<int> ids) => Data.SetString(key, Json.Write(ReadIds(key).Union(ids).ToList()));

    /// <summary>Those with a button on the map: the player has seen them, and they have an end that is still to come.</summary>
    public static List<EventPopupData> GetListCanShowButton()
    {
        var list = (EventPopupManager.eventPopupDatas ?? []).FindAll(data => data.ParseCondition() is { count_down_to: { Length: > 0 }, FitsBuyer: true, IsOver: false }
            && EventPopupManager.Instance.IsShowThisEventId(data.id) && !IsBoughtEventId(data.id) && !IsTaken(data.id));
        EventPopupManager.availableIapEvent = list.FindLast(data => data.ParseCondition()!.is_iap_offer == 1);
        return list;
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
