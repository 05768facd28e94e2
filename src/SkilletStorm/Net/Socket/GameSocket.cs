using System.Security.Cryptography;
using System.Text.Json;
using SocketIOClient;
using SocketIOClient.Common;

namespace SkilletStorm;

/// <summary>The connection to a real server. It comes back by itself and not by the client's own means, which go on after the client has ended.</summary>
sealed class GameSocket : IGameSocket
{
    const float FirstPause = 2, LongestPause = 5;

    readonly SynchronizationContext main = SynchronizationContext.Current!;
    readonly SocketIO client;
    Task sent = Task.CompletedTask;
    float pause = FirstPause;
    bool isClosed;

    public GameSocket(string address)
    {
        var url = new Uri(address, UriKind.Absolute);
        client = new SocketIO(new Uri(url.GetLeftPart(UriPartial.Authority)), new SocketIOOptions
        {
            Path = url.AbsolutePath.TrimEnd('/'), Transport = TransportProtocol.WebSocket, AutoUpgrade = false, Reconnection = false,
            ConnectionTimeout = TimeSpan.FromSeconds(20),
        });
        client.OnConnected += (_, _) => Later(() =>
        {
            pause = FirstPause;
            Connected?.Invoke();
        });
        client.OnDisconnected += (_, _) => Later(() =>
        {
            ComeBack();
            Disconnected?.Invoke();
        });
        client.OnError += (_, _) => Later(() => Failed?.Invoke());
        client.OnAny((name, said) =>
        {
            var words = JsonDocument.Parse(said.RawText).RootElement;
            Later(() => Heard?.Invoke(name, words.GetArrayLength() > 1 ? words[1] : default));
            return Task.CompletedTask;
        });
    }

    public event Action? Connected, Disconnected, Failed;
    public event Action<string, JsonElement>? Heard;

    public void Open() => Task.Run(async () =>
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
                ComeBack();
                Failed?.Invoke();
            });
        }
    });

    /// <summary>Not all players at once, when a server is there again. A broken line has no part in the luck of the game.</summary>
    void ComeBack()
    {
        Tween.Delay(pause * (0.5f + RandomNumberGenerator.GetInt32(100) / 100f), () =>
        {
            if (!isClosed) Open();
        }).InRealTime();
        pause = Math.Min(pause * 2, LongestPause);
    }

    /// <summary>One after the other, in the order of the calls.</summary>
    public void Emit(string name, string data, Action? onLost = null)
    {
        sent = Send(sent);

        async Task Send(Task before)
        {
            await before.ConfigureAwait(false);
            try
            {
                await client.EmitAsync(name, [data]).ConfigureAwait(false);
            }
            catch (Exception)
            {
                // The connection broke off, and a new one is on its way.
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
        _ = Task.Run(client.Dispose);
    }
}
