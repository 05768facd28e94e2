using SkilletStorm.Server;

namespace SkilletStorm.Desktop;

/// <summary>The game's server in this process. It starts on another thread; what the game asks meanwhile waits for it.</summary>
/// <param name="data">The folder of its records. Without one it serves a preview: it keeps nothing, and tells of every event.</param>
sealed class ServerInside(string? data) : IDisposable
{
    readonly TaskCompletionSource<string> address = new(TaskCreationOptions.RunContinuationsAsynchronously);
    GameServer? server;
    Task? starting;

    public Task<string> Address => address.Task;

    /// <summary>Only the first call counts.</summary>
    public void Start()
    {
        if (starting != null) return;
        var main = SynchronizationContext.Current!;
        starting = Task.Run(() =>
        {
            try
            {
                server = GameServer.Start(data, url: OwnServer.Address);
                if (data == null) server.Files.Newcomers.Clear();
                if (server.SetAside is { } aside) App.Warn("Trouble/SERVER_DAMAGED", Path.GetFileName(aside));
                address.SetResult(server.Address);
            }
            // Whatever it is, the game is whole without.
            catch (Exception e)
            {
                main.Post(_ => PlayAlone(e), null);
                address.SetCanceled();
            }
        });
    }

    static void PlayAlone(Exception why)
    {
        App.ServerUrl = "";
        StageLog.Error($"The server cannot start: {why.Message}");
        App.Warn("Trouble/NO_SERVER");
    }

    public void Dispose()
    {
        starting?.Wait();
        server?.Dispose();
    }
}
