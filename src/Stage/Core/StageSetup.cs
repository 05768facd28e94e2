namespace Stage;

/// <summary>What a program gives to the stage when it starts it.</summary>
public sealed class StageSetup
{
    public required IPainter Painter { get; init; }
    public required ISoundOut Sound { get; init; }
    /// <summary>Where progress is kept.</summary>
    public required string DataFolder { get; init; }
    /// <summary>Forgets the progress and the sign-in that the folder holds.</summary>
    public bool BeginsAnew { get; init; }
    /// <summary>Where the packed content lies.</summary>
    public required string BuildFolder { get; init; }
    /// <summary>The game's assemblies: templates may name their component classes.</summary>
    public IReadOnlyList<System.Reflection.Assembly> Game { get; init; } = [];
    /// <summary>From back to front.</summary>
    public IReadOnlyList<string> CanvasLayers { get; init; } = ["Default", "UIGameplay", "UIManager", "UIFocus", "UITop"];
    public string FirstScene { get; init; } = "";
    /// <summary>Whether pictures are really shown: the painter then hears of each one that is opened.</summary>
    public bool DrawsTextures { get; init; }
    /// <summary>Bundles are read without another thread, which frames that are moved by hand would outrun.</summary>
    public bool ReadsAtOnce { get; set; }
    /// <summary>Answers web calls in tests; the real web without it.</summary>
    public HttpMessageHandler? Web { get; init; }
    /// <summary>The machine's own services; none in tests.</summary>
    public IMachine? Machine { get; init; }
    /// <summary>The address of the game's server; empty plays without one, null takes that of the build.</summary>
    public string? ServerUrl { get; init; }
    /// <summary>Where the server inside the program listens, once it does; see <see cref="Stage.OwnServer"/>.</summary>
    public Task<string>? OwnServer { get; init; }
    /// <summary>The link that the player followed to start the game.</summary>
    public string LaunchLink { get; init; } = "";
    /// <summary>Opens the developers' tools, where the build has them.</summary>
    public bool IsDeveloper { get; init; }
    /// <summary>The date, where it is not the machine's.</summary>
    public Func<DateTime>? UtcNow { get; init; }
}

/// <summary>What only the program around the stage can do.</summary>
public interface IMachine
{
    string Clipboard { get; set; }
    bool KeepAwake { set; }
    /// <summary>The player's locale, as "pt-BR" or "pt_BR.UTF-8".</summary>
    string Locale { get; }
    /// <summary>The address was checked already.</summary>
    bool OpenLink(string url);
    /// <summary>What the window shows, when the present frame is drawn.</summary>
    void TakePicture(Action<Texture?> answer, Node? alone);
    /// <summary>Puts a copy of a picture where the player keeps his own. False where there is no such place.</summary>
    bool KeepPicture(string file);
    void Quit();
}
