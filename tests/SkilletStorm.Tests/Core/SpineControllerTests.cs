/*
 * Checks the controller that plays, queues, times and pauses the animations of a skeleton. Every
 * test gets a running stage and a controller, pan, with "idle" of one second and "cooking" of two.
 * Play starts an animation, stage.Advance moves time on, and the properties then tell how far it
 * has come. The tables for speed and end are read when an animation starts, and pausing reaches
 * the controllers through their tag.
 */
using System.Runtime.CompilerServices;
using Hearthkit;

namespace SkilletStorm.Tests.Core;

public sealed class SpineControllerTests : IDisposable
{
    readonly TestStage stage = new();
    readonly SpineController pan;

    /// <summary>
    /// The stage field is initialised before this body runs, so the skeleton's node is made on a
    /// running stage.
    /// </summary>
    public SpineControllerTests() => pan = New(SPINE_TAG.GAMEPLAY);
    public void Dispose() => stage.Dispose();

    static SpineController New(SPINE_TAG tag)
    {
        var skeleton = new Node("pan").Add<Skeleton>();
        skeleton.Data = new([Animation("idle", 1), Animation("cooking", 2)]) { Skins = { [""] = [] } };
        return new(skeleton, tag);
    }

    static SkeletonAnimation Animation(string name, float length) => new(name, length) { Round = length };

    [Fact]
    public void Only_another_animation_is_a_change()
    {
        var done = new List<string>();
        Assert.True(pan.Play("cooking"));
        stage.Advance(0.5);
        Assert.False(pan.Play("cooking"));
        // The animation is already playing, so this call changes nothing and its action is
        // dropped.
        pan.PlayWithCompleteAction("cooking", () => done.Add("too late"));
        // Half a second of two is a quarter.
        Assert.Equal(0.25f, pan.CurrentAnimationPercent, 0.01f);
        // The result tells whether the animation changed, so a restart of the current one still
        // gives false.
        Assert.False(pan.Play("cooking", resetIfCurrent: true));
        Assert.Equal(0, pan.CurrentAnimationPercent);
        pan.AddLoop("idle");
        // The queued entry does not loop, so this call took the place of the one that AddLoop had
        // queued.
        pan.Add("idle");
        Assert.Equal(("cooking", "idle", false), (pan.Current, pan.Next, pan.CurrentTrack!.Next!.Loop));
        stage.Advance(2.1);
        Assert.Equal("idle", pan.Current);
        pan.PlayWithCompleteAction("cooking", () => done.Add("done"));
        stage.Advance(2.1);
        Assert.Equal(["done"], done);
        Assert.Equal((true, 1, 0), (pan.IsComplete, pan.CurrentAnimationPercent, pan.RemainingPlayingTimeOfCurrentAnimation_WithTimescale));
        Assert.Equal("pan not found animation: frying", Assert.Throws<ArgumentException>(() => pan.Play("frying")).Message);
    }

    [Fact]
    public void Tables_give_speed_and_end_from_the_first_step_on()
    {
        var speeds = pan.GetDefaultTimescaleDurations()!;
        pan.TimescaleOnStartData = speeds;
        // Two seconds of animation squeezed into 0.5 need a speed of 4. After 0.25 seconds another
        // 0.25 remain.
        speeds["cooking"].Duration = 0.5f;
        pan.Play("cooking");
        stage.Advance(0.25);
        Assert.Equal((4, 0.5f), (pan.CurrentTimescale, pan.Duration("cooking")));
        Assert.Equal(0.25f, pan.RemainingPlayingTimeOfCurrentAnimation_WithTimescale, 0.01f);
        // A negative speed counts as 0, and an animation that stands still has an endless
        // duration, given as float.MaxValue.
        speeds["cooking"].Timescale = -2;
        // Applies the changed table to the animation that is already playing, without a restart.
        pan.UpdateTimescaleInstant();
        Assert.Equal((0, float.MaxValue), (pan.CurrentTimescale, pan.Duration("cooking")));

        pan.TimescaleOnStartData = null;
        // Ends the two-second animation at 0.5, so it is complete after 0.6. Without the table the
        // same 0.6 is not enough.
        pan.AnimationEndData = new() { ["cooking"] = 0.5f };
        pan.Play("cooking", true);
        stage.Advance(0.6);
        Assert.True(pan.IsComplete);
        pan.AnimationEndData = null;
        pan.Play("cooking", true);
        stage.Advance(0.6);
        Assert.False(pan.IsComplete);
    }

    [Fact]
    public void A_level_freezes_its_own_skeletons_and_forgets_the_dead()
    {
        // It has another tag, so the pause below must pass it by.
        var widget = New(SPINE_TAG.NONE);
        var dead = New(SPINE_TAG.GAMEPLAY);
        dead.Go.Destroy();
        stage.Step();
        SpineController.PauseAll(SPINE_TAG.GAMEPLAY);
        Assert.Equal((true, false, false), (pan.IsPausing, widget.IsPausing, dead.IsPausing));
        SpineController.ResumeAll(SPINE_TAG.GAMEPLAY);
        Assert.False(pan.IsPausing);
    }

    [Fact]
    public void A_dead_skeleton_is_let_go_without_a_pause_or_a_new_scene()
    {
        var wrapper = Destroyed();
        stage.Advance(0.1);
        GC.Collect();
        Assert.False(wrapper.IsAlive);

        // Without inlining, the local wrapper is gone from the stack when this returns. Otherwise
        // the test's own frame could keep it alive and the collection would prove nothing.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Destroyed()
        {
            var wrapper = New(SPINE_TAG.GAMEPLAY);
            wrapper.Go.Destroy();
            return new(wrapper);
        }
    }
}
