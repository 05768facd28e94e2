namespace SkilletStorm.Desktop;

/// <summary>What the program was started with.</summary>
sealed record Options
{
    const double OpensWithin = 20;

    const string ForPlayers = """
        Skillet Storm
          --data DIR         keeps the progress in this folder
          --size 1280x720    the size of the window
          --mute             no sound
          --server ADDRESS   plays with this server, as ./serve starts one, in place of the game's own;
                             "none" plays without any
          --account NAME     "Log in" signs in at the server as this player; all folders that do so share one save
          --show NAME        opens one screen by the name or the path of its template, as UITips,
                             or a level: level/1/3 is the third one of the first restaurant
          --shot FILE        writes a picture of the window to this PNG file and ends
          --after SECONDS    when to take the picture, counted from the opening of that screen; 1 without this option
        """;

    const string ForDevelopers = """

          --developer        for developers: with their panels, keys (W and L end a level, 0 to 9 are its speed) and values
                             in place of the game's own
          --scenario NAME    for developers: the game plays by itself, as PlayTutorial, PlayGame or all, and tells what it does
        """;

    string? namedFolder;

    public static string Help => BuildSettings.HasDeveloperTools ? ForPlayers + ForDevelopers : ForPlayers;

    /// <summary>Previews and scenarios make up progress, so they keep away from the player's unless they are told otherwise.</summary>
    public string Data => namedFolder ?? Files.OfUser(Show == null && Scenario == null ? "SkilletStorm" : "SkilletStorm-trials");

    /// <summary>What one preview has made up must not change the next one. Scenarios go on where the last one ended, but all of them begin with a new player.</summary>
    public bool BeginsAnew => namedFolder == null && (Show != null || Scenario == "all");

    /// <summary>Null for one that suits the screen.</summary>
    public (int Width, int Height)? Size { get; private set; }
    public bool IsMuted { get; private set; }
    /// <summary>Empty for none, null without the option.</summary>
    public string? Server { get; private set; }
    /// <summary>Nobody names another.</summary>
    public bool HasOwnServer => Server == null && BuildSettings.Get("ServerUrl") == "";
    public string? Account { get; private set; }
    public string? Show { get; private set; }
    public string? Shot { get; private set; }
    /// <summary>When to take the picture. Of a screen that does not open there is one too, which may show why.</summary>
    public double After
    {
        get => field + (Show == null ? 0 : ScreenPreview.OpenedAt ?? OpensWithin);
        private set;
    } = 1;
    public bool IsDeveloper { get; private set; }
    public string? Scenario { get; private set; }
    /// <summary>The link that started the game.</summary>
    public string Link { get; private set; } = "";

    /// <summary>Throws FormatException with a text for the person who typed it.</summary>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            string Next() => ++i < words.Length ? words[i] : throw new FormatException($"{word} needs a value");
            switch (word)
            {
                case "--data": options.namedFolder = Path.GetFullPath(Next()); break;
                case "--size":
                    if (Next().Split('x') is not [var w, var h] || !int.TryParse(w, out var width) || !int.TryParse(h, out var height) || width < 160
                        || height < 90)
                        throw new FormatException("--size needs a width and a height, as in --size 1280x720");
                    options.Size = (width, height);
                    break;
                case "--mute": options.IsMuted = true; break;
                case "--server":
                    options.Server = Next() is var address && address == "none" ? ""
                        : Uri.TryCreate(address, UriKind.Absolute, out var server) && server.Scheme is "http" or "https" ? server.AbsoluteUri
                        : throw new FormatException("--server needs none or an address, as in --server http://127.0.0.1:8470");
                    break;
                case "--account": options.Account = Next(); break;
                case "--show": options.Show = Next(); break;
                case "--shot": options.Shot = Path.GetFullPath(Next()); break;
                case "--after":
                    if (!double.TryParse(Next(), out var seconds) || seconds < 0) throw new FormatException("--after needs a number of seconds");
                    options.After = seconds;
                    break;
                case "--developer" when BuildSettings.HasDeveloperTools: options.IsDeveloper = true; break;
                case "--scenario" when BuildSettings.HasDeveloperTools: (options.IsDeveloper, options.Scenario) = (true, Next()); break;
                case var link when link.Contains("://", StringComparison.Ordinal): options.Link = link; break;
                default: throw new FormatException($"Unknown option: {word}");
            }
        }
        return options;
    }
}
