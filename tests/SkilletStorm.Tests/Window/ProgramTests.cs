using System.Diagnostics;
using SkilletStorm.Desktop;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Window;

public sealed class ProgramTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("skillet-program-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    string Picture => Path.Combine(folder, "first.png");
    string Data => Path.Combine(folder, "data");
    string[] missing = [];

    async Task<(int Code, string Said)> Run(params string[] options)
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null, "there is no screen here: ./test brings one");
        var start = new ProcessStartInfo("dotnet",
            [typeof(Painter).Assembly.Location, "--data", Data, "--size", "640x520", "--shot", Picture, "--after", "0.5", .. options])
        {
            RedirectStandardError = true, RedirectStandardOutput = true,
        };
        foreach (var name in missing) start.Environment[name] = "nowhere";
        using var program = Process.Start(start)!;
        using var limit = new CancellationTokenSource(TimeSpan.FromMinutes(2)); // one that never ends must not hold up all other tests
        using var stop = limit.Token.Register(program.Kill);
        var said = await Task.WhenAll(program.StandardError.ReadToEndAsync(), program.StandardOutput.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, string.Concat(said));
    }

    /// <summary>For what it says only after a while. Where the machine is busy it may end before, and starts again with more time.</summary>
    async Task<(int Code, string Said)> RunUntilItSpeaks(params string[] options) =>
        await Run([.. options, "--after", "4"]) is { Said: not "" } end ? end : await Run([.. options, "--after", "20"]);

    /// <summary>The whole program, as a player starts it: it opens its window, draws, sounds, starts its server and ends by itself.</summary>
    [Fact]
    public async Task The_program_shows_its_first_picture()
    {
        Assert.Equal((0, ""), await Run());
        var shown = Texture.FromImage(File.ReadAllBytes(Picture))!;
        Assert.Equal((640, 520), (shown.Width, shown.Height));
        // The game is never higher than 4:3, so this window has bars of 20 pixels above and below.
        Assert.Equal(shown.Pixels[0], shown.Pixels[19 * 640 + 320]);
    }

    [Theory]
    [InlineData("DISPLAY WAYLAND_DISPLAY", "finds no screen")]
    [InlineData("SDL_OPENGL_LIBRARY", "finds no OpenGL")]
    public async Task What_the_machine_lacks_is_named(string variables, string said)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "the others always have both");
        missing = variables.Split(' ');
        var end = await Run();
        Assert.Equal(1, end.Code);
        Assert.Contains(said, end.Said, StringComparison.Ordinal);
    }

    /// <summary>A folder takes the place of one file, so that it cannot be written.</summary>
    [Theory]
    [InlineData("lock", 1, "The progress cannot be kept in")]
    [InlineData("server.db", 0, "The server cannot start")]
    public async Task Trouble_with_the_data_folder_is_named(string file, int code, string said)
    {
        Directory.CreateDirectory(Path.Combine(Data, file));
        var end = await RunUntilItSpeaks();
        Assert.Equal(code, end.Code);
        Assert.StartsWith(said, end.Said, StringComparison.Ordinal);
    }

    /// <summary>The proxy that the environment names is none for this machine, neither for requests nor for the socket.</summary>
    [Fact]
    public async Task A_server_on_this_machine_is_reached_past_a_proxy()
    {
        missing = ["http_proxy"];
        using var server = new GameServer();
        server.Files.AddShipped();
        Assert.Equal((0, ""), await Run("--server", server.Url, "--show", "social/UISocial", "--after", "3"));
        Assert.NotEmpty(server.Heard("user_connect_socket"));
    }

    [Fact]
    public async Task A_server_that_does_not_run_is_missed()
    {
        const string nobody = "http://127.0.0.1:1";
        Assert.Equal((0, $"No server answers at {nobody} yet.{Environment.NewLine}"), await RunUntilItSpeaks("--server", nobody));
    }

    [Fact]
    public async Task A_second_start_hands_its_link_to_the_game_that_runs()
    {
        const string link = "skilletstorm://open?evt_wt=1";
        using var first = new DataFolder(Data);
        Assert.Equal(DataFolder.Claim.Held, first.Take(""));
        var second = Run(link);
        string? taken = null;
        while (taken == null && !second.IsCompleted)
        {
            await Task.Delay(20, TestContext.Current.CancellationToken);
            taken = first.TakeLink();
        }
        Assert.Equal((link, (0, "")), (taken, await second));
    }

    /// <summary>What is asked before the server listens waits for it, and the game never learns the port.</summary>
    [Fact]
    public void The_server_inside_is_reached_by_an_address_that_never_changes()
    {
        using var server = new ServerInside(Data);
        using var host = new StageHost(new()
        {
            Painter = new DrawnFrame(), Sound = new HeardSounds(), DataFolder = Data, BuildFolder = Content.FindFolder(), ServerUrl = OwnServer.Address,
            OwnServer = server.Address,
        });
        using var call = WebCall.Get(App.ServerUrl + "/files/remote_metas.txt").Limit(30).Send();
        server.Start();
        for (; !call.IsDone; Thread.Sleep(10)) host.Step(0.01);
        Assert.Contains(OwnServer.Address + "/files/a/table_combo.json", call.Text);
    }
}
