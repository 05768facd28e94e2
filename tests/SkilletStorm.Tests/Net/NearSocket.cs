/*
 * Joins the game and the test server's sockets by plain calls. Open makes a line, Emit hands
 * packets to the server, and Listen, which has to be called again and again, takes what waits on
 * the line. Events go through Later to the context captured at construction, so this must be
 * created where one is set. A lost line is opened again after three seconds.
 */
using System.Text.Json;
using SkilletStorm.Server;

namespace SkilletStorm.Tests;

/// <summary>A connection to the server of a test without a network between them: what one side says, the other hears in the next frame.</summary>
sealed class NearSocket(ServerStage stage) : IGameSocket
{
    const string Connect = "40", Event = "42";
    const float ComesBackAfter = 3;

    readonly SynchronizationContext main = SynchronizationContext.Current!;
    Sockets.Connection? line;
    bool isClosed;

    public event Action? Connected, Disconnected, Failed;
    public event Action<string, JsonElement>? Heard;

    public void Open()
    {
        // Dispose does not cancel a planned return, so Open can still be called afterwards.
        if (isClosed) return;
        if (!stage.IsConnected)
        {
            Later(() => Failed?.Invoke());
            ComeBack();
            return;
        }
        line = new(Break);
        Say(Connect);
        Later(() => Connected?.Invoke());
    }

    public void Emit(string name, string data, Action? onLost = null)
    {
        // Without a line the packet is dropped, not kept for later.
        if (line != null) Say(Event + Json.Write(new[] { name, data }));
        else if (onLost != null) Later(onLost);
    }

    /// <summary>Takes what the server has said.</summary>
    public void Listen()
    {
        if (!stage.IsConnected && line != null) Break();
        while (line?.Waiting.TryRead(out var packet) == true)
        {
            if (!packet.StartsWith(Event, StringComparison.Ordinal)) continue;
            var words = JsonDocument.Parse(packet.AsMemory(Event.Length)).RootElement;
            Later(() => Heard?.Invoke(words[0].GetString()!, words[1]));
        }
    }

    void Say(string packet) => stage.Server.Do(() => stage.Server.Sockets.Take(line!, packet));

    void Break()
    {
        HangUp();
        Later(() => Disconnected?.Invoke());
        ComeBack();
    }

    void HangUp()
    {
        if (line != null) stage.Server.Sockets.Forget(line);
        line = null;
    }

    void ComeBack() => Tween.Delay(ComesBackAfter, Open).InRealTime();

    void Later(Action call) => main.Post(_ =>
    {
        // Tested when the call runs, so calls already posted are dropped after Dispose.
        if (!isClosed) call();
    }, null);

    public void Dispose()
    {
        isClosed = true;
        HangUp();
    }
}
