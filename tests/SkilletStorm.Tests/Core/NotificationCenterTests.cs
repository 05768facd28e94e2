/*
 * Checks who hears a posted name, in which order, and what happens when handlers change the list
 * during a post. Handlers write to the shared list heard, which is compared as a whole, so a
 * missing, extra or misplaced call shows up. The test framework makes a new instance for each
 * test, so both fields start empty.
 */
namespace SkilletStorm.Tests.Core;

public sealed class NotificationCenterTests
{
    readonly NotificationCenter center = new();
    readonly List<string> heard = [];

    [Fact]
    public void Observers_hear_their_names_in_order_and_only_through_their_first_handler()
    {
        object a = new(), b = new();
        center.AddObserver(a, "food", () => heard.Add("a"));
        // A second handler for the same observer and name is ignored, so "a again" is never heard.
        center.AddObserver(a, "food", () => heard.Add("a again"));
        center.AddObserver(b, "food", args => heard.Add($"b {args[0]}"));
        center.AddObserver(b, "drink", () => heard.Add("b drinks"));
        center.PostNotification("food", 7);
        // Posting a name that has no observers must not throw.
        center.PostNotification("nobody's");
        center.RemoveObserver(a, "food");
        center.PostNotification("food", 8);
        Assert.Equal(["a", "b 7", "b 8"], heard);
    }

    [Fact]
    public void A_screen_may_close_itself_and_others_while_it_is_told()
    {
        object first = new(), second = new(), third = new(), late = new();
        center.AddObserver(first, "close", () =>
        {
            heard.Add("first");
            center.RemoveObserver(first, "close");
            // Removal works at once, even for an observer whose turn is still to come in this
            // post.
            center.RemoveObserver(second, "close");
            // An observer added during a post waits for the next one.
            center.AddObserver(late, "close", () => heard.Add("late"));
        });
        center.AddObserver(second, "close", () => heard.Add("second"));
        center.AddObserver(third, "close", () => heard.Add("third"));
        center.PostNotification("close");
        Assert.Equal(["first", "third"], heard);
        center.PostNotification("close");
        Assert.Equal(["first", "third", "third", "late"], heard);
    }
}
