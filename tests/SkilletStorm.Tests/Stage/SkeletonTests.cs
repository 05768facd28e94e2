/*
 * Checks how a Skeleton plays its animations: the order of events, speed, hiding, seeking and
 * queueing. The data is built in memory, with a single bone, "egg", that every animation moves
 * evenly to the side. So the bone's position tells how far an animation has come, and tests
 * advance the stage by known times and compare.
 */
namespace SkilletStorm.Tests.Stage;

public sealed class SkeletonTests
{
    /// <summary>
    /// The bone rests at 10, which BonePosition gives as 0.1: a hundred units here are one on the
    /// stage.
    /// </summary>
    static SkeletonData Pan() => new([Animation("idle", 1), Animation("cooking", 2), Animation("cooked", 2)])
    {
        Name = "pan", Bones = [new("egg", -1, 10, 0, 0, 1, 1)], Skins = { [""] = [] },
    };

    /// <summary>
    /// X grows evenly from 0 to 100 over the length, so halfway through the bone has moved by 50,
    /// or 0.5 on the stage. The marks lie at the start and at the half.
    /// </summary>
    static SkeletonAnimation Animation(string name, float length) => new(name, length)
    {
        Round = length, Marks = [new(0, "start"), new(length / 2, "half")],
        Tracks = [new() { Part = SkeletonPart.X, Target = 0, Keys = [new(0, Ease.Linear, 0, default), new(length, Ease.Linear, 100, default)] }],
    };

    static Skeleton New(Node? parent = null)
    {
        var skeleton = new Node("pan", parent).Add<Skeleton>();
        skeleton.Data = Pan();
        return skeleton;
    }

    [Fact]
    public void What_a_handler_starts_goes_on_and_completes_once()
    {
        using var stage = new TestStage();
        var skeleton = New();
        var heard = new List<string>();
        skeleton.Started += r => heard.Add("+" + r.Animation);
        skeleton.Completed += r => heard.Add("-" + r.Animation);
        skeleton.Play("cooking", false).Completed += _ => skeleton.Play("cooked", false);
        stage.Advance(6);
        // "+cooked" comes before "-cooking" because the handler of the single run is called before
        // the one of the whole skeleton. The two take 4 of the 6 seconds; the rest shows that
        // nothing completes twice and that time stays at the end, 2.
        Assert.Equal(["+cooking", "+cooked", "-cooking", "-cooked"], heard);
        Assert.True(skeleton.Current!.IsComplete);
        Assert.Equal(2, skeleton.Current.Time);
    }

    [Fact]
    public void The_first_step_has_the_speed_that_was_set_at_the_start()
    {
        using var stage = new TestStage();
        var skeleton = New();
        // Started is called before time first moves, so the first step already counts threefold:
        // 0.1 becomes 0.3.
        skeleton.Started += r => r.Speed = 3;
        skeleton.Play("idle", true);
        stage.Step(0.1);
        Assert.Equal(0.3f, skeleton.Current!.Time, 1e-4);
        skeleton.Frozen = true;
        stage.Step(0.1);
        Assert.Equal(0.3f, skeleton.Current!.Time, 1e-4);
    }

    [Fact]
    public void Hidden_food_stands_still_at_the_start()
    {
        using var stage = new TestStage();
        var skeleton = New();
        skeleton.Node.Active = false;
        skeleton.Play("cooking", false);
        stage.Advance(1);
        skeleton.Node.Active = true;
        Assert.Equal(("cooking", 0f), (skeleton.Current!.Animation, skeleton.Current.Time));
        // Right on being shown, before any frame, the bone must be in the pose of the start.
        Assert.Equal(0.1f, skeleton.BonePosition("egg").X, 1e-4);
        stage.Advance(1);
        Assert.Equal(0.1f + 0.5f, skeleton.BonePosition("egg").X, 0.02);
    }

    [Fact]
    public void Another_moment_is_seen_while_it_stands_still()
    {
        using var stage = new TestStage();
        var skeleton = New();
        skeleton.Play("cooking", false);
        stage.Advance(1);
        Assert.Equal(0.1f + 0.5f, skeleton.BonePosition("egg").X, 0.02);
        skeleton.Speed = 0;
        skeleton.Seek(0);
        // With speed 0 no time passes that could bring a new pose, so Seek itself has to.
        Assert.Equal(0.1f, skeleton.BonePosition("egg").X, 1e-4);
    }

    [Fact]
    public void Rounds_marks_and_queued_animations()
    {
        using var stage = new TestStage();
        var skeleton = New();
        var marks = "";
        var rounds = 0;
        skeleton.Marked += (r, mark) => marks += mark[0];
        skeleton.Completed += _ => rounds++;
        skeleton.Play("idle", true);
        stage.Advance(2.75);
        // In 2.75 seconds of a one-second round the marks come at 0, 0.5, 1, 1.5, 2 and 2.5, and
        // two rounds are complete.
        Assert.Equal(("shshsh", 2), (marks, rounds));
        skeleton.Queue("cooked", false);
        Assert.Equal("idle", skeleton.Current!.Animation);
        // A queued animation waits for the end of the running round, at 3 seconds; this goes to
        // 3.25.
        stage.Advance(0.5);
        Assert.Equal("cooked", skeleton.Current!.Animation);
        Assert.Throws<ArgumentException>(() => skeleton.Play("fried", false));
    }
}
