/*
 * Tests scrolls, lists, pages, buttons, toggles, sliders and text fields by playing a user in
 * front of a simulated screen. A test makes a TestStage first, builds a small tree of nodes with
 * Place and Button, gives pointer or key input through the stage, and steps time so that it is
 * handled. It then compares positions, drawn texts or what listeners have noted. Node positions
 * count from the middle with y upwards, while the pointer's middle of the screen is (960, 540).
 * Input, Screen and App are static state, which the nodes of a test share.
 */
namespace SkilletStorm.Tests.Stage;

public class ControlTests
{
    static Node Place(string name, Node? parent = null, float width = 100, float height = 100) => new(name, parent) { ExtraSize = new(width, height) };

    /// <summary>
    /// The image gives the button a surface to hit: without it, taps go through to what lies below.
    /// </summary>
    static Button Button(string name, Node? parent = null)
    {
        var node = Place(name, parent);
        node.Add<Image>();
        return node.Add<Button>();
    }

    sealed class Presses : Component
    {
        public List<string> Heard { get; } = [];
        protected override void OnPointerDown(in Pointer p) => Heard.Add("down");
        protected override void OnPointerUp(in Pointer p) => Heard.Add("up");
        protected override void OnClick(in Pointer p) => Heard.Add("click");
    }

    sealed class Menu : Component
    {
        public List<object> Called { get; } = [];
        [FromTemplate] void OnPick(int which) => Called.Add(which);
        [FromTemplate] void OnSwitch(bool on) => Called.Add(on);
    }

    /// <summary>
    /// The content is 900 high in a window of 300, so it has 600 to move: Position.Y 1 puts it at
    /// -300 with its top in view, 0.5 at 0, and 0 at 300 with its end in view.
    /// </summary>
    [Fact]
    public void A_drag_in_a_list_is_no_tap()
    {
        using var stage = new TestStage();
        var scroll = Place("scroll", null, 300, 300).Add<Scroll>();
        var content = Place("content", scroll.Node, 300, 900);
        var button = Button("button", content);
        var presses = button.Node.Add<Presses>();
        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        stage.Step();
        scroll.Position = new(0, 0.5f);
        Assert.Equal(0, content.LocalPosition.Y, 0.01f);
        stage.Step();

        stage.Tap(button.Node);
        Assert.Equal(1, clicks);
        // Moving by 11 is enough to turn the press into a drag: the button hears down and up but
        // no click, and the content follows.
        stage.Drag(new(960, 540), new(960, 551), 1);
        Assert.Equal(1, clicks);
        Assert.InRange(content.LocalPosition.Y, 10.9f, 40);
        Assert.Equal(["down", "up", "click", "down", "up"], presses.Heard);

        // Pulled past its end it follows slowly and springs back.
        scroll.Position = Vector2.Zero;
        // The pointer goes up by 200 while the content is already at its end, 300. Following
        // fully, it would reach 500.
        stage.Host.MovePointer(new(960, 500));
        stage.Host.PressPointer(true);
        stage.Host.MovePointer(new(960, 700));
        stage.Step();
        Assert.InRange(content.LocalPosition.Y, 320, 460);
        stage.Host.PressPointer(false);
        stage.Advance(2);
        Assert.Equal(300, content.LocalPosition.Y, 0.01f);
        Assert.Equal(0, scroll.Position.Y, 0.001f);
    }

    /// <summary>
    /// Enabled governs what reaches the controls and not the state of the pointer, so Released
    /// still becomes true. The open press gets its up, and a tap made meanwhile leaves no trace.
    /// </summary>
    [Fact]
    public void Switching_input_off_ends_a_press_without_a_click()
    {
        using var stage = new TestStage();
        var node = Button("button").Node;
        var presses = node.Add<Presses>();
        stage.Step();
        stage.Host.MovePointer(TestStage.Middle(node));
        stage.Host.PressPointer(true);
        stage.Step();
        Assert.True(Input.Pressed);
        Input.Enabled = false;
        stage.Step();
        stage.Host.PressPointer(false);
        stage.Step();
        Assert.True(Input.Released);
        stage.Tap(node);
        Assert.Equal(["down", "up"], presses.Heard);
        Input.Enabled = true;
        stage.Tap(node);
        Assert.Equal(["down", "up", "down", "up", "click"], presses.Heard);
    }

