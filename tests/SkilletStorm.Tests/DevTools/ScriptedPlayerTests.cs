using Gameplay;

namespace SkilletStorm.Tests.DevTools;

public sealed class ScriptedPlayerTests
{
    /// <summary>From the title through the lessons and the map, all by the names of what is on the screen.</summary>
    [Fact]
    public void They_play_the_first_three_levels()
    {
        using var stage = new TestStage("StartGame", null, Content.FindFolder(), typeof(GameManager).Assembly);
        App.IsDeveloper = true;
        DeveloperTools.Open("all");
        try { stage.Until(() => stage.Log.Exists(line => line.Text.EndsWith("Finish Test", StringComparison.Ordinal)), 1500, "through"); }
        finally
        {
            if (Environment.GetEnvironmentVariable("SHOW") != null)
                File.WriteAllLines("/tmp/script.log", stage.Log.Select(l => l.Text));
        }
        Assert.Equal(3, DataManager.GetInstance().GetRestaurantLevels(1));
        Assert.DoesNotContain(stage.Log, line => line.Text.EndsWith("WaitFor timeout", StringComparison.Ordinal));
    }
}
