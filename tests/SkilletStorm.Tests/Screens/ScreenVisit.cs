namespace SkilletStorm.Tests;

/// <summary>One preview, opened in a new game with a server of its own. It notes what goes wrong and carries on.</summary>
sealed partial class ScreenVisit : IDisposable
{
    public static readonly string[] Languages = ["English", "German"];

    /// <summary>The longest frame that the game's time follows.</summary>
    const double Frame = 0.1;
    static readonly Desktop.Fonts fonts = new(Path.Combine(Content.FindFolder(), "fonts"));
    static Vector2 Middle => new(Screen.Width / 2, Screen.Height / 2);
    static readonly Vector2[] spots = [new(0.5f), new(0.25f), new(0.75f), new(0.25f, 0.75f), new(0.75f, 0.25f), new(0.5f, 0.25f), new(0.16f, 0.5f)];

    readonly ServerStage stage = new("none") { ExpectsErrors = true };
    readonly ISet<string> faults;
    readonly UIPopWindows? popup;
    /// <summary>What lay over the scene when the preview stood.</summary>
    readonly List<Node> layers;
    string doing = "opening";

    public ScreenVisit(string preview, string language, ISet<string> faults)
    {
        this.faults = faults;
        stage.Drawn.Fonts = fonts;
        Chance.Seed(1);
        Texts.Language = language;
        I18nExtension.NoTerm = given => { if (ScreenFaults.IsUnknownTerm(given)) faults.Add($"there is no term \"{given}\""); };
        StageLog.Guard(() => ScreenPreview.Show(preview), null);
        var root = ScreenFiles.RootOf(preview);
        if (root == null) Wait(2);
        else if (!Wait(20, () => Shown(root) != null)) faults.Add($"{root} does not appear");
        else if (Shown(root)!.Get<UIPopWindows>() is { btnClose: { } cross } window)
        {
            // It may first say why it comes.
            Wait(8, () => !IsShown(window.Node) || IsShown(cross.Node));
            if (!IsShown(window.Node)) faults.Add($"{root} goes before it can be closed");
        }
        Look(1);
        Look(2);
        FollowLesson();
        popup = Popups.LastOrDefault();
        layers = [.. Layers];
    }

    /// <summary>From the back to the front.</summary>
    static IEnumerable<UIPopWindows> Popups => All<UIPopWindows>().OrderBy(each => each.orderInLayer);

    /// <summary>Presses what has not been pressed yet. True when that led somewhere else, so that the rest needs another visit.</summary>
    public bool PressButtons(HashSet<string> pressed)
    {
        var scene = Scenes.Active;
        // What only closes comes last, which saves a visit.
        for (MeetInputs(); Buttons(popup).OrderBy(Closes).FirstOrDefault(button => !pressed.Contains(KindOf(button))) is { } button; MeetInputs())
        {
            var before = Buttons(popup).Select(KindOf).ToList();
            pressed.Add(KindOf(button));
            Press(button);
            if (Popups.LastOrDefault() is { } above && above != popup && Buttons(above).FirstOrDefault(Closes) is { } close) Press(close);
            var rest = before.Except(pressed).ToList();
            if (popup != null && !IsShown(popup.Node) || Scenes.Active != scene || rest.Except(Buttons(popup).Select(KindOf)).Any()) return rest.Count > 0;
        }
        return false;
    }

    void Begin(Component control) => doing = $"after {ScreenFaults.PathOf(control.Node)}";

    void Press(Button button)
    {
        Begin(button);
        if (SpotOn(button) is { } spot) stage.Tap(spot);
        else StageLog.Guard(button.Click, button);
        Look(1.2);
    }

    /// <summary>Nothing else can be pressed until the hand has had its way.</summary>
    void FollowLesson()
    {
        for (var steps = 0; steps < 8 && UIFocusHelper.IsActiveFocus(); steps++)
        {
            stage.Tap(Scenes.First<FocusActionHandle>() is { } hole ? TestStage.Middle(hole.Node) : Middle);
            Look(2);
        }
    }

    /// <summary>Those under the pointer, and those that a list would bring there.</summary>
    static IEnumerable<Button> Buttons(UIPopWindows? screen) => All<Button>().Where(button =>
        button is { Interactable: true, Enabled: true } && Input.Enabled
        && (SpotOn(button) != null || screen != null && button.Node.GetAbove<UIPopWindows>() == screen && IsScrolledAway(button.Node)));

    static bool IsScrolledAway(Node node) => node.GetAbove<Scroll>() is { } list && !list.Node.Covers(TestStage.Middle(node))
        && Drawing.Hit(TestStage.Middle(list.Node))?.Node.GetAbove<Scroll>() == list;

    static Vector2? SpotOn<T>(T control) where T : Component
    {
        var place = control.Node.ToScreen(control.Node.Area);
        foreach (var share in spots)
        {
            var spot = Vector2.Lerp(place.LowerLeft, place.UpperRight, share);
            if (Drawing.Hit(spot)?.Node.GetAbove<T>() == control) return spot;
        }
        return null;
    }

    static bool Closes(Button button) => button.Node.GetAbove<UIPopWindows>() is { } owner && (button == owner.btnClose || button == owner.btnOutSide);

    /// <summary>The rows of a list have the same buttons: one of each is enough.</summary>
    static string KindOf(Button button) =>
        ScreenFaults.IsClipped(button.Node) ? string.Concat(ScreenFaults.PathOf(button.Node).Where(letter => !char.IsDigit(letter))) : ScreenFaults.PathOf(button.Node);

    /// <summary>What is wrong only while it flies in or out is no fault.</summary>
    void Look(double seconds)
    {
        Wait(seconds);
        var seen = ScreenFaults.Find().Except(faults).ToList();
        if (seen.Count == 0) return;
        Wait(0.5);
        faults.UnionWith(ScreenFaults.Find().Intersect(seen));
    }

    bool Wait(double seconds, Func<bool>? isOver = null)
    {
        for (var frames = Math.Round(seconds / Frame); frames > 0 && isOver?.Invoke() != true; frames--) stage.Step(Frame);
        faults.UnionWith(stage.Errors.Select(error => $"{doing}: {error.Text}"));
        stage.Errors.Clear();
        return isOver?.Invoke() == true;
    }

    static Node? Shown(string root) => Scenes.Find(root + "(Clone)") ?? Scenes.Find(root);

    static bool IsShown(Node node) => node.IsAlive() && node.ActiveInScene;

    static List<T> All<T>() where T : class
    {
        List<T> found = [];
        Scenes.All(found);
        return found;
    }

    public void Dispose() => stage.Dispose();
}
