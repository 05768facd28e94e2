using SkilletStorm.Desktop;

namespace SkilletStorm.Tests.Window;

public class OptionsTests
{
    [Theory]
    [InlineData("--mute", "SkilletStorm")]
    [InlineData("--show UITips", "SkilletStorm-trials")]
    [InlineData("--scenario all", "SkilletStorm-trials")]
    [InlineData("--data mine --show UITips", "mine")]
    public void What_makes_up_progress_keeps_away_from_that_of_the_player(string words, string folder) =>
        Assert.Equal(folder, Path.GetFileName(Options.Read(words.Split(' ')).Data));
}
