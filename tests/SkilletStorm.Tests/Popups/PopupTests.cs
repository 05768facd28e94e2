/*
 * Opens message boxes, tips and a countdown and checks which callbacks run, what is drawn and what
 * stays open. Open shows a box and lets half a second pass so that it stands, and Calls makes
 * callbacks that write their name into calls. Boxes share one template and are told apart by a
 * suffix: the same suffix reaches the same box while it is open. Open also logs "shown" and
 * "closed" with the suffix, so several tests clear calls before the step they examine.
 */
namespace SkilletStorm.Tests.Popups;

/// <summary>Popups of the game's own templates, tapped as a player taps.</summary>
public sealed class PopupTests : IDisposable
{
    const string Box = "Prefabs/UI/Map/UIMsgBox";
    readonly TestStage stage = new(content: Content.FindFolder(), game: typeof(PopupManager).Assembly);
    readonly List<string> calls = [];

    public PopupTests()
    {
        new Node("DataManager").Add<DataManager>();
        new Node("AssetBundleLoader").Add<AssetBundleLoader>();
        new Node("PopupManager").Add<PopupManager>();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Read at each use instead of kept in a static field, which would outlive the stage of a
    /// single test.
    /// </summary>
    static PopupManager Manager => PopupManager.Instance;
    static MsgBoxController? Shown(string suffix = "") => Manager.GetActivePopup<MsgBoxController>(Box + suffix);
    Action Calls(string name) => () => calls.Add(name);

    /// <summary>
    /// Missing texts are filled into the caller's own data object. The result is null, in spite of
    /// its type, if the box is not open after the half second.
    /// </summary>
    MsgBoxController Open(MessageBoxData data, string suffix = "")
    {
        data.message ??= "unexpected_error_msg";
        data.yesText ??= "OK";
        UIUtils.ShowMsgBox(data, suffix, Calls("shown" + suffix), Calls("closed" + suffix));
        stage.Advance(0.5);
        return Shown(suffix)!;
    }

    /// <summary>Two taps before the screen is drawn again.</summary>
    void TapTwice(Button button)
    {
        // No frame runs between the clicks, so the second meets a box that has not yet gone from
        // the scene.
        button.Click();
        button.Click();
        stage.Advance(0.5);
    }

    /// <summary>
    /// The order is part of the rule: yes and no run before the box reports that it closed, outside
    /// runs after it, and onDestroy comes last.
    /// </summary>
    [Theory]
    [InlineData("yes", "yes,closed")]
    [InlineData("no", "no,closed")]
    [InlineData("close", "closed")]
    [InlineData("outside", "closed,outside")]
    public void A_box_closes_once_however_often_it_is_tapped(string where, string expected)
    {
        var box = Open(new()
        {
            noText = "btn_no", title = "title_server_error",
            chooseYes = Calls("yes"), chooseNo = Calls("no"), chooseOutside = Calls("outside"), onDestroy = Calls("gone"),
        });
        calls.Clear();
        TapTwice(where switch { "yes" => box.btnYes, "no" => box.btnNo, "close" => box.btnClose!, _ => box.btnOutSide! });
        Assert.Equal(expected + ",gone", string.Join(',', calls));
        Assert.True(Manager.IsNoActivePopup());
        Assert.False(box.IsAlive());
    }

    [Fact]
    public void Real_taps_reach_the_buttons_and_those_beside_the_box_wait_until_it_stands()
    {
        UIUtils.ShowMsgBox(new() { message = "quit_confirm_msg", yesText = "btn_yes", chooseYes = Calls("yes") });
        stage.Step();
        // After one frame the box is not ready, so a tap beside it must not close it. The same tap
        // closes the later box, which has stood for half a second.
        stage.Tap(new Vector2(60, 60));
        Assert.NotNull(Shown());
        stage.Advance(0.4);
        stage.Tap(Shown()!.btnYes.Node);
        Assert.Equal(["yes"], calls);
        Open(new());
        stage.Tap(new Vector2(60, 60));
        Assert.True(Manager.IsNoActivePopup());
    }

    [Theory]
    [InlineData("box", "box")]
    [InlineData("box", "lesson")]
    [InlineData("lesson", "lesson")]
    [InlineData("lesson", "box")]
    public void It_stays_dark_between_two_dark_screens(string first, string second)
    {
        Show(first, "1");
        stage.Advance(1);
        // Light multiplies what each quad of at least 90% of the screen's width lets through. One
        // veil of alpha 0.7 leaves 0.3 and two leave 0.09, so both a doubled and a missing veil
        // leave the band of 0.12 checked below.
        var dark = Light();
        Assert.InRange(dark, 0.2f, 0.45f);
        // A lesson goes after what it leads to has come, as its action may fail.
        if (second == "box") Show(second, "2");
        if (first == "box") Shown("1")!.btnYes.Click();
        else UIFocusHelper.Instance.HideForcus();
        if (second == "lesson") Show(second, "2");
        // Looks at every frame, because a flash of light or darkness may last for just one.
        for (var frame = 0; frame < 40; frame++)
        {
            stage.Step();
            Assert.InRange(Light(), dark - 0.12f, dark + 0.12f);
        }

        void Show(string kind, string suffix)
        {
            if (kind == "box") UIUtils.ShowMsgBox(new() { message = "unexpected_error_msg", yesText = "OK" }, suffix);
            else UIFocusHelper.Instance.SetFocusOne(UIFocusType.Circle1, false, UIFocusHandAnim.NONE, null, null, null, null, default, new(50), fadeBgAnim: true);
        }

        // What is left of it behind all that covers the screen.
        float Light() => stage.Drawn.Quads.Where(quad => quad.Place.UpperRight.X - quad.Place.LowerLeft.X >= Screen.Width * 0.9f)
            .Aggregate(1f, (light, quad) => light * (1 - quad.Color.A));
    }

    [Fact]
    public void A_closed_box_is_over_at_once_and_fades_for_a_moment()
    {
        Open(new()).btnYes.Click();
        Assert.True(Manager.IsNoActivePopup());
        // The manager has already let go of the box, but its text is still more than half opaque
        // in this frame; 0.3 seconds later it is no longer drawn or kept under the canvas.
        stage.Step();
        Assert.Contains(stage.Drawn.Texts, text => text is { Text: "OK", Color.A: > 0.5f });
        stage.Advance(0.3);
        Assert.Empty(stage.Drawn.Texts);
        Assert.Equal(0, Manager.uiCanvas!.Node.ChildCount);
    }

    [Fact]
    public void An_open_box_is_filled_anew_and_forgets_its_first_caller()
    {
        Open(new() { chooseYes = Calls("first"), hideOutSideBtn = true, chooseClose = Calls("first close") });
        var box = Open(new() { chooseYes = Calls("second") });
        calls.Clear();
        box.btnYes.Click();
        // Both calls to Open pass a callback that logs "closed", so its single entry shows that
        // the first caller's was dropped too.
        Assert.Equal(["second", "closed"], calls);
    }

    /// <summary>Else Enter, pressed to be rid of the box, would ask for it once more.</summary>
    [Fact]
    public void Nobody_types_below_a_box()
    {
        var field = new Node("field").Add<TextInput>();
        field.Submitted.Add(_ =>
        {
            calls.Add("asked");
            UIUtils.ShowMsgBox(new() { yesText = "OK" });
        });
        field.Focus();
        // The first Enter opens the box. The second must not reach the field, although nothing in
        // the test takes the focus away.
        stage.Press(Key.Enter);
        stage.Press(Key.Enter);
        Assert.Equal(["asked"], calls);
    }

    [Fact]
    public void A_box_that_an_answer_opens_stays()
    {
        // The answer opens a box with the same key while the first is closing. The new one must
        // neither be closed along with it nor inherit its locked button.
        Open(new() { lockButtonAfterClick = true, chooseYes = () => UIUtils.ShowMsgBox(new() { yesText = "OK", chooseYes = Calls("second") }) }).btnYes.Click();
        stage.Advance(0.5);
        Shown()!.btnYes.Click();
        Assert.Contains("second", calls);
    }

    [Fact]
    public void Escape_asks_once_while_its_box_is_open_and_again_after_it()
    {
        Data.GameStage.AddMapManagers();
        int OrderAfterEscape()
        {
            stage.Host.PressKey(Key.Escape, true);
            stage.Host.PressKey(Key.Escape, false);
            stage.Advance(0.5);
            return Shown("quit_ui")!.orderInLayer;
        }
        var first = OrderAfterEscape();
        // An equal order shows that the second Escape neither opened the box again nor raised it.
        // After an answer, or after clearing, it opens anew with a higher order.
        Assert.Equal(first, OrderAfterEscape());
        Shown("quit_ui")!.btnYes.Click();
        var second = OrderAfterEscape();
        Assert.True(second > first);
        PopupManager.Instance.ClearAllPopWindows();
        Assert.True(OrderAfterEscape() > second);
    }

    [Fact]
    public void Only_the_upper_popup_shows_its_title()
    {
        Open(new() { title = "lower" }, "a");
        var upper = Open(new() { title = "upper" }, "b");
        // The lower box is still open, but its title is not drawn at all; once the upper one has
        // gone, it returns fully opaque.
        Assert.DoesNotContain(stage.Drawn.Texts, drawn => drawn.Text == "lower");
        upper.btnYes.Click();
        stage.Advance(0.5);
        Assert.Contains(stage.Drawn.Texts, drawn => drawn is { Text: "lower", Color.A: 1 });
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(900, 480)]
    [InlineData(-900, -480)]
    public void A_tip_stays_on_the_screen_and_off_its_button(float x, float y)
    {
        var button = new Node("button") { AnchorOffset = new(x, y) };
        button.Add<Button>();
        TipText.Create(button, TipDirection.Up, "no_network_connection_msg2");
        stage.Advance(0.9);
        var plate = button.GetBelow<Image>()!.Node;
        var place = plate.ToScreen(plate.Area);
        // Two opposite corners inside the screen mean that the whole plate is.
        Assert.True(Screen.Area.Contains(place.LowerLeft) && Screen.Area.Contains(place.UpperRight));
        // The centres lie further apart than half of both heights together, so plate and button do
        // not overlap. The distance counts upwards and downwards, since a button near the top edge
        // leaves no room above.
        Assert.True(Math.Abs(place.Center.Y - TestStage.Middle(button).Y) > (plate.Size.Y + button.Size.Y) / 2);
    }

    [Fact]
    public void A_tip_is_said_once_at_a_time()
    {
        var button = new Node("button");
        // All four are asked for within one frame, the last two with the same term; one tip may
        // remain.
        foreach (var term in new[] { "btn_yes", "btn_no", "btn_yes", "btn_yes" }) TipText.Create(button, TipDirection.Up, term);
        stage.Step();
        List<TipText> tips = [];
        button.AllBelow(tips);
        Assert.Equal(["Yes"], tips.Select(tip => tip.txtMsg.Text));
    }

    /// <summary>It may unlock a button.</summary>
    [Fact]
    public void The_end_of_a_tip_is_told_in_time_also_when_another_has_taken_its_place()
    {
        var (button, neighbour) = (new Node("button"), new Node("neighbour"));
        TipText.Create(button, TipDirection.Up, "btn_yes", onEnd: Calls("first"));
        stage.Advance(0.5);
        TipText.Create(neighbour, TipDirection.Up, "no_network_connection_msg2", onEnd: Calls("second"));
        // The first tip is now 1.05 seconds old and over, the second just 0.55. Another half
        // second brings the second to its end at 1.05 as well.
        stage.Advance(0.55);
        Assert.Equal(["first"], calls);
        Assert.Equal([I18nExtension.GetTextI18n("no_network_connection_msg2")], stage.Drawn.Texts.Select(drawn => drawn.Text));
        stage.Advance(0.5);
        Assert.Equal(["first", "second"], calls);
        stage.Press(Key.A);
        stage.Advance(0.5);
        Assert.Equal((0, 0), (button.ChildCount, neighbour.ChildCount));
    }

    [Fact]
    public void The_last_opened_popup_is_on_top_and_one_of_the_top_layer_above_all()
    {
        var above = Open(new() { uiTopLayer = true }, "top");
        var first = Open(new(), "a");
        var second = Open(new(), "b");
        Assert.True(second.uiCanvas!.Order > first.uiCanvas!.Order);
        // Opening a box that is already open raises it above the one opened after it.
        Open(new(), "a");
        Assert.True(second.uiCanvas.Order < first.uiCanvas.Order);
        stage.Tap(new Vector2(60, 60)); // falls on the topmost veil
        // The box with uiTopLayer was opened first and still takes the tap, which closes that one
        // and leaves the others.
        Assert.False(above.IsAlive());
        Assert.True(first.IsAlive() && second.IsAlive());
    }

    [Fact]
    public void A_box_that_stays_runs_yes_at_each_tap_unless_it_is_locked()
    {
        var free = Open(new() { dontClosePopup = true, chooseYes = Calls("free") }, "free");
        var locked = Open(new() { dontClosePopup = true, lockButtonAfterClick = true, chooseYes = Calls("locked") }, "locked");
        calls.Clear();
        TapTwice(free.btnYes);
        TapTwice(locked.btnYes);
        // Clicks on the free box run yes twice even without a frame in between;
        // lockButtonAfterClick lets the first through and drops the second.
        Assert.Equal(["free", "free", "locked"], calls);
        Assert.True(free.Node.Active && locked.Node.Active);
    }

    [Fact]
    public void A_popup_destroyed_by_others_opens_anew()
    {
        var first = Open(new());
        // Destroyed without the manager's knowledge, so the next opening must notice the dead box
        // and build another under the same key.
        first.Node.Destroy();
        var second = Open(new());
        Assert.NotSame(first, second);
        Assert.True(second.Node.ActiveInScene);
    }

    [Fact]
    public void Clearing_leaves_what_persists()
    {
        var kept = Open(new(), "kept");
        kept.IsPersistent = true;
        var other = Open(new(), "other");
        Manager.ClearAllPopWindows();
        // The cleared box is checked a frame later, when its destruction has been carried out.
        stage.Step();
        Assert.True(kept.IsAlive() && Manager.IsActivePopup(Box + "kept"));
        Assert.False(other.IsAlive());
    }

    [Fact]
    public void A_countdown_closes_itself_and_tells_once()
    {
        Manager.OpenPopupWindows("Prefabs/UI/Map/UICountdownTime", popup =>
            ((UICoundownTime)popup!).Init("no_ads_available", "time_left_to_watch_ads", Clock.Local.AddSeconds(3), Calls("over")));
        stage.Advance(1.5);
        // 1.5 of the 3 seconds are left, and the text shows whole seconds rounded down.
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "00:00:01");
        stage.Advance(3);
        // 4.5 seconds have passed, well beyond the end, and the callback must not have run again
        // in the frames since.
        Assert.Equal(["over"], calls);
        Assert.True(Manager.IsNoActivePopup());
    }
}
