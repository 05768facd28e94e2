namespace SkilletStorm.Tests;

// Whatever lies over the scene must let the player go.
sealed partial class ScreenVisit
{
    static Vector2[] Corners => [new(1, 1), new(1, Screen.Height - 1), new(Screen.Width - 1, 1), new(Screen.Width - 1, Screen.Height - 1)];

    public bool IsLeft => layers.Count == 0 || !IsShown(Own);

    Node Own => popup?.Node ?? layers[^1];

    /// <summary>The popups from the back to the front, and then what takes the clicks of the whole screen, be it part of a popup or not.</summary>
    static IEnumerable<Node> Layers => Popups.Select(each => each.Node).Concat(Corners.Select(Drawing.Hit).OfType<Graphic>()
        .Where(hit => Corners.All(corner => hit.Node.Covers(corner)) && !IsGround(hit.Node)).Select(hit => hit.Node).Take(1));

    /// <summary>The wall of a kitchen and the sea of the map are there to stay.</summary>
    static bool IsGround(Node node) => node.Name is "Background" or "_scrollSnapRect";

    public void Leave()
    {
        if (!IsLeft) Leave(Own);
    }

    public void LeaveWhatOpened()
    {
        if (Layers.Except(layers).LastOrDefault() is { } opened) Leave(opened);
    }

    /// <summary>As a player who wants to get on: waits, tries what there is, fills in what is asked, and clicks anywhere.</summary>
    void Leave(Node layer)
    {
        var name = ScreenFaults.PathOf(layer);
        HashSet<Button> tried = [];
        for (var tries = 0; tries < 16 && IsShown(layer); tries++)
        {
            // Where a close button is at hand there is nothing to wait for.
            if (Wait(tries == 0 && Buttons(null).Any(Closes) ? 0 : 2, () => !IsShown(layer))) break;
            if (UIFocusHelper.IsActiveFocus()) FollowLesson();
            else if (Buttons(null).OrderByDescending(Closes).FirstOrDefault(tried.Add) is { } button) Press(button);
            else
            {
                FillIn();
                stage.Tap(Middle);
                tried.Clear();
            }
        }
        if (IsShown(layer))
            faults.Add($"{name} has no way out; the pointer finds {(Input.Enabled && Drawing.Hit(Middle) is { } hit ? ScreenFaults.PathOf(hit.Node) : "nothing")}");
    }
}
