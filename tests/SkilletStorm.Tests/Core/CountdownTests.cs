/*
 * Checks Countdown, and at the end CallInterval, by letting game time pass and comparing the
 * numbers shown. Each test has its own stage and one countdown on a runner component. Start sets
 * it going from a number down to 0, one step a second; the numbers go into shown and each end
 * raises finished. PauseAll, ResumeAll and StopAll work by tag instead of on one countdown, so a
 * test can reach several with one call.
 */
using Hearthkit;
using static Hearthkit.COUNTDOWN_TAG;

namespace SkilletStorm.Tests.Core;

public sealed class CountdownTests : IDisposable
{
    sealed class Runner : Component;

    readonly TestStage stage = new();
    readonly List<int> shown = [];
    readonly Countdown countdown;
    int finished;

    /// <summary>
    /// The countdown is made here and not in its field, because its node needs the stage to exist
    /// first.
    /// </summary>
    public CountdownTests() => countdown = new(new Node("runner").Add<Runner>());
    public void Dispose() => stage.Dispose();

    void Start(COUNTDOWN_TAG tag = GAMEPLAY, int from = 10) => countdown.Start(tag, from, 0, -1, 1, shown.Add, () => finished++);

    [Fact]
    public void Counts_one_step_for_each_interval_and_finishes_once()
    {
        Start(from: 3);
        // The first number is shown within Start itself, before any time has passed.
        Assert.Equal([3], shown);
        // Half a second beyond a whole step keeps the check away from the moment at which a number
        // changes.
        stage.Advance(2.5);
        Assert.Equal([3, 2, 1], shown);
        stage.Advance(3);
        Assert.Equal([3, 2, 1, 0], shown);
        Assert.Equal((1, false), (finished, countdown.IsCountdowning));
        Start(from: 1);
        stage.Advance(1.5);
        Assert.Equal(2, finished);
    }

    [Fact]
    public void A_pause_costs_no_time_and_catches_those_that_start_during_it()
    {
        Start();
        stage.Advance(2.5);
        Countdown.PauseAll(GAMEPLAY);
        var late = new Countdown(countdown.runner);
        var lateShown = new List<int>();
        // The tag is already paused, so not even the first number is shown. After resuming, 5
        // comes at once and 4 a second later.
        late.Start(GAMEPLAY, 5, 0, -1, 1, lateShown.Add);
        stage.Advance(5);
        Assert.Equal([10, 9, 8], shown);
        Assert.Empty(lateShown);
        Countdown.ResumeAll(GAMEPLAY);
        stage.Advance(1.2);
        Assert.Equal(6, countdown.Current);
        Assert.Equal([5, 4], lateShown);
    }

    [Theory]
    [InlineData(true, 60)]
    [InlineData(false, 3600)] // the computer slept
    public void Time_in_which_nobody_could_play_does_not_count(bool isMinimised, double seconds)
    {
        Start();
        stage.Advance(2.5);
        stage.Host.SetPaused(isMinimised);
        // One single step covers the whole time, either while the stage is paused or as a frame
        // that is far too long. Both must leave the count as it was.
        stage.Step(seconds);
        stage.Host.SetPaused(false);
        stage.Advance(1);
        // Only 2.5 and 1 seconds count, which makes three steps down from 10.
        Assert.Equal([10, 9, 8, 7], shown);
    }

    [Fact]
    public void A_tutorial_pause_hands_its_countdowns_back_to_their_tag()
    {
        Start(CLOCK_TUTORIAL_PAUSE);
        Countdown.AddPausingTag(CLOCK_TUTORIAL_PAUSE, true, NONE);
        Countdown.PauseAll(GAMEPLAY);
        // Ending the tutorial pause moves the countdown to GAMEPLAY. That tag was paused in the
        // meantime, so the countdown must keep standing at 10 until the tag is resumed.
        Countdown.AddPausingTag(CLOCK_TUTORIAL_PAUSE, false, GAMEPLAY);
        stage.Advance(3);
        Assert.Equal((10, GAMEPLAY), (countdown.Current, countdown.Tag));
        Countdown.ResumeAll(GAMEPLAY);
        stage.Advance(3.1);
        Assert.Equal(7, countdown.Current);
    }

