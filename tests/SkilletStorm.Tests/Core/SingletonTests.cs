/*
 * Checks which instance wins when several components of one singleton type exist, and when that
 * instance is let go. Make puts a component on a new node, which registers it, and the tests then
 * read the static Instance. Loading a scene or destroying a node only shows its effect after the
 * stage has moved on, so Advance or Step comes before the checks. Disposing the stage ends the
 * game and clears the instances.
 */
using Hearthkit;

namespace SkilletStorm.Tests.Core;

public sealed class SingletonTests
{
    sealed class Manager : SingletonPersistent<Manager>;
    sealed class Screen : Singleton<Screen>;
    sealed class Static : SingletonPersistentStatic<Static> { public static void Use() => CheckInit(); }
    sealed class Tiny : SingletonTiny<Tiny>;

    static T Make<T>(string name, Node? parent = null) where T : Component, new() => new Node(name, parent).Add<T>();

    [Fact]
    public void The_first_persistent_manager_survives_scenes_and_later_ones_remove_themselves()
    {
        // The duplicate logs an error, which this stage has to be told to expect.
        using var stage = new TestStage { ExpectsErrors = true };
        Assert.Null(Manager.Instance);
        var first = Make<Manager>("first");
        var second = Make<Manager>("second");
        Assert.Equal($"Duplicate SingletonPersistent {typeof(Manager).FullName} at go: second. Origin go: first", stage.Errors[0].Text);
        Scenes.Load("next");
        stage.Advance(0.1);
        Assert.Same(first, Manager.Instance);
        Assert.True(Manager.IsInstanced);
        Assert.False(second.IsAlive());
    }

    [Fact]
    public void A_manager_below_another_node_ends_with_its_scene_and_can_be_replaced()
    {
        using var stage = new TestStage();
        // Only a manager on a root node is carried over to the next scene; the parent makes this
        // one end with its own.
        var first = Make<Static>("manager", new Node("parent"));
        Static.Use();
        Scenes.Load("next");
        stage.Advance(0.1);
        // Instance still hands out the ended manager, so IsInstanced is what tells whether it can
        // be used.
        Assert.Same(first, Static.Instance);
        Assert.False(Static.IsInstanced);
        Assert.StartsWith("[LIVE]\n\nNot instance found at type: ", Assert.ThrowsAny<Exception>(Static.Use).Message);
        Assert.Same(Make<Static>("second"), Static.Instance);
    }

    [Fact]
    public void Of_scene_controllers_the_latest_counts_and_of_persistent_ones_the_first()
    {
        using var stage = new TestStage();
        var old = Make<Screen>("old");
        var latest = Make<Screen>("latest");
        // The end of the older screen must not clear the entry of the newer one.
        old.Node.Destroy();
        stage.Step();
        Assert.Same(latest, Screen.Instance);
        latest.IsPersistence = true;
        // The node stays inactive until IsPersistence is set, so that the component already has
        // the flag when it wakes. Being persistent, the latecomer then gives way to the first and
        // its node is removed.
        var node = new Node("late") { Active = false };
        node.Add<Screen>().IsPersistence = true;
        node.Active = true;
        stage.Step();
        Assert.Same(latest, Screen.Instance);
        Assert.False(node.IsAlive());
    }

    [Fact]
    public void Managers_do_not_outlive_the_game()
    {
        Tiny before;
        using (new TestStage())
        {
            before = Tiny.Instance;
            Assert.Same(before, Tiny.Instance);
            Make<Manager>("manager");
        }
        Assert.Null(Manager.Instance);
        Assert.NotSame(before, Tiny.Instance);
    }
}
