/*
 * Checks components and helpers that mostly work over several frames, such as flights, labels,
 * presses, timers, layouts, pages and routines. Each test runs on a stage of its own, which is
 * made with the test object and closed by Dispose. A test builds the nodes, lets game time pass
 * with Step or Advance, and then reads their state. Where the order of callbacks matters, they
 * append to a text that is compared at the end.
 */
using Hearthkit;
using QX.Tools;
using Tools = Hearthkit.Utilities;

namespace SkilletStorm.Tests.Core;

public sealed class ComponentTests : IDisposable
{
    /// <summary>
    /// Adds nothing of its own; it only gives the routines a component to run on.
    /// </summary>
    sealed class Host : Component;

    readonly TestStage stage = new();
    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Four points in a row, 100 apart and 50 high. Each flight needs a new route, because the old
    /// one is gone after it.
    /// </summary>
    static Route MakeRoute()
    {
        var route = new Node("route").Add<Route>();
        for (var i = 0; i < 4; i++) route.controlPoints.Add(new Node($"{i}", route.Node) { LocalPosition = new(i * 100, 50, 0) });
        return route;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reward_that_goes_on_its_way_arrives_nowhere_and_the_route_goes_too(bool isHidden)
    {
        var (coin, route, heard) = (new Node("coin"), MakeRoute(), "");
        coin.Add<RouteFly>().StartFly([route], new(default, new(3, 2), null, null, REWARD_TYPE.COIN), 2, () => heard += "start ", () => heard += "end ", true);
        stage.Advance(0.2);
        // The flight has begun but not ended. Hiding and destroying the coin must both end it
        // without the "end" call and still remove the route.
        if (isHidden) coin.Active = false;
        else coin.Destroy();
        stage.Advance(1);
        Assert.Equal(("start ", false), (heard, route.IsAlive()));
    }

    [Fact]
    public void A_reward_flies_to_its_target_every_time_and_the_route_goes()
    {
        var coin = new Node("coin") { LocalScale = new(2) };
        var fly = coin.Add<RouteFly>();
        var heard = "";
        // The second flight uses the same component, so nothing of the first may be left over in
        // it.
        for (var flight = 0; flight < 2; flight++)
        {
            var route = MakeRoute();
            var setup = new RouteSetup(new(-1, -1), flight == 0 ? new(3, 2) : default, new(1, 0.1f, 0, Ease.Linear), null, REWARD_TYPE.COIN);
            fly.StartFly([route], setup, 2, () => heard += "start ", () => heard += "end ", true, 0.2f);
            stage.Advance(0.1);
            // The delay of 0.2 seconds is not over yet, so the coin is still where it was: at
            // zero, or at the end of the first flight.
            Assert.Equal(flight == 0 ? Vector2.Zero : new(3, 2), coin.WorldPosition.Flat());
            stage.Advance(0.75);
            // The second flight has no target, so it ends at the last point of the route: 300 and
            // 50 are 3 and 0.5 in world units.
            Assert.Equal(flight == 0 ? new(3, 2) : new(3, 0.5f), coin.WorldPosition.Flat());
            Assert.False(route.IsAlive());
        }
        Assert.Equal("start end start end ", heard);
        Assert.Equal(1, coin.LocalScale.X);
    }

    [Fact]
    public void What_flies_while_the_window_changes_lands_on_its_counter()
    {
        // The counter hangs on the upper right corner, so it moves when the window gets another
        // size.
        var counter = new Node("counter") { LowerAnchor = new(1), UpperAnchor = new(1), AnchorOffset = new(-80) };
        var before = counter.WorldPosition;
        Node[] coins = [new("straight"), new("curve"), new("route"), new("arc")];
        coins[0].MoveWorld(1, counter);
        coins[1].Follow(1, Curve.Through(Vector3.Zero, Vector3.UnitY, before), counter);
        coins[2].Add<RouteFly>().StartFly([MakeRoute()], new(default, before.Flat(), null, null, REWARD_TYPE.COIN) { Counter = counter }, 1, delay: 0.2f);
        new Node("effects").Add<EffectManager>().FollowArc(coins[3], default, before.Flat(), 9, 1, counter: counter);
        stage.Advance(0.5);
        // The new width differs from the present one in either case, and it changes while the
        // coins are still in the air.
        Screen.Fit(Screen.Width > 2000 ? 1200 : 2100, 900);
        stage.Advance(1);
        // The counter must really have moved, or the check below would also pass for coins that
        // fly to the old place.
        Assert.True(Vector3.Distance(before, counter.WorldPosition) > 1);
        Assert.All(coins, coin => Assert.True(coin.WorldPosition.IsNear(counter.WorldPosition)));
    }

    [Fact]
    public void A_number_label_goes_the_way_that_it_was_set_up_for()
    {
        var label = new Node("score").Add<Label>();
        var score = new ZoomText(label, 1);
        score.Setup(5, 1, 0, "<", "/1,400>");
        score.Zoom(1200);
        stage.ExpectsErrors = true;
        // The label was going up to 1200, so 3 lies the wrong way. The call reports an error and
        // leaves both the text and the goal alone.
        score.Zoom(3);
        Assert.Equal(("<1,200/1,400>", 1200), (label.Text, score.To));
    }

    [Fact]
    public void A_text_is_found_by_its_id_alone()
    {
        // The second entry has fewer texts than the first, and must still be found.
        new Node("texts").Add<TextMan>().data = [new("pan", ["Pan", "Pfanne"]), new("pot", ["Pot"])];
        Assert.Equal("Pot", TextMan.Get("pot"));
        Assert.Contains("not found ID: lid", Assert.ThrowsAny<Exception>(() => TextMan.Get("lid")).Message);
    }

    [Fact]
    public void What_is_copied_is_told()
    {
        var input = new Node("code").Add<TextInput>();
        input.Text = "SOUP";
        new Node("notices").Add<Toast>().ToAndroidClipBoard(input);
        Assert.Equal("SOUP", App.Clipboard);
        Assert.Equal("Copied to clipboard: SOUP", Scenes.Find("Toast")!.GetBelow<Label>()!.Text);
    }

    [Theory]
    [InlineData(1, "00=1")]
    [InlineData(3, "0000=3")]
    public void Presses_close_together_count_as_one_multiple_press(int presses, string expected)
    {
        var node = new Node("button");
        node.Add<Image>();
        var handler = node.Add<PointerDownHandler>();
        // The text begins with "0" and gets another for each press, so three presses give "0000"
        // before "=3" is added.
        var heard = "0";
        handler.AddAction(0, () => heard += "0");
        foreach (var count in new[] { 1, 2, 3 }) handler.AddAction(count, () => heard += $"={count}");
        // An action for a count of -1 must not be called by any number of presses.
        handler.AddAction(-1, () => heard += "never");
        stage.Step();
        for (var i = 0; i < presses; i++)
        {
            stage.Tap(node);
            stage.Advance(0.08);
        }
        // 0.08 seconds after the last press another one could still follow, so no count may have
        // been told yet. The 0.2 seconds after this settle it.
        Assert.DoesNotContain("=", heard);
        stage.Advance(0.2);
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void Timers_are_called_in_the_order_in_which_they_are_due()
    {
        var heard = "";
        // They are started as 3, 1, 2 but are due after 0.1, 0.2 and 0.3 seconds, so the order of
        // starting must not show.
        foreach (var n in new[] { 3, 1, 2 }) Timer.Start(n / 10f, () => heard += n);
        var stopped = Timer.Start(0.15f, () => heard += "stopped");
        var loop = Timer.Start(0, () => heard += "*", true);
        stopped.Stop();
        // The inner call waits for one more frame, so "later" comes after the "*" of the first
        // step but before the timer that is due after 0.1 seconds.
        Timer.StartNextFrame(() => Timer.StartNextFrame(() => heard += "later"));
        stage.Step();
        loop.Stop();
        stage.Advance(0.5);
        Assert.Equal("*later123", heard);
        Assert.False(stopped.IsActive || loop.IsActive);
    }

    [Fact]
    public void Layout_records_keep_what_they_do_not_say()
    {
        var node = new Node("part", new Node("turned") { LocalAngle = 30 }) { LocalPosition = new(7, 8, 0) };
        new RectTransformData { localPosition = { y = 150 }, size = { x = 40 } }.ApplyToGoIfHasValue(node);
        // Only y and the width were given: x keeps its 7 and the height its 100.
        Assert.Equal((new Vector3(7, 150, 0), new Vector2(40, 100)), (node.LocalPosition, node.ExtraSize));
        new RectTransformData { rotation = { z = 90 }, scale = { x = 1, y = 1 }, localPosition = { x = 5 }, anchorMax = { x = 1 } }.ApplyToGo(node);
        // The parent is turned by 30 degrees, yet the world angle is 90 and not 120: the rotation
        // of a record is meant in the world.
        Assert.Equal((90, 5), (MathF.Round(node.WorldAngle), node.LocalPosition.X));
        Assert.Equal(new Color(1, 128 / 255f, 0), new ColorAsString { code = "#FF8000" }.Value());
    }

    [Theory]
    [InlineData(Corner.TopLeft, "100,200,300 100,200,300 200")]
    [InlineData(Corner.TopRight, "300,200,100 300,200,100 200")]
    public void The_last_row_of_a_grid_is_aligned_on_its_own(Corner start, string columns)
    {
        // Three columns fill the width of 300, so seven cells leave a single one in the last row.
        // It has to stand in the middle, whichever corner the rows start from.
        var grid = new Node("grid") { ExtraSize = new(300, 300), Pivot = Vector2.Zero, AnchorOffset = Vector2.Zero }.Add<GridLayoutGroupExt>();
        (grid.Limit, grid.LimitCount, grid.Align, grid.Start) = (GridLimit.Columns, 3, Align.Top, start);
        for (var i = 0; i < 7; i++) _ = new Node($"{i}", grid.Node);
        Layout.Rebuild(grid.Node);
        // The cells have their centres at 50, 150 and 250. Adding 50 only makes the numbers round.
        var at = Enumerable.Range(0, 7).Select(i => $"{grid.Node.Child(i).LocalPosition.X + 50}").Chunk(3).Select(row => string.Join(',', row));
        Assert.Equal(columns, string.Join(' ', at));
    }

    [Fact]
    public void Pages_glide_to_whole_ones_and_a_quick_swipe_turns_one()
    {
        var node = new Node("pager") { ExtraSize = new(600, 300) };
        node.Add<Image>();
        var content = new Node("content", node);
        for (var i = 0; i < 3; i++) _ = new Node($"{i}", content);
        var scroll = node.Add<Scroll>();
        (scroll.Content, scroll.Horizontal, scroll.Vertical) = (content, true, false);
        var pager = node.Add<ScrollSnapLevelRect>();
        stage.Step();
        // Three pages of 600 make a content 1800 wide. An offset of 600 brings the first page,
        // which lies at -600, into the middle.
        Assert.Equal((1800, 600), (content.ExtraSize.X, content.AnchorOffset.X));
        Assert.Equal([-600, 0, 600], [content.Child(0).AnchorOffset.X, content.Child(1).AnchorOffset.X, content.Child(2).AnchorOffset.X]);
        // 200 of 600 is less than half a page, so it is the speed of the swipe that turns it.
        stage.Drag(new(1000, 540), new(800, 540));
        stage.Advance(2);
        Assert.Equal((1, 0), (pager._currentPage, content.AnchorOffset.X));
        // There is no page 7, so the pager stops at the last one, whose index is 2.
        pager.LerpToPage(7);
        stage.Advance(2);
        Assert.Equal((2, -600), (pager._currentPage, content.AnchorOffset.X));
    }

    [Fact]
    public void Routines_move_swing_and_type()
    {
        var host = new Node("host").Add<Host>();
        var key = new Node("key");
        var typed = new List<string>();
        var done = 0;
        host.Run(Tools.ArcWorldMove_CRT(key, new(1, 5, 0), new(2, 0, 0), 2, () => done++));
        host.Run(Tools.WriteText_CRT("soup", 0.1f, typed.Add));
        host.Run(Tools.RotateNewsEffect_CRT(key, 30, 5, 10, () => done++));
        stage.Advance(0.25);
        // The way bends towards the middle point without touching it: the height stays between 2
        // and 3, although the point lies at 5.
        Assert.InRange(key.WorldPosition.Y, 2, 3);
        stage.Advance(1);
        // The move and the swing each report their end once, and the swing leaves the node at
        // angle 0.
        Assert.Equal((new Vector3(2, 0, 0), 0, 2), (key.WorldPosition, key.WorldAngle, done));
        Assert.Equal(["s", "so", "sou", "soup"], typed);
        // MoveNext is needed because the body of an iterator method, with its checks, does not run
        // before the first one.
        Assert.Throws<ArgumentException>(() => Tools.RotateNewsEffect_CRT(key, 30, 5, 20).MoveNext());
    }

    [Fact]
    public void The_frame_rate_is_shown_once_and_in_every_scene()
    {
        Tools.CreateFPSShower();
        stage.Advance(1);
        // The second call, like the change of scene, must neither add another display nor remove
        // the first.
        Tools.CreateFPSShower();
        Scenes.Load("next");
        stage.Advance(1);
        Assert.Equal("60 FPS", Assert.Single(stage.Drawn.Texts).Text);
        Assert.Equal("FPS Shower", Assert.Single(Tools.GetDontDestroyOnLoadObjects()).Name);
    }

    [Fact]
    public void The_network_check_tells_what_the_last_answer_was()
    {
        var asked = 0;
        // The first request succeeds and later ones get "not found". The day in the header is the
        // number of the request, so the test can tell whose date was kept.
        stage.Web = _ => new(++asked == 1 ? System.Net.HttpStatusCode.OK : System.Net.HttpStatusCode.NotFound)
            { Headers = { Date = new(2031, 2, asked, 0, 0, 0, TimeSpan.Zero) } };
        new Node("net").Add<NetMan>().host = "http://localhost/";
        // Before the first answer there is nothing to tell, and asking throws.
        Assert.ThrowsAny<Exception>(() => NetMan.IsOnlinee);
        stage.Advance(0.5);
        Assert.True(NetMan.IsOnlinee);
        stage.Advance(1);
        // The second answer makes the network count as offline, but the date is still that of the
        // first.
        Assert.Equal((true, 2, new DateTime(2031, 2, 1)), (NetMan.IsOfflinee, asked, NetMan.Datee.ToUniversalTime()));
        Assert.Equal("Internet Not Available!", Assert.Single(stage.Drawn.Texts).Text);
    }
}
