/*
 * Lets scripts play the game: one test runs them from the title through three levels, the other
 * uses a small script to pin down waiting and clicking. Scripts are coroutines that
 * AutomationMaster registers and launches by name, while the test advances the stage and reads the
 * log.
 */
using System.Collections;
using TestAutomation;

namespace SkilletStorm.Tests.DevTools;

public sealed class ScriptedPlayerTests
{
    /// <summary>From the title through the lessons and the map, all by the names of what is on the screen.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void They_play_the_first_three_levels(bool online)
    {
        using var stage = online ? new ServerStage("StartGame") : new TestStage("StartGame", null, Content.FindFolder(), typeof(GameManager).Assembly);
        App.IsDeveloper = true;
        DeveloperTools.Open("all");
        // 1500 limits the whole run. On failure the last 20 log lines join the message, since they
        // show where the script stopped.
        try { stage.Until(() => Said(stage, "Finish Test"), 1500, "through"); }
        catch (Exception e) { Assert.Fail($"{e.Message}\n{string.Join("\n", stage.Log.TakeLast(20).Select(line => line.Text))}"); }
        Assert.Equal(3, DataManager.GetInstance().GetRestaurantLevels(1));
        Assert.False(Said(stage, "WaitFor timeout"));
    }

    [Fact]
    public void A_script_has_patience_and_presses_what_a_finger_could_not()
    {
        using var stage = new TestStage();
        App.IsDeveloper = true;
        var master = new Node("Scripts").Add<AutomationMaster>();
        var (asked, pressed) = (0, 0);
        var button = new Node("button", new Node("box")).Add<Button>();
        button.Clicked.Add(() => pressed++);
        button.Interactable = false;
        master.Register("waits", Steps);
        var run = AutomationMaster.Instance!.LaunchTest("waits");
        // The wait asks once a second for at most 30 seconds, so the script still runs at 29.5 and
        // is through at 30.5.
        stage.Advance(29.5);
        Assert.True(run.IsRunning);
        stage.Advance(1);
        // After the timeout the script goes on. Its click counts although the button is not
        // interactable, and the click on null adds nothing.
        Assert.Equal((30, 1, false), (asked, pressed, run.IsRunning));
        Assert.True(Said(stage, "WaitFor timeout"));

        Assert.False(master.IsActiveVisibleAndInteractable(button.Node));
        button.Interactable = true;
        Assert.True(master.IsActiveVisibleAndInteractable(master.FindByName("button")));
        // Hiding the parent is enough, though the button itself stays interactable.
        button.Node.Parent!.Active = false;
        Assert.False(master.IsActiveVisibleAndInteractable(button.Node));

        IEnumerator Steps()
        {
            yield return master.WaitFor(() => ++asked < 0, 1, 30);
            master.ClickButton(button.Node);
            master.ClickButton(null);
        }
    }

    static bool Said(TestStage stage, string text) => stage.Log.Exists(line => line.Text.EndsWith(text, StringComparison.Ordinal));
}