    [Fact]
    public void Stopping_all_finishes_nothing_and_forgets_the_paused_tags()
    {
        Start();
        Countdown.PauseAll(COMBO_PAUSE);
        // COUNTDOWN_TAG_COUNT stands for all tags here: the countdown that it stops runs under
        // GAMEPLAY.
        Countdown.StopAll(COUNTDOWN_TAG_COUNT);
        stage.Advance(12);
        Assert.Equal((0, false), (finished, countdown.IsCountdowning));
        // If the pause of this tag had outlived StopAll, the new countdown would stand still and
        // never finish.
        Start(COMBO_PAUSE, 2);
        stage.Advance(2.5);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void May_be_stopped_and_started_anew_by_its_own_callbacks()
    {
        // The first number arrives while Start is still running, and the callback replaces the
        // countdown right there. The replaced one must not go on: its end would add 100 to
        // finished.
        countdown.Start(GAMEPLAY, 2, 0, -1, 1, n =>
        {
            if (n != 2) return;
            countdown.Stop();
            countdown.Start(GAMEPLAY, 5, 0, -1, 1, shown.Add, () =>
            {
                countdown.Stop();
                // Started from the end callback of the second countdown. It adds the last 1 and 0,
                // and the only end that is counted.
                Start(from: 1);
            });
        }, () => finished += 100);
        stage.Advance(8);
        Assert.Equal([5, 4, 3, 2, 1, 0, 1, 0], shown);
        Assert.Equal((1, false), (finished, countdown.IsCountdowning));
    }

    /// <summary>
    /// Steps of -3 from 10 reach 1 and then -2, so they miss 0. From 5 to 5 there is no way at all,
    /// and a step of zero has its own message.
    /// </summary>
    [Theory]
    [InlineData(10, 0, -3, "Params invalids - Not % 10 0 -3")]
    [InlineData(5, 5, 1, "Params invalids - Overload bigger 5 5 1")]
    [InlineData(5, 5, -1, "Params invalids - Overload smaller 5 5 -1")]
    [InlineData(5, 0, 0, "Params invalids - Step zero")]
    public void Refuses_a_way_that_does_not_lead_to_the_end(int from, int to, int step, string error)
    {
        countdown.Start(GAMEPLAY, from, to, step, 1, shown.Add);
        // The refusal is a logged error and not an exception, and nothing is shown before it.
        Assert.Equal(error, Assert.Single(stage.Errors).Text);
        Assert.Empty(shown);
    }

    [Fact]
    public void An_early_call_is_made_when_the_interval_is_over_and_only_while_the_level_runs()
    {
        var calls = 0;
        var works = true;
        // The function counts a call only while works is true, and returns whether it worked. The
        // delay is handed in, so that a postponed call waits in the time of the level.
        var gate = new CallInterval(1, () => works && ++calls > 0, (seconds, call) => Gameplay.GameplayTweenManager.Delay(seconds, call, null));
        new Node("level").Add<Gameplay.GameplayManager>();
        Gameplay.GameplayManager.IsPausedOrStoppedAllMotions = BOOL_EXTRA.FALSE;
        // The first call is made at once and gives -1. One that comes too early gives the seconds
        // since the last, here 0.3, and is made later.
        Assert.Equal(-1, gate.Call(false));
        stage.Advance(0.3);
        Assert.Equal(0.3f, gate.Call(false), 0.01);
        Gameplay.GameplayManager.IsPausedOrStoppedAllMotions = BOOL_EXTRA.TRUE;
        stage.Advance(2);
        // The remaining 0.7 seconds do not run while the level is stopped, so two seconds bring no
        // second call. After it resumes, 0.75 seconds are enough.
        Assert.Equal(1, calls);
        Gameplay.GameplayManager.IsPausedOrStoppedAllMotions = BOOL_EXTRA.FALSE;
        stage.Advance(0.75);
        Assert.Equal(2, calls);
        works = false;
        Assert.Equal(0, gate.Call(true));
    }
}
