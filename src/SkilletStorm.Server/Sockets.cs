/*
 * Carries events between the game and the server as short text packets over WebSockets. Serve
 * lives as long as its connection: it reads packets and passes each to Take through server.Do,
 * while Connection.Write drains a queue of outgoing text beside it. Take lists the connection once
 * it has sent Connect, and only then does Hear get its events, first to learn the player from a
 * token, then to run the router's answers. Emit, Hear and SendLate only put text in the queue, so
 * none of them waits for the network.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;

namespace SkilletStorm.Server;

/// <summary>The open connections, over which the server speaks unasked. Players are known after "user_connect_socket".</summary>
public sealed class Sockets(GameServer server)
{
    const string Hello = "user_connect_socket";
    // What a packet is, by its first letters.
    const string Open = "0", Ping = "2", Pong = "3", Connect = "40", Disconnect = "41", Event = "42";
    /// <summary>
    /// 65,536 bytes: the size of the read buffer, and what the game is told as maxPayload.
    /// </summary>
    const int LongestPacket = 1 << 16;
    /// <summary>
    /// A ping goes out after 25 seconds with nothing to send, and a read gives up after 45. The
    /// game is told the difference, 20,000 milliseconds, as pingTimeout.
    /// </summary>
    static readonly TimeSpan pingTime = TimeSpan.FromSeconds(25), silence = TimeSpan.FromSeconds(45);

    /// <summary>
    /// Connections between their Connect packet and their end; one that is open but not yet in here
    /// hears no Emit.
    /// </summary>
    readonly List<Connection> connections = [];

    /// <summary>Answers that <see cref="Mischief"/> holds back.</summary>
    readonly List<(DateTime At, Action Send)> late = [];

    /// <summary>The players who are connected.</summary>
    public List<Account> Players => [.. connections.Select(connection => connection.Player).OfType<Account>().Distinct()];

    /// <summary>Tells one player.</summary>
    public void Emit(Account player, string name, object? data = null, string msg = "") => Emit(connection => connection.Player == player, name, data, msg);

    /// <summary>Tells all who entered the room.</summary>
    public void Emit(string room, string name, object? data = null) => Emit(connection => connection.Rooms.Contains(room), name, data);

    /// <summary>The player hears the room no longer.</summary>
    public void Leave(Account player, string room)
    {
        foreach (var connection in connections)
            if (connection.Player == player) connection.Rooms.Remove(room);
    }

    /// <summary>Ends the connections of one player.</summary>
    public void Close(Account player)
    {
        // FindAll makes a new list, so removing from connections does not disturb the loop.
        foreach (var connection in connections.FindAll(connection => connection.Player == player))
        {
            // Taken out at once, so that nothing more is emitted to it; when Serve ends and
            // forgets it again, that does nothing.
            connections.Remove(connection);
            connection.Break();
        }
    }

    /// <summary>Breaks all connections, as a bad network does.</summary>
    public void Cut()
    {
        // These stay listed until the broken read ends each Serve, which then forgets its own.
        foreach (var connection in connections.ToArray()) connection.Break();
    }

    void Emit(Func<Connection, bool> to, string name, object? data, string msg = "")
    {
        foreach (var connection in connections)
            if (to(connection)) connection.Send(name, 0, msg, data);
    }

    internal async Task Serve(HttpContext context)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        // Abort makes a pending read fail, and that is how Break brings Serve to its finally
        // block.
        var connection = new Connection(socket.Abort);
        // Not awaited here, since it has to run beside the reading; the finally block waits for it
        // before the socket is disposed.
        var sending = connection.Write(socket);
        try
        {
            // Queued before the first read, so that it goes out ahead of any answer.
            connection.Send(Open + Json.Write(new
            {
                sid = connection.Id, upgrades = Array.Empty<string>(), pingInterval = (int)pingTime.TotalMilliseconds,
                pingTimeout = (int)(silence - pingTime).TotalMilliseconds, maxPayload = LongestPacket,
            }));
            while (await Read(socket) is { } packet) server.Do(() => Take(connection, packet));
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or JsonException or IOException)
        {
            // Whoever is gone or talks nonsense comes back by himself.
        }
        finally
        {
            // First no Emit finds the connection, then the closed queue lets Write send what is
            // left and stop.
            Forget(connection);
            connection.End();
            await sending;
        }
    }

    static async Task<string?> Read(WebSocket socket)
    {
        var buffer = new byte[LongestPacket];
        var length = 0;
        while (length < buffer.Length)
        {
            // Each part of a packet gets a new 45 seconds. Running out throws
            // OperationCanceledException, which Serve takes as the end.
            using var limit = new CancellationTokenSource(silence);
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), limit.Token);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length += part.Count;
            if (part.EndOfMessage) return Encoding.UTF8.GetString(buffer, 0, length);
        }
        // The buffer is full and the packet goes on, so the connection ends. One of exactly 65,536
        // bytes has already returned above.
        return null;
    }

    internal void Forget(Connection connection) => server.Do(() => connections.Remove(connection));

    /// <summary>
    /// Other packets, such as a Pong, need no answer: their arrival alone has ended the wait in
    /// Read.
    /// </summary>
    internal void Take(Connection connection, string packet)
    {
        if (packet == Ping) connection.Send(Pong);
        else if (packet.StartsWith(Connect, StringComparison.Ordinal))
        {
            connection.Send(Connect + Json.Write(new { sid = connection.Id }));
            // A second Connect must not list it twice, or each Emit would reach it twice.
            if (!connections.Contains(connection)) connections.Add(connection);
        }
        else if (packet.StartsWith(Disconnect, StringComparison.Ordinal)) connections.Remove(connection);
        else if (packet.StartsWith(Event, StringComparison.Ordinal) && connections.Contains(connection))
        {
            // A number before the list asks for a receipt, which the game never does.
            var words = JsonDocument.Parse(packet.AsMemory(packet.IndexOf('['))).RootElement;
            // For 42["name",{"a":1}] the name is words[0] and the fields come from words[1];
            // without a second word there are none.
            Hear(connection, words[0].GetString()!, words.GetArrayLength() > 1 ? Fields(words[1]) : []);
        }
    }

    void Hear(Connection connection, string name, Dictionary<string, string> fields)
    {
        var call = new Call(server, name, fields) { Connection = connection };
        server.Remember(call);
        if (name == Hello)
        {
            // A token that is not good also clears the player whom this connection had before.
            connection.Player = server.Tokens.Find(call.Text("token"));
            if (connection.Player == null) connection.Send(name + "_result", 401, "", null);
            else connection.Send(name + "_result", 0, "", new { user_id = connection.Player.Id });
        }
        else if (connection.Player != null && server.Router.FindEvent(name) is { } answer)
        {
            call.Account = server.Accounts.Find(connection.Player.Id)!;
            var reply = server.WithMischief(call, () => server.Guarded(call, () => answer(call) ?? Reply.None));
            // No event goes back for an empty answer, for an HTTP failure, which has no place in a
            // packet, or for a negative wait.
            if (reply == Reply.None || reply.HttpStatus != 200 || reply.Wait < 0) return;
            if (reply.Wait > 0) late.Add((server.Now.AddSeconds(reply.Wait), Send));
            else Send();

            // Success is 0 in events, so 200 becomes 0, while a refusal such as 404 keeps its
            // number.
            void Send() => connection.Send(name + "_result", reply.Status == 200 ? 0 : reply.Status, reply.Message, reply.Data);
        }
    }

    internal void SendLate()
    {
        // Works on a copy, because each answer leaves the list before it is sent.
        foreach (var answer in late.FindAll(answer => answer.At <= server.Now))
        {
            late.Remove(answer);
            answer.Send();
        }
    }

    /// <summary>The game sends a record as a text.</summary>
    static Dictionary<string, string> Fields(JsonElement argument)
    {
        // The text is itself JSON and is parsed a second time.
        if (argument.ValueKind == JsonValueKind.String) argument = JsonDocument.Parse(argument.GetString()!).RootElement;
        // Strings lose their quotes, while nested objects and lists stay as JSON text for the call
        // to read.
        return argument.EnumerateObject().ToDictionary(member => member.Name, member => member.Value.ToString());
    }

    /// <param name="abort">Ends it without a word.</param>
    internal sealed class Connection(Action abort)
    {
        /// <summary>
        /// Without a limit, so that Send returns at once however slow the network is.
        /// </summary>
        readonly Channel<string> waiting = Channel.CreateUnbounded<string>();

        public string Id { get; } = Guid.NewGuid().ToString("N");
        public Account? Player { get; set; }
        public HashSet<string> Rooms { get; } = [];

        public void Send(string name, int status, string msg, object? data) =>
            Send(Event + Json.Write(new object[] { name, new { status, msg, data } }));

        /// <summary>
        /// After End the write is refused and the packet dropped without an error, as for a late
        /// answer to someone who has left.
        /// </summary>
        public void Send(string packet) => waiting.Writer.TryWrite(packet);

        /// <summary>What has not been written yet.</summary>
        public ChannelReader<string> Waiting => waiting.Reader;

        public void Break() => abort();

        public void End() => waiting.Writer.TryComplete();

        public async Task Write(WebSocket socket)
        {
            try
            {
                while (true)
                {
                    // Made anew in each round, so the 25 seconds count from the last packet sent.
                    using var pause = new CancellationTokenSource(pingTime);
                    string packet;
                    // Once the queue is closed and empty this throws ChannelClosedException, which
                    // ends the loop.
                    try { packet = await waiting.Reader.ReadAsync(pause.Token); }
                    catch (OperationCanceledException) { packet = Ping; }
                    await socket.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, true, CancellationToken.None);
                }
            }
            catch (Exception e) when (e is ChannelClosedException or WebSocketException or OperationCanceledException or ObjectDisposedException or IOException)
            {
                // The reading side ends the connection.
            }
        }
    }
}