    /// <summary>
    /// Both buttons lie in the same place with above drawn last, so one tap shows which of them
    /// takes it. The cases build on each other: canvas.TakesHits, for example, stays false from its
    /// case to the end.
    /// </summary>
    [Fact]
    public void What_stops_hits()
    {
        using var stage = new TestStage();
        var below = Button("below");
        var layer = Place("layer");
        var canvas = layer.Add<Canvas>();
        var group = layer.Add<Group>();
        var above = Button("above", layer);
        var (lower, upper) = (0, 0);
        below.Clicked.Add(() => lower++);
        above.Clicked.Add(() => upper++);
        stage.Step();

        void Expect(int toLower, int toUpper)
        {
            stage.Step();
            (lower, upper) = (0, 0);
            stage.Tap(above.Node);
            Assert.Equal((toLower, toUpper), (lower, upper));
        }
        Expect(0, 1);
        // A button that may not be used still covers what is below it. A disabled image covers
        // nothing, while one with an alpha of 0 is still hit.
        above.Interactable = false;
        Expect(0, 0);
        above.Interactable = true;
        above.Node.Get<Image>()!.Enabled = false;
        Expect(1, 0);
        above.Node.Get<Image>()!.Enabled = true;
        above.Node.Get<Image>()!.Alpha = 0;
        Expect(0, 1);
        group.TakesHits = false;
        Expect(1, 0);
        group.TakesHits = true;
        canvas.TakesHits = false;
        Expect(1, 0);
        // An effect's canvas follows the screen that it lies in; one that was made to be lifted out does not.
        above.Node.Get<Image>()!.Sort("UITop", 1);
        Expect(1, 0);
        // Its own canvas decides now, although that of the layer still takes no hits.
        above.Node.Get<Canvas>()!.TakesHits = true;
        Expect(0, 1);
        // What waits beside the screen cannot be tapped through the bars of a wide window.
        above.Node.AnchorOffset = new(1100, 0);
        // The button's middle is now at 960 + 1100 = 2060, beyond the screen's width of 1920.
        Expect(0, 0);
    }

    [Fact]
    public void Templates_name_the_operation_of_the_nearest_component()
    {
        using var stage = new TestStage();
        var outer = Place("outer").Add<Menu>();
        var menu = Place("menu", outer.Node).Add<Menu>();
        var button = Button("button", Place("holder", menu.Node));
        // The search for OnPick goes up from the button, past the holder, to the first Menu. The
        // argument in brackets becomes the parameter's int; a Call without brackets, like the
        // toggle's, passes the control's own value.
        button.Call = "OnPick(3)";
        var toggle = Place("toggle", menu.Node).Add<Toggle>();
        toggle.Call = "OnSwitch";
        toggle.On = true;
        button.Clicked.Add(() => menu.Called.Add("signal"));
        button.Click();
        // Listeners of Clicked run before the operation that Call names.
        Assert.Equal([true, "signal", 3], menu.Called);
        Assert.Empty(outer.Called);

        // A copy calls its own menu, and has none of the listeners that code added.
        var copy = menu.Node.Copy(null);
        copy.GetBelow<Button>()!.Click();
        Assert.Equal([3], copy.Get<Menu>()!.Called);
    }

    [Fact]
    public void Pages_settle_once_and_only_where_they_may()
    {
        using var stage = new TestStage();
        var pages = Place("pages", null, 1920, 1080).Add<PageView>();
        var slot = Place("slot", pages.Node);
        var settled = new List<int>();
        pages.Settled.Add(settled.Add);
        pages.Setup(5);
        // Five pages have the indexes 0 to 4, so 7 is out of range. Together with the next line it
        // leaves a single report, of 4.
        pages.Page = 7;
        pages.Page = 4;
        pages.Place(slot, 3);
        Assert.Equal([4], settled);
        Assert.Equal(-1920, slot.LocalPosition.X);
        pages.Next();
        stage.Advance(1);
        pages.Previous();
        // This second call comes while the pages still move and does not count: they settle on 3,
        // not on 2.
        pages.Previous();
        Assert.Equal([4], settled);
        stage.Advance(0.5); // it is not told long after the eye has seen it arrive
        Assert.Equal([4, 3], settled);
        Assert.Equal(0, slot.LocalPosition.X);
        pages.MayStop = page => page != 2;
        // A drag to the right leads to the page before, but 2 may not be stopped at, so the pages
        // return to 3 without reporting it again.
        stage.Drag(new(400, 500), new(1500, 500));
        stage.Advance(2);
        Assert.Equal(3, pages.Page);
        stage.Drag(new(1500, 500), new(400, 500));
        stage.Advance(2);
        Assert.Equal([4, 3, 4], settled);

        // The window is dragged to another shape: the next page begins at its edge.
        pages.Node.LowerAnchor = new(0);
        pages.Node.UpperAnchor = new(1);
        pages.Node.ExtraSize = default;
        pages.Place(slot, 3);
        // The screen stays 1080 units high, so a window of 2100 by 900 is 2100 * 1080 / 900 = 2520
        // units wide, and slot 3 must lie that far left of page 4.
        foreach (var (width, page) in new[] { (2100, 2520), (1600, 1920) })
        {
            Screen.Fit(width, 900);
            stage.Step();
            Assert.Equal(-page, slot.LocalPosition.X);
        }

        // A button beside them is pressed for the page that is on its way.
        var (button, pageAtClick) = (Button("play"), 0);
        button.Clicked.Add(() => pageAtClick = pages.Page);
        stage.Step();
        // Page names the goal as soon as the movement starts, so the listener reads 3 before the
        // pages arrive.
        pages.Previous();
        stage.Advance(0.1);
        stage.Tap(button.Node);
        Assert.Equal(3, pageAtClick);
    }

