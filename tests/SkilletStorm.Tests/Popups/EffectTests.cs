/*
 * Moves things along arcs, parabolas and routes, scrolls a view to an item, and checks both the
 * way and the end. The stage advances frame by frame, and Until samples the position until the
 * arrival callback sets isThere. As xUnit makes a new instance per case, isThere starts out false
 * and the thing has not moved yet.
 */
namespace SkilletStorm.Tests.Popups;

public sealed class EffectTests : IDisposable
{
    readonly TestStage stage = new(game: typeof(PopupManager).Assembly);
    readonly EffectManager effects = new Node("EffectManager").Add<EffectManager>();
    readonly Node thing = new("Thing");
    bool isThere;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The way is 2 long, so a radius of 1.25 has its centre 0.75 off the line (1.25² - 1² = 0.75²)
    /// and the arc rises 1.25 - 0.75 = 0.5. A radius below 1 cannot span the way, and a half circle
    /// of height 1 takes its place.
    /// </summary>
    [Theory]
    [InlineData(1.25f, 0.5f)] // to the left of the way
    [InlineData(-1.25f, -0.5f)]
    [InlineData(-0.1f, 1)] // too small: half a circle
    public void An_arc_leads_round_to_the_end(float radius, float middle)
    {
        effects.FollowArc(thing, new(0, 0), new(2, 0), radius, 1, () => isThere = true);
        float top = 0;
        stage.Until(() =>
        {
            // Compares sizes but keeps the sign, so an arc that bends downwards gives a negative
            // top.
            if (Math.Abs(thing.WorldPosition.Y) > Math.Abs(top)) top = thing.WorldPosition.Y;
            return isThere;
        });
        Assert.Equal(middle, top, 0.01f);
        Assert.True(thing.WorldPosition.IsNear(new(2, 0, 0)));
    }

    [Theory]
    [InlineData(4, 2, 2.6f)] // rises above the straight line
    [InlineData(0, 3, 0)] // straight up, and between equal heights, it ends at once
    [InlineData(4, 0, 0)]
    public void A_parabola_always_ends(float x, float y, float highest)
    {
        effects.Fly(thing, Vector3.Zero, new(x, y, 0), 8, 1.5f, () => isThere = true, true);
        float top = 0;
        stage.Until(() =>
        {
            top = Math.Max(top, thing.WorldPosition.Y);
            return isThere;
        }, 3);
        Assert.Equal(highest, top, 0.1f);
        Assert.False(thing.Active);
        // In the cases that end at once the thing is not carried to the end, so its place is
        // checked just for a real flight.
        if (highest > 0) Assert.True(thing.WorldPosition.IsNear(new(x, y, 0)));
    }

    [Fact]
    public void A_thing_that_goes_straight_up_arrives_too()
    {
        thing.Add<ArcMovement>().Init(Vector3.Zero, new(0, 2, 0), () => isThere = true);
        stage.Until(() => isThere, 1);
        // Start and end share their x, where a slope has no finite value; the angle still has to
        // be 90 degrees.
        Assert.Equal(90, thing.WorldAngle, 0.01f);
    }

    [Fact]
    public void Scrolling_brings_an_item_to_the_middle_and_no_further_than_the_end()
    {
        Node view = new("View") { ExtraSize = new(200, 100) }, content = new("Content", view) { ExtraSize = new(1000, 100) };
        var scroll = view.Add<Scroll>();
        (scroll.Content, scroll.Horizontal, scroll.Vertical) = (content, true, true);
        var item = new Node("Item", content) { ExtraSize = new(100, 100), LocalPosition = new(100, 0, 0) };
        var before = scroll.Position.Y;
        // The item's middle lies at 500 + 100 = 600 in the content. Less half the view that is
        // 500, and of the 1000 - 200 = 800 that can scroll it makes 0.625. The heights are equal,
        // so Y stays. The point at 50 would give a negative value and is held at 0.
        Assert.Equal(new Vector2(0.625f, before), scroll.CalculateFocusedScrollPosition(item));
        Assert.Equal(0, scroll.CalculateFocusedScrollPosition(new Vector2(50, 50)).X);
        // With game time stopped, the scrolling still has to arrive within 0.6 seconds.
        Clock.Scale = 0;
        effects.Run(scroll.FocusOnItemCoroutine(item, 2));
        stage.Advance(0.6);
        Assert.Equal(0.625f, scroll.Position.X, 0.001f);
    }

    [Fact]
    public void The_trial_box_flies_one_route_after_the_other()
    {
        var box = new Node("box").Add<TestOpenBox>();
        foreach (var end in new[] { 3f, -3f })
        {
            box.routes.Add(new("route"));
            // Four points at even distances from 0 to the end, such as 0, 1, 2 and 3, keep the
            // route on a straight line.
            for (var point = 0; point < 4; point++) _ = new Node("point", box.routes[^1]) { WorldPosition = new(end * point / 3, 0, 0) };
        }
        foreach (var end in new[] { 3f, -3f })
        {
            stage.Advance(2.2);
            Assert.Equal(end, box.Node.WorldPosition.X, 0.01);
            box.RunReset();
        }
    }
}
