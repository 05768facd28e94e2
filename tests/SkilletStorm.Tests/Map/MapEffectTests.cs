/*
 * Checks the small helpers that move and label things on the map: times as text, curves, panels
 * that slide out, entries that pop in, and figures that travel. The moving ones are hung on bare
 * nodes in a TestStage, whose clock is advanced by hand, so positions can be compared at exact
 * moments. No save, table or scene is loaded.
 */
using MapSupporter;

namespace SkilletStorm.Tests.Map;

public sealed class MapEffectTests
{
    /// <summary>
    /// 90061 seconds are 1 day, 1 hour, 1 minute and 1 second, and the two smaller units are
    /// dropped. Below an hour the two writings differ: 61 seconds are 01m:01 in plain form and
    /// 01:01 for the hearts.
    /// </summary>
    [Theory]
    [InlineData(0, "00m00s", "00m00s")]
    [InlineData(59, "59s", "00:59")]
    [InlineData(61, "01m:01", "01:01")]
    [InlineData(3660, "01h:01", "01h:01")]
    [InlineData(90061, "01d:01h", "01d:01h")]
    public void Times_are_written_short(int seconds, string plain, string heart) =>
        Assert.Equal((plain, heart), (CountDownTimeUtil.GetTimeString(seconds), CountDownTimeUtil.GetTimerHeart(seconds)));

    [Fact]
    public void Two_curves_share_the_points_of_a_path()
    {
        var path = new BezierPath();
        // Seven points make two cubic curves, 0 to 3 and 3 to 6, with point 3 in common. The
        // points are evenly spaced, so x is 3t on the first: 1.5 halfway, at index 26, and 3 at
        // its end, at index 51.
        path.CreateCurve([.. Enumerable.Range(0, 7).Select(x => new Vector3(x, 0, 0))]);
        Assert.Equal((101, 1.5f, 3f), (path.pathPoints.Count, path.pathPoints[26].X, path.pathPoints[51].X));
    }

    [Fact]
    public void What_is_hidden_twice_comes_back_to_its_place()
    {
        using var stage = new TestStage();
        var mover = new Node("Sign").Add<GoHide>();
        (mover.theTags, mover.defaultNavigation) = ("top_bar", GoHide.Navigation.Left);
        // The second hiding must not add to the first, which would give -4, nor take the hidden
        // place for the home place, which would spoil the return to 0.
        foreach (var (hides, x) in new[] { (true, -2f), (true, -2f), (false, 0f) })
        {
            GoHide.GoAll("top", hides);
            stage.Advance(1);
            Assert.Equal(x, mover.Node.WorldPosition.X, 3);
        }
    }

    [Fact]
    public void Entries_pop_in_from_the_last()
    {
        using var stage = new TestStage();
        // Inactive until the effector has its sample and background. The tuple assigns from left
        // to right, so the grid wakes last.
        var grid = new Node("Grid") { Active = false };
        var (first, last) = (new Node("Item", grid).Add<Group>().Node, new Node("CommingSoon", grid).Add<Group>().Node);
        var effector = grid.Add<NavigationEffector>();
        (effector.itemSample, effector.background, grid.Active) = (first, new Node("Glow", grid), true);
        effector.RunShowItemsEffect();
        // At this moment the last entry is full size while the first is still growing.
        stage.Advance(0.35);
        Assert.True(last.LocalScale.X == 1 && first.LocalScale.X is > 0 and < 1);
    }

    /// <summary>On a wide screen it would appear in the open sky.</summary>
    [Theory]
    [InlineData(16, 1020)]
    [InlineData(21, 1320)]
    public void A_gull_comes_from_out_of_sight_and_is_as_quick_on_every_screen(int width, float start)
    {
        using var stage = new TestStage();
        Screen.Fit(width, 9);
        var gull = new Node("Gull");
        var flight = new Node("Flight").Add<MoveMorePoin>();
        (flight.objMove, flight.ListPoint, flight.ListTimeRun) = (gull, [new(-1020, 0, 0), new(1020, 0, 0)], [34]);
        stage.Step();
        stage.Step();
        // The written path covers 2040 units in 34 seconds, 60 a second. At 21:9 it starts 300
        // further out, at -1320, and one second later the gull is at -1260, so the longer way
        // takes more time and not more speed.
        Assert.Equal(-start, gull.LocalPosition.X, 1f);
        stage.Advance(1);
        Assert.Equal(60 - start, gull.LocalPosition.X, 2f);
    }

    [Fact]
    public void A_figure_walks_rests_and_walks_again()
    {
        using var stage = new TestStage();
        var figure = new Node("Figure");
        var walk = new Node("Walk").Add<MoveCharacterByTime>();
        (walk.objMove, walk.endPoin, walk.timeMove, walk.timeDelayCall) = (figure, new(100, 0, 0), 1, 1);
        // One second of walking and half of the one-second rest: the figure is hidden at its end
        // point. A second later it is halfway through its next walk.
        stage.Advance(1.5);
        Assert.Equal((false, 100), (figure.Active, figure.LocalPosition.X));
        stage.Advance(1);
        Assert.True(figure.Active && figure.LocalPosition.X < 100);
    }
}
