namespace SkilletStorm;

// Where the player is in the interface, and the way there.
public static partial class GameAnalyticManager
{
    const int StepsKept = 15;

    static readonly List<string> listPosition = new(StepsKept + 1);
    static string currentScene = "", currentPopup = "";

    /// <summary>The latest steps, oldest first.</summary>
    public static string GetListPopupParams() => string.Concat(listPosition);

    /// <summary>A scene became active.</summary>
    public static void TrackScene(string scene)
    {
        currentScene = scene;
        currentPopup = "";
        Push(scene);
        Main.SetUserProperty("POS", scene);
    }

    /// <summary>A popup is on top; an empty name when none is.</summary>
    public static void TrackPopup(string popup)
    {
        currentPopup = popup;
        Main.SetUserProperty("POS", popup == "" ? currentScene : currentScene + "_" + currentPopup);
    }

    /// <summary>A screen or a tab was shown.</summary>
    public static void TrackPosition(string position)
    {
        Push(position);
        Main.SetUserProperty("STEP", GetListPopupParams());
    }

    static void Push(string step)
    {
        listPosition.Add(step);
        if (listPosition.Count > StepsKept) listPosition.RemoveAt(0);
    }
}
