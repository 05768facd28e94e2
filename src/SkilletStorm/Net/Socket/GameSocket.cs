using System.Text.Json;
using SocketIOClient;
using SocketIOClient.Transport;

namespace SkilletStorm;

/// <summary>The connection to a real server.</summary>
sealed class GameSocket : IGameSocket
{
    readonly SynchronizationContext main = SynchronizationContext.Current!;
    readonly SocketIO client;
    Task opened = Task.CompletedTask, sent = Task.CompletedTask;
    bool isClosed;

    public GameSocket(string address)
    {
        var url = new Uri(address, UriKind.Absolute);
        client = new SocketIO(url.GetLeftPart(UriPartial.Authority), new SocketIOOptions
        {
            Path = url.AbsolutePath.TrimEnd('/'), Transport = TransportProtocol.WebSocket, AutoUpgrade = false, Reconnection = true,
            ReconnectionAttempts = int.MaxValue, ReconnectionDelay = 2000, ReconnectionDelayMax = 5000, RandomizationFactor = 0.5,
            ConnectionTimeout = TimeSpan.FromSeconds(20),
        });
        client.OnConnected += (_, _) => Later(() => Connected?.Invoke());
        client.OnDisconnected += (_, _) => Later(() => Disconnected?.Invoke());
        client.OnError += (_, _) => Later(() => Failed?.Invoke());
        client.OnReconnectError += (_, _) => Later(() => Failed?.Invoke());
        client.OnAny((name, response) =>
        {
            var answer = response.Count > 0 ? response.GetValue().Clone() : default;
            Later(() => Heard?.Invoke(name, answer));
        });
    }

    public event Action? Connected, Disconnected, Failed;
    public event Action<string, JsonElement>? Heard;

    public void Open() => opened = Task.Run(async () =>
    {
        try
        {
            await client.ConnectAsync().ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            Later(() =>
            {
                StageLog.Warning($"The socket does not open: {exception.Message}");
                Failed?.Invoke();
            });
        }
    });

    /// <summary>One after the other, in the order of the calls.</summary>
    public void Emit(string name, string data, Action? onLost = null)
    {
        sent = Send(sent);

        async Task Send(Task before)
        {
            await before.ConfigureAwait(false);
            try
            {
                await client.EmitAsync(name, data).ConfigureAwait(false);
            }
            catch (Exception)
            {
                // The connection broke off; the client is on its way to a new one.
                if (onLost != null) Later(onLost);
            }
        }
    }

    void Later(Action call) => main.Post(_ =>
    {
        if (!isClosed) call();
    }, null);

    public void Dispose()
    {
        isClosed = true;
        client.Options.Reconnection = false; // a client that comes back after this would end the program
        _ = Task.Run(End);
    }

    /// <summary>A client that is only disposed of leaves its line open, or still opens it afterwards.</summary>
    async Task End()
    {
        await Task.WhenAll(opened, sent).ConfigureAwait(false);
        await client.DisconnectAsync().ConfigureAwait(false);
        client.Dispose();
    }
}