    /// <summary>
    /// The inactive children are patterns that NewRow takes by name. In a height of 300, row 0 uses
    /// 120 and rows 1 to 3 use 150, which leaves 30 for a part of row 4: five rows are shown.
    /// </summary>
    [Fact]
    public void A_list_has_rows_only_for_what_is_seen()
    {
        using var stage = new TestStage();
        var list = Place("list", null, 400, 300).Add<ListView>();
        Place("Row", list.Node, 380, 50).Active = false;
        Place("Tall", list.Node, 380, 120).Active = false;
        // Every tenth row is a tall one.
        list.Setup(1000, i =>
        {
            var row = list.NewRow(i % 10 == 0 ? "Tall" : "Row");
            row.GetOrAdd<Label>().Text = "row " + i;
            return row;
        });
        string[] Seen() => [.. stage.Drawn.Texts.OrderByDescending(t => t.At.Y).Select(t => t.Text)];
        stage.Step();
        Assert.Equal(["row 0", "row 1", "row 2", "row 3", "row 4"], Seen());
        Assert.All(stage.Drawn.Texts, text => Assert.Equal(1, text.Masks)); // the last one reaches below the list
        Assert.Equal(5, list.ShownCount);
        var scroll = list.Node.Get<Scroll>()!;
        Assert.Equal(1, scroll.Position.Y, 0.001f);

        list.GoTo(10);
        stage.Step();
        Assert.Equal(["row 10", "row 11", "row 12", "row 13", "row 14"], Seen());
        Assert.Null(list.Shown(9));
        // Row 10 is a tall one: its middle plus 60, half its height, is its upper edge, which must
        // meet that of the list at 300 / 2 = 150.
        Assert.Equal(150, list.Shown(10)!.LocalPosition.Y + list.Shown(10)!.Parent!.LocalPosition.Y + 60, 0.01f);

        list.GoTo(999);
        stage.Step();
        Assert.Equal("row 999", Seen()[^1]);
        Assert.Equal(0, scroll.Position.Y, 0.001f);
        Assert.InRange(list.Node.ChildCount + list.Node.Find("content")!.ChildCount, 3, 20);

        // Dragging back, what is on the screen stays under the finger, whatever sizes turn up.
        list.GoTo(45);
        stage.Step();
        // Each round pulls down by 40, or 0.4 in world units. The 480 in all pass the tall row 40
        // and push row 45 out below, after which there is nothing left to compare.
        for (var i = 0; i < 12; i++)
        {
            var seen = list.Shown(45)?.WorldPosition.Y;
            stage.Host.MovePointer(new(960, 640));
            stage.Host.PressPointer(true);
            stage.Step();
            stage.Host.MovePointer(new(960, 600));
            stage.Step();
            if (list.Shown(45) is { } still) Assert.Equal(seen!.Value - 0.4f, still.WorldPosition.Y, 0.01f);
            stage.Host.PressPointer(false);
            // Keeps the list from gliding on after the release, which would blur the distance
            // measured in the next round.
            scroll.Velocity = Vector2.Zero;
            stage.Step();
        }
        Assert.Contains("row 39", Seen());

        // An unchanged position, and one that ends with the list.
        var before = Seen();
        list.SetCount(1100);
        stage.Step();
        Assert.Equal(before, Seen());
        list.SetCount(3);
        stage.Step();
        Assert.Equal(["row 0", "row 1", "row 2"], Seen());
        list.SetCount(0);
        stage.Step();
        Assert.Empty(Seen());
    }

