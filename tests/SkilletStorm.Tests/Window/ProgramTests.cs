using System.Diagnostics;

namespace SkilletStorm.Tests.Window;

public class ProgramTests
{
    /// <summary>The whole program, as a player starts it: it opens its window, draws, sounds and ends by itself.</summary>
    [Fact]
    public async Task The_program_shows_its_first_picture()
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null, "there is no screen here: ./test brings one");
        var folder = Directory.CreateTempSubdirectory("skillet-program-").FullName;
        var picture = Path.Combine(folder, "first.png");
        using var program = Process.Start(new ProcessStartInfo("dotnet",
            [typeof(SkilletStorm.Desktop.Painter).Assembly.Location, "--data", Path.Combine(folder, "data"), "--size", "640x400", "--shot", picture, "--after",
                "0.5"]) { RedirectStandardError = true })!;
        var faults = await program.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        await program.WaitForExitAsync(TestContext.Current.CancellationToken);
        Assert.Equal((0, ""), (program.ExitCode, faults));
        var shown = Texture.FromImage(File.ReadAllBytes(picture))!;
        Assert.Equal((640, 400), (shown.Width, shown.Height));
        // The game keeps its shape, so this window has bars of 20 pixels above and below.
        Assert.Equal(shown.Pixels[0], shown.Pixels[19 * 640 + 320]);
        Directory.Delete(folder, true);
    }
}
