/*
 * Connects the game's GameSocketManager to a server on a ServerStage and checks what becomes of
 * messages, tokens and connections when either side ends them. Say puts a message into the queue
 * or sends it, Listener collects what comes back, and UntilHeard waits for the other side. The
 * manager is one shared instance, so each test adds it to a new node before it uses it.
 */
using SkilletStorm;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Net;

public sealed class SocketTests
{
    sealed class Line { public string text = ""; }

    /// <summary>Says "echo NUMBER" and hears it in the room.</summary>
    sealed class Listener : ISocketSession
    {
        public List<string> Heard { get; } = [];
        public int Times { get; private set; }

        public void Subscribe() => GameSocketManager.Instance.On<Line>("test_line", line => Heard.Add(line.data!.text));
        public void Unsubscribe() => GameSocketManager.Instance.Off("test_line");
        /// <summary>
        /// This counts connections, so a reconnection can be told from the first one.
        /// </summary>
        public void OnUserConnected() => Times++;
    }

    static void Say(string text) => GameSocketManager.Instance.EmitIfConnectOrQueue("test_say", Json.Write(new { text }));

    [Fact]
    public void What_is_said_without_a_connection_arrives_later_and_in_order()
    {
        using var stage = new ServerStage();
        stage.Server.Router.On("test_say", call =>
        {
            // The speaker enters the room before the line is sent to it, or he would not hear his
            // own words.
            call.Enter("test");
            call.Server.Sockets.Emit("test", "test_line", new { text = $"{call.Account.Name}: {call.Text("text")}" });
            return null;
        });
        var listener = new Listener();
        new Node("Socket").Add<GameSocketManager>().Add(listener);
        stage.LogIn("Ada");
        // The token is expired before the first connection, so the socket has to get a new one
        // while two messages are waiting.
        stage.Server.Tokens.Expire();
        Say("one");
        Say("two");
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => listener.Heard.Count == 2);

        stage.Server.Sockets.Cut();
        // The game must have noticed the cut before the next words, so that they are really said
        // without a connection.
        stage.UntilHeard(() => !GameSocketManager.Instance.IsConnected);
        Say("three");
        stage.UntilHeard(() => listener.Heard.Count == 3);
        Say("four");
        stage.UntilHeard(() => listener.Heard.Count == 4);
        Assert.Equal(["Ada: one", "Ada: two", "Ada: three", "Ada: four"], listener.Heard);
        // There was one connection at the start and one after the cut.
        Assert.Equal(2, listener.Times);
    }

    [Fact]
    public void What_an_account_has_left_unsaid_is_not_said_by_the_next()
    {
        using var stage = new ServerStage();
        var socket = new Node("Socket").Add<GameSocketManager>();
        stage.LogIn("Ada");
        Say("one");
        // Ending the requests must also empty the queue, so that "one" does not go out with the
        // next connection.
        APIHandler.EndRequests();
        Say("two");
        socket.InitSocket();
        stage.UntilHeard(() => stage.Server.Heard("test_say").Count > 0);
        // The first message that arrives must be the later one. Waiting for any message is enough,
        // as the queue keeps its order.
        Assert.Equal("two", stage.Server.Heard("test_say")[0].Text("text"));
        APIHandler.EndRequests();
        Assert.False(socket.IsConnected);
    }

    [Fact]
    public void A_token_that_is_renewed_for_the_socket_ends_with_its_account()
    {
        using var stage = new ServerStage();
        var socket = new Node("Socket").Add<GameSocketManager>();
        stage.LogIn();
        stage.Server.Tokens.Expire();
        // The delay keeps the renewal on its way long enough for the account to end in the
        // meantime.
        stage.Server.Mischief.Delay(APIPath.USER_USER_REFRESH_TOKEN, 1);
        socket.InitSocket();
        stage.UntilHeard(() => stage.OnTheWay > 0);
        APIHandler.EndRequests();
        (DataLoginUtils.Token, DataLoginUtils.RefreshToken) = ("", "");
        // Two seconds are more than the delay of one, so a late answer would have come by now and
        // filled the empty tokens again.
        stage.Advance(2);
        Assert.Equal(("", ""), (DataLoginUtils.Token, DataLoginUtils.RefreshToken));
    }

    [Fact]
    public void Whoever_starts_the_game_is_logged_in_and_connected()
    {
        using var stage = new ServerStage("StartGame");
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        stage.Until(() => DataLoginUtils.IsLoginedServer(), 60, "logged in");
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected, "connected");
        // The server knows exactly one connected player, and it is the account that the game has
        // stored.
        Assert.Equal(DataLoginUtils.SyncUserId, Assert.Single(stage.Server.Sockets.Players).Id);
    }

    /// <summary>Else a duel could begin with somebody who has gone.</summary>
    [Fact]
    public void A_connection_that_is_given_up_ends_on_the_server_too()
    {
        using var stage = new ServerStage();
        var socket = new Node("Socket").Add<GameSocketManager>();
        stage.LogIn();
        socket.InitSocket();
        stage.UntilHeard(() => socket.IsConnected);
        socket.CloseSocket();
        // The count starts at 1, so the wait can end only after the server has really reported
        // nobody.
        var players = 1;
        stage.UntilHeard(() =>
        {
            stage.Server.Do(() => players = stage.Server.Sockets.Players.Count);
            return players == 0;
        });
    }

    [Fact]
    public void A_deleted_account_loses_its_connection()
    {
        using var stage = new ServerStage();
        var socket = new Node("Socket").Add<GameSocketManager>();
        stage.LogIn();
        socket.InitSocket();
        stage.UntilHeard(() => socket.IsConnected);
        // The game does not close the socket itself here. The connection has to end because the
        // account does.
        stage.Post<APIResultBase>(new APIUserDeleteAccount());
        stage.UntilHeard(() => !socket.IsConnected);
    }
}
