/*
 * Checks which folder keeps the progress and whether it begins anew. Showing a screen or playing
 * scenarios moves it to a trials folder, unless --data names one, and that one is not begun anew.
 */
using SkilletStorm.Desktop;

namespace SkilletStorm.Tests.Window;

public class OptionsTests
{
    [Theory]
    [InlineData("--mute", "SkilletStorm", false)]
    [InlineData("--show UITips", "SkilletStorm-trials", true)]
    [InlineData("--scenario all", "SkilletStorm-trials", true)]
    [InlineData("--scenario PlayGame", "SkilletStorm-trials", false)]
    [InlineData("--data mine --show UITips", "mine", false)]
    public void What_makes_up_progress_keeps_away_from_that_of_the_player(string words, string folder, bool beginsAnew)
    {
        var options = Options.Read(words.Split(' '));
        Assert.Equal((folder, beginsAnew), (Path.GetFileName(options.Data), options.BeginsAnew));
    }
}