    [Fact]
    public void Typing_into_a_field()
    {
        using var stage = new TestStage();
        var field = Place("field", null, 400, 60).Add<TextInput>();
        var label = Place("text", field.Node, 380, 50).Add<Label>();
        var hint = Place("hint", field.Node);
        // Found by their names when the field is shown.
        field.Node.Active = false;
        field.Node.Active = true;
        field.Limit = 8;
        var ended = new List<string>();
        field.Ended.Add(ended.Add);
        stage.Step();
        stage.Host.Type("lost");
        stage.Tap(field.Node);
        // The tag is kept as plain letters. The backspace character neither deletes nor enters the
        // text.
        stage.Host.Type("<b>Pim\b");
        stage.Step();
        Assert.Equal("<b>Pim", label.Text);
        Assert.False(hint.Active);
        // Delete at the start takes the "<" and leaves five letters. The limit of 8 has room for
        // three more, so "123" goes in at the caret and the rest is dropped.
        stage.Host.PressKey(Key.Home, true);
        stage.Host.PressKey(Key.Delete, true);
        stage.Host.Type("123456789");
        stage.Step();
        Assert.Equal("123b>Pim", field.Text);
        field.SelectAll();
        stage.Host.Type("Bo");
        stage.Host.PressKey(Key.Enter, true);
        stage.Step();
        stage.Host.Type("late");
        stage.Step();
        Assert.Equal(["Bo"], ended);
        Assert.Equal("Bo", field.Text);
    }

    /// <summary>Windows reports AltGr as both keys: it writes letters such as "ą" and "€", and commands nothing.</summary>
    [Theory]
    [InlineData("x", Key.Control)]
    [InlineData("soupx", Key.Control, Key.Alt)]
    public void Control_and_A_select_a_text(string text, params Key[] held)
    {
        using var stage = new TestStage();
        var field = Place("field").Add<TextInput>();
        field.Text = "soup";
        field.Focus();
        foreach (var key in held.Append(Key.A)) stage.Host.PressKey(key, true);
        // The x shows what was selected: after Control and A it replaces the whole text, and with
        // Alt held as well it lands at the end, where Focus has left the caret.
        stage.Host.Type("x");
        stage.Step();
        Assert.Equal(text, field.Text);
    }

    /// <summary>A name, and whoever takes its signs away while it is typed.</summary>
    [Theory]
    [InlineData("very ", "very good soup")]
    [InlineData("v!e", "vegood soup")]
    public void Letters_land_at_the_caret_while_the_text_is_being_cleaned(string typed, string text)
    {
        using var stage = new TestStage();
        var field = Place("field").Add<TextInput>();
        // Sets Text while the field is still reporting a change. Once the sign in "v!e" is gone,
        // the caret must stand right behind the v, or the e would land inside "good soup".
        field.Changed.Add(now => field.Text = now.Replace("!", ""));
        field.Text = "good soup";
        field.Focus();
        stage.Press(Key.Home);
        foreach (var letter in typed) stage.Host.Type($"{letter}");
        stage.Step();
        Assert.Equal(text, field.Text);
    }

    /// <summary>
    /// Without Lines, a break or tab becomes one space and a break at the end is dropped; with
    /// Lines, "\r\n" becomes "\n". The limit applies after that: "one two" cut to 5 is "one t". If
    /// nothing is left to insert, the selected "old" stays.
    /// </summary>
    [Theory]
    [InlineData("line one\r\nline\ttwo\n", false, 0, "line one line two")]
    [InlineData("line one\r\nline\ttwo", true, 0, "line one\nline two")]
    [InlineData("one\ntwo\n", false, 5, "one t")]
    [InlineData("", false, 0, "old")]
    [InlineData("Ænne's Suppe: 90 °C 👩‍🍳❤️, 1️⃣ € für Юля", false, 0, "Ænne's Suppe: 90 °C , 1 € für Юля")]
    [InlineData("👩‍🍳❤️", false, 0, "old")]
    public void A_pasted_text_takes_the_form_of_its_field(string copied, bool hasLines, int limit, string text)
    {
        using var stage = new TestStage();
        stage.Drawn.Fonts = new(Path.Combine(Content.FindFolder(), "fonts"));
        var field = Place("field").Add<TextInput>();
        (field.Text, field.Lines, field.Limit, App.Clipboard) = ("old", hasLines, limit, copied);
        field.SelectAll();
        stage.Host.PressKey(Key.Control, true);
        stage.Press(Key.V);
        Assert.Equal(text, field.Text);
    }

