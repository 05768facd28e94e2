namespace SkilletStorm;

/// <summary>What the player did with the server's popups in this run.</summary>
public static partial class EventPopupUtils
{
    static readonly HashSet<int> boughtEventIds = [];
    static int countWinLevel;

    static EventPopupUtils() => StageHost.Stopped += () =>
    {
        boughtEventIds.Clear();
        countWinLevel = 0;
    };

    public static bool IsBoughtEventId(int id) => boughtEventIds.Contains(id);

    public static void AddToListBoughtEvent(int id) => boughtEventIds.Add(id);

    public static void CountWinLevel() => countWinLevel++;

    /// <summary>Those with a button on the map; nothing without a list.</summary>
    public static List<EventPopupData>? GetListCanShowButton() => null;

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
