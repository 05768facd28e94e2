/*
 * Checks the life of nodes and components: hook order, copying, destruction, placement, and the
 * routines and scheduled calls that hang on a component. Diary components write their hooks to one
 * static list, which the test class empties in its constructor; xUnit makes a new instance for
 * each test, so each begins with an empty list. The tests drive time themselves through Step and
 * Advance on a TestStage.
 */
using System.Collections;

namespace SkilletStorm.Tests.Stage;

public sealed class ObjectTests
{
    /// <summary>Writes down which hooks are called, in which order.</summary>
    public class Diary : Component
    {
        /// <summary>
        /// Static, because copies have to write into the same list as their originals.
        /// </summary>
        public static readonly List<string> Lines = [];
        public string Title = "";
        public Node? Other;
        public List<Node> Others = [];
        public Diary() { }
        void Note(string what) => Lines.Add($"{Title} {what}");
        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnFirstFrame() => Note("first");
        protected override void OnFrame() { if (Lines.Count < 50) Note("frame"); }
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");
    }

    sealed class Host : Component;

    public ObjectTests() => Diary.Lines.Clear();

    /// <summary>
    /// The node is hidden before the component is added, so no hook runs until the caller sets
    /// Active, and by then the Title is in place.
    /// </summary>
    static Diary AddDiary(string title, Node? parent = null)
    {
        var node = new Node(title, parent) { Active = false };
        var diary = node.Add<Diary>();
        diary.Title = title;
        return diary;
    }

    [Fact]
    public void A_copy_is_created_and_enabled_once_before_it_returns_and_has_its_first_frame_later()
    {
        using var stage = new TestStage();
        var outer = AddDiary("outer");
        var inner = AddDiary("inner", outer.Node);
        inner.Node.Active = true;
        outer.Other = inner.Node;
        outer.Others = [inner.Node, outer.Node];
        var copy = outer.Node.Copy(null);
        // inner is active itself but lies under a hidden parent, so neither the originals nor the
        // copies have called a hook.
        Assert.Empty(Diary.Lines);
        copy.Active = true;
        Assert.Equal(["outer created", "inner created", "outer enabled", "inner enabled"], Diary.Lines);
        Diary.Lines.Clear();
        stage.Step();
        Assert.Equal(["outer first", "inner first", "outer frame", "inner frame"], Diary.Lines);
        var twin = copy.Get<Diary>()!;
        // References that point into the copied tree are turned to the matching nodes of the copy;
        // the order of the list stays.
        Assert.Same(copy.Child(0), twin.Other);
        Assert.Equal([copy.Child(0), copy], twin.Others);
        Assert.Equal("outer(Clone)", copy.Name);
    }

    [Fact]
    public void A_destroyed_node_counts_until_the_frame_ends_but_is_found_no_more()
    {
        using var stage = new TestStage();
        var root = new Node("root");
        var kitchen = AddDiary("kitchen", root);
        kitchen.Node.Active = true;
        kitchen.Node.Destroy();
        // Destroy hides the node from Find at once, but it remains a living child until Step ends
        // the frame.
        Assert.Null(root.Find("kitchen"));
        Assert.Equal(1, root.ChildCount);
        Assert.True(kitchen.IsAlive());
        stage.Step();
        Assert.Equal(0, root.ChildCount);
        Assert.False(kitchen.IsAlive());
        Assert.False(kitchen.Node.IsAlive());
        Assert.Equal(["kitchen disabled", "kitchen destroyed"], Diary.Lines[^2..]);
    }

    [Fact]
    public void Setting_anchors_pivot_position_and_size_in_turn_reads_as_set()
    {
        using var stage = new TestStage();
        var parent = new Node("parent") { LowerAnchor = Vector2.Zero, UpperAnchor = Vector2.One, ExtraSize = new(-100, -80) };
        var child = new Node("child", parent) { LowerAnchor = new(0, 1), UpperAnchor = new(1, 1), Pivot = new(0, 1) };
        child.LocalPosition = new(30, -40, 0);
        child.ExtraSize = new(20, 50);
        // The parent spans the 1920 by 1080 screen less 100 and 80. The child spans the parent's
        // width, 1820 + 20, but its vertical anchors meet, so its height is 50 alone.
        Assert.Equal(new(1820, 1000), parent.Size);
        Assert.Equal(new(30, -40, 0), child.LocalPosition);
        Assert.Equal(new(1840, 50), child.Size);
        child.WorldPosition = new(1.5f, -2, 0);
        Assert.True(child.WorldPosition.IsNear(new(1.5f, -2, 0)));
        parent.LocalScale = new(2, 2, 1);
        parent.LocalAngle = 90;
        var place = child.WorldPosition;
        // With true the node keeps its place in the world: the old parent's angle of 90 and scale
        // of 2 pass to the child.
        child.SetParent(null, true);
        Assert.True(Vector3.Distance(place, child.WorldPosition) < 1e-4f);
        Assert.Equal(90, child.WorldAngle, 0.01);
        Assert.Equal(2, child.WorldScale.X, 0.001);
    }