    /// <summary>
    /// Fields are read from top to bottom and then from left to right, whatever the order in which
    /// they were made. The hidden one lies between left and right and the locked one between right
    /// and last, so both have to be passed over; elsewhere is outside the form's canvas.
    /// </summary>
    [Fact]
    public void Tab_and_Enter_lead_through_the_fields_of_a_form_as_they_are_read()
    {
        using var stage = new TestStage();
        var form = Place("form");
        form.Add<Canvas>();
        TextInput Field(string name, float x, float y)
        {
            var field = Place(name, form).Add<TextInput>();
            (field.Text, field.Node.AnchorOffset) = (name, new(x, y));
            return field;
        }
        var (last, right, left) = (Field("last", 0, -200), Field("right", 200, 0), Field("left", -200, 0));
        Field("hidden", 0, 0).Node.Active = false;
        Field("locked", 0, -100).Interactable = false;
        Place("elsewhere").Add<TextInput>();
        left.Focus();
        foreach (var (key, next) in new[] { (Key.Tab, right), (Key.Enter, last), (Key.Tab, left) })
        {
            stage.Press(key);
            Assert.True(next.IsFocused);
        }
        stage.Host.PressKey(Key.Shift, true);
        stage.Host.PressKey(Key.Tab, true);
        // Tab is pressed again without a release, as a held key repeats. Backwards from left the
        // way is last, right, left, last: with three fields in the ring, four presses end where
        // one does.
        for (var repeat = 0; repeat < 3; repeat++)
        {
            stage.Step();
            stage.Host.PressKey(Key.Tab, true);
        }
        // Replaces "last" instead of adding to it, because a field reached this way has its text
        // selected.
        stage.Host.Type("new");
        stage.Step();
        Assert.Equal(("left", "right", "new"), (left.Text, right.Text, last.Text));
    }

    [Fact]
    public void Enter_submits_once_and_stays_and_Escape_only_leaves_the_field()
    {
        using var stage = new TestStage();
        var field = Place("field").Add<TextInput>();
        var said = new List<string>();
        field.Submitted.Add(text =>
        {
            said.Add(text);
            field.Text = "";
        });
        field.Focus();
        foreach (var line in new[] { "one", "two" })
        {
            stage.Host.Type(line);
            stage.Host.PressKey(Key.Enter, true);
            stage.Step();
            // The listener has emptied the field, so a second submit would show as an empty text
            // in said.
            stage.Press(Key.Enter); // it was held down
        }
        Assert.Equal(["one", "two"], said);
        // The field uses up the first Escape and Input does not report it. The release at the end
        // of the round makes the second one a new press.
        foreach (var isForTheGame in new[] { false, true })
        {
            stage.Host.PressKey(Key.Escape, true);
            stage.Step();
            Assert.Equal((false, isForTheGame), (field.IsFocused, Input.KeyPressed(Key.Escape)));
            stage.Host.PressKey(Key.Escape, false);
        }
    }

    /// <summary>The wheel to the right and downwards shows what follows.</summary>
    [Theory]
    [InlineData(true, 1, 0, 120, 0)]
    [InlineData(true, 0, -1, 120, 0)]
    [InlineData(false, 1, 0, 0, 0)]
    [InlineData(false, 0, -1, 0, 120)]
    public void The_wheel_moves_a_list_the_way_it_lies(bool isAcross, int sideways, int up, float right, float down)
    {
        using var stage = new TestStage();
        var scroll = Place("scroll", null, 300, 300).Add<Scroll>();
        var content = Place("content", scroll.Node, 900, 900);
        (scroll.Horizontal, scroll.Vertical) = (isAcross, !isAcross);
        scroll.Position = new(0, 1);
        stage.Step();
        var start = content.LocalPosition;
        stage.Host.MovePointer(TestStage.Middle(scroll.Node));
        stage.Host.TurnWheel(up, sideways);
        stage.Step();
        // The content moves against the direction of reading: left to show what is on the right,
        // up to show what is below. A list that lies across takes both ways of turning, an upright
        // one ignores the sideways turn.
        Assert.Equal(new Vector3(-right, down, 0), content.LocalPosition - start);
    }

    [Fact]
    public void A_slider_follows_the_pointer()
    {
        using var stage = new TestStage();
        var slider = Place("slider", null, 200, 40).Add<Slider>();
        slider.Max = 10;
        slider.Whole = true;
        var values = new List<float>();
        slider.Changed.Add(values.Add);
        slider.SetQuietly(2.4f);
        stage.Step();
        // The slider reaches from 860 to 1060, so the start at 900 is worth 2. Of four moves of
        // 90, the first ends at 990, worth 6.5 and made the whole number 6; from 1080 on the value
        // is held at 10 and not reported again.
        stage.Drag(new(960 - 60, 540), new(960 + 300, 540), 4);
        slider.Interactable = false;
        stage.Tap(new Vector2(960, 540));
        Assert.Equal([6, 10], values);
        Assert.Equal(10, slider.Value);
    }
}
