namespace SkilletStorm.Server;

/// <summary>Everything that the server remembers, in one file.</summary>
sealed class Store : IDisposable
{
    sealed class Everything
    {
        public Accounts Accounts { get; set; } = new();
        public Tokens Tokens { get; set; } = new();
        public States Shared { get; set; } = new();
    }

    readonly GameServer server;
    readonly string? file;
    readonly Everything all = new();
    readonly Timer? writer;
    bool isChanged;

    public Store(GameServer server, string? folder)
    {
        this.server = server;
        if (folder == null) return;
        file = Path.Combine(Directory.CreateDirectory(folder).FullName, "players.json");
        if (File.Exists(file)) all = Json.Read<Everything>(File.ReadAllText(file)) ?? all;
        writer = new Timer(_ => Write(), null, 1000, 1000);
    }

    public Accounts Accounts => all.Accounts;
    public Tokens Tokens => all.Tokens;
    public States Shared => all.Shared;

    public void Changed() => isChanged = true;

    void Write() => server.Do(() =>
    {
        if (!isChanged || file == null) return;
        isChanged = false;
        File.WriteAllText(file + ".new", Json.Write(all));
        File.Move(file + ".new", file, true);
    });

    public void Dispose()
    {
        writer?.Dispose();
        Write();
    }
}
