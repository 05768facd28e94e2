/*
 * Plays tweens and sequences on a windowless stage and checks where nodes stand and which
 * callbacks ran at chosen moments. A test opens its stage first, starts tweens on nodes, then
 * moves time with Advance or Step in frames of a sixtieth of a second. Callbacks leave a trace in
 * a local string, counter or dictionary, and its value tells both which of them ran and how often.
 * The moments checked lie between the ends of steps, so a tween that runs too fast, too long or
 * twice shows up.
 */
namespace SkilletStorm.Tests.Stage;

public sealed class TweenTests
{
    [Fact]
    public void A_killed_sequence_calls_nothing_more()
    {
        using var stage = new TestStage();
        var node = new Node("n");
        var heard = "";
        // The move ends at 0.2 s and the wait at 0.4 s, so the kill at 0.3 s falls into the wait:
        // "a" was heard, "b" and "c" are still to come.
        var sequence = new Sequence().Then(node.MoveLocal(0.2f, x: 100).OnDone(() => heard += "a")).Wait(0.2f).Call(() => heard += "b")
            .Then(node.MoveLocal(0.2f, x: 0));
        sequence.OnDone(() => heard += "c");
        stage.Advance(0.3);
        Assert.Equal("a", heard);
        Assert.Equal(100, node.LocalPosition.X);
        sequence.Kill();
        stage.Advance(1);
        Assert.Equal("a", heard);

        heard = "";
        // The scaling runs beside the move and lasts longer, so "b" and "c" come at 0.4 s, not at
        // 0.2 s.
        new Sequence().Then(node.MoveLocal(0.2f, x: 50)).With(node.ScaleTo(0.4f, 2)).Call(() => heard += "b").OnDone(() => heard += "c");
        stage.Advance(0.5);
        Assert.Equal("bc", heard);
        Assert.Equal((50, 2), (node.LocalPosition.X, node.LocalScale.X));
    }

    [Fact]
    public void Hidden_targets_arrive_and_destroyed_ones_end_in_silence()
    {
        using var stage = new TestStage();
        Node hidden = new("hidden"), gone = new("gone");
        var arrived = 0;
        hidden.MoveLocal(0.5f, x: 10).OnDone(() => arrived++);
        // Adds 10 instead of 1, so a callback of the destroyed node could not pass for that of the
        // hidden one.
        gone.MoveLocal(0.5f, x: 10).OnDone(() => arrived += 10);
        stage.Advance(0.2);
        hidden.Active = false;
        gone.Destroy();
        Assert.True(Tween.IsMoving(hidden));
        stage.Advance(0.5);
        Assert.Equal(1, arrived);
        Assert.Equal(10, hidden.LocalPosition.X);
        Assert.False(Tween.IsMoving(hidden));
    }

    [Fact]
    public void What_must_follow_does_so_once_however_a_tween_ends()
    {
        // The exception thrown below is logged as an error, which would otherwise fail the test in
        // Step.
        using var stage = new TestStage { ExpectsErrors = true };
        Node node = new("n"), gone = new("gone");
        var heard = new SortedDictionary<string, int>();
        Action Count(string what) => () => heard[what] = heard.GetValueOrDefault(what) + 1;
        node.MoveLocal(0.2f, x: 1).Finally(Count("done")).Finally(() => throw new InvalidOperationException("oops")).Finally(Count("after a fault"));
        var killed = node.MoveLocal(0.2f, y: 1).Finally(Count("killed"));
        gone.MoveLocal(0.2f, x: 1).Finally(Count("owner gone"));
        var sequence = new Sequence().Then(node.ScaleTo(0.1f, 2).Finally(Count("first step"))).Then(node.ScaleTo(0.2f, 1).Finally(Count("killed step")));
        sequence.Finally(Count("sequence"));
        // After 0.15 s the 0.1 s step is over, while the 0.2 s tweens and the second step still
        // run and can be cut short.
        stage.Advance(0.15);
        Assert.Equal(["first step"], heard.Keys);
        killed.Kill();
        sequence.Kill();
        gone.Destroy();
        stage.Advance(1);
        Assert.Equal(["after a fault", "done", "first step", "killed", "killed step", "owner gone", "sequence"], heard.Keys);
        Assert.All(heard.Values, times => Assert.Equal(1, times));
        Assert.Single(stage.Errors);
    }

    [Fact]
    public void A_killed_tween_that_starts_anew_keeps_its_speed()
    {
        using var stage = new TestStage();
        var node = new Node("n");
        var tween = node.MoveLocal(0.2f, x: 10);
        tween.Kill();
        tween.Restart();
        // A tween at double speed would have arrived after 0.1 s and fail the next check.
        stage.Advance(0.15);
        Assert.True(Tween.IsMoving(node));
        stage.Advance(0.1);
        Assert.Equal((10f, false), (node.LocalPosition.X, Tween.IsMoving(node)));
    }

    [Fact]
    public void What_is_drawn_first_is_the_start_and_nothing_is_called_yet()
    {
        using var stage = new TestStage();
        float plain = 9, first = 9, second = 9, late = 9;
        var called = false;
        Tween.Delay(0, () => // within a frame
        {
            Tween.Value(0.2f, 1, 2, value => plain = value);
            Tween.Value(0.2f, 1, 2, value => late = value).After(0.1f);
            new Sequence().Call(() => called = true).Then(Tween.Value(0.2f, 1, 2, value => first = value)).Then(Tween.Value(0.2f, 3, 4, value => second = value));
        });
        stage.Step();
        // The start value is set in the frame that creates the tween, even behind a Call that has
        // not run. A delayed tween and a later step leave their 9 alone.
        Assert.Equal((1, 1, 9, 9, false), (plain, first, second, late, called));
        stage.Step();
        Assert.True(plain > 1 && first > 1 && called);
    }

    [Fact]
    public void Rounds_delays_and_instant_tweens()
    {
        using var stage = new TestStage();
        var node = new Node("n");
        var rounds = 0;
        node.MoveLocal(0.1f, x: 10).Loop(2, back: true).OnLoop(() => rounds++).OnDone(() => rounds += 10);
        stage.Advance(0.3);
        // There and back are two rounds: OnLoop adds 1 between them and OnDone adds 10, which
        // makes 11.
        Assert.Equal((11, 0f), (rounds, node.LocalPosition.X));
        var done = false;
        node.MoveLocal(0, x: 7).OnDone(() => done = true);
        // Without duration the node jumps at once, but OnDone waits for a coming frame.
        Assert.Equal(7, node.LocalPosition.X);
        Assert.False(done);
        stage.Advance(0.05);
        Assert.True(done);
        Clock.Scale = 0;
        node.MoveLocal(0.1f, x: 1);
        node.MoveLocal(0.1f, y: 1).InRealTime();
        stage.Advance(0.2);
        // At scale 0 the x tween stands still at 7, while the one in real time reaches 1.
        Assert.Equal((7f, 1f), (node.LocalPosition.X, node.LocalPosition.Y));
    }
}