    [Fact]
    public void A_stall_skips_play_and_waits_go_on_in_a_later_frame()
    {
        using var stage = new TestStage();
        var host = new Node("host").Add<Host>();
        var steps = new List<string>();
        IEnumerator Steps()
        {
            steps.Add("a");
            yield return null;
            steps.Add("b");
            yield return Wait.Seconds(0.5f);
            steps.Add("c");
            yield return Inner();
            steps.Add("e");
        }
        IEnumerator Inner() { yield return Wait.EndOfFrame; steps.Add("d"); }
        var routine = host.Run(Steps());
        Assert.Equal(["a"], steps);
        stage.Step();
        Assert.Equal(["a", "b"], steps);
        // A stall of 5 s counts as 0.1 s of play, so the 0.5 s wait is not over, while Clock.Real
        // takes it in full.
        stage.Step(5);
        Assert.Equal(0.1f, Clock.Delta, 1e-4);
        Assert.True(Clock.Real > 5);
        Assert.Equal(2, steps.Count);
        stage.Advance(0.6);
        Assert.Equal(["a", "b", "c", "d", "e"], steps);
        Assert.False(routine.IsRunning);
    }

    [Theory]
    [InlineData("stopped")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    [InlineData("by itself")]
    public void A_routine_that_is_cut_short_keeps_its_finally(string how)
    {
        using var stage = new TestStage();
        var host = new Node("host").Add<Host>();
        var heard = "";
        IEnumerator Outer()
        {
            try { yield return Inner(); }
            finally { heard += "outer"; }
        }
        IEnumerator Inner()
        {
            try
            {
                yield return Wait.Seconds(0.1f);
                // Stops the routine from inside its own step. It runs on to the next yield, so "on
                // " is still heard, and ends there.
                if (how == "by itself") host.StopRoutines();
                heard += "on ";
                yield return Wait.Seconds(0.1f);
                heard += "never";
            }
            finally { heard += "inner "; }
        }
        var routine = host.Run(Outer());
        // 0.15 s is past the first wait and before the end of the second, so the cut falls inside
        // both try blocks.
        stage.Advance(0.15);
        if (how == "stopped") routine.Stop();
        if (how == "hidden") host.Node.Active = false;
        if (how == "destroyed") host.Node.Destroy();
        stage.Advance(1);
        Assert.Equal("on inner outer", heard);
    }

    [Fact]
    public void What_begins_at_the_end_of_a_component_does_not_outlive_it()
    {
        using var stage = new TestStage();
        var host = new Node("host").Add<Host>();
        var ran = 0;
        IEnumerator Endless() { while (true) { yield return null; ran++; } }
        IEnumerator Steps()
        {
            try { yield return Wait.Seconds(1); }
            finally
            {
                // Runs while the host is being destroyed; neither this routine nor the call below
                // may raise ran.
                host.Run(Endless());
                host.Schedule(() => ran++, 0);
            }
        }
        host.Run(Steps());
        host.Node.Destroy();
        stage.Advance(1);
        Assert.Equal(0, ran);
    }

    [Fact]
    public void Hiding_ends_routines_but_not_scheduled_calls()
    {
        using var stage = new TestStage();
        var host = new Node("host").Add<Host>();
        int ran = 0, called = 0;
        IEnumerator Steps() { while (true) { yield return null; ran++; } }
        host.Run(Steps());
        host.Schedule(() => called++, 0, 0.1f);
        stage.Step();
        host.Node.Active = false;
        stage.Advance(0.5);
        Assert.Equal(1, ran);
        // Calls repeat every 0.1 s, so 0.5 s brings about five. Had they outlived the Destroy
        // below, the second 0.5 s would bring them to about ten.
        Assert.InRange(called, 5, 6);
        host.Destroy();
        stage.Advance(0.5);
        Assert.InRange(called, 5, 6);
    }
}
