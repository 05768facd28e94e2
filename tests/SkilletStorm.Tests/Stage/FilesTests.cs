/*
 * Pins down how Files.Inside turns a relative path into a full one under a folder, or into null
 * when the path would leave it.
 */
namespace SkilletStorm.Tests.Stage;

public class FilesTests
{
    [Theory]
    [InlineData("a/b.json", "a/b.json")]
    [InlineData("//a/b.json", "a/b.json")]
    [InlineData(@"\a\b.json", "a/b.json")]
    [InlineData("a/../c", "c")]
    [InlineData("", "")]
    [InlineData("../data2/x", null)]
    [InlineData("a/../../x", null)]
    [InlineData(@"..\x", null)]
    [InlineData("a\0b", null)]
    public void Paths_stay_inside(string relative, string? expected)
    {
        var folder = Path.GetFullPath("/games/data");
        // An expected "" is the folder itself, without the slash at its end.
        Assert.Equal(expected == null ? null : Path.GetFullPath(Path.Combine(folder, expected)), Files.Inside(folder + "/", relative));
    }
}
