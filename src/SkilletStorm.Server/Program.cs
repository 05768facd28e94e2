/*
 * Reads the options, starts the server on the chosen folder and then only waits, while requests
 * are answered on other threads. A signal sets the event, which lets the main thread go on to
 * dispose the server. It returns 0 after help or a normal end, 2 for a bad option.
 */
using SkilletStorm.Server;

const string Help = """
    The game's server. Several games on this machine can share it, each with a folder of its own (./play --data DIR).
      --port N      listens there; 8470 if not given
      --data DIR    keeps the players in this folder
    """;

var port = 8470;
var data = Stage.Files.OfUser("SkilletStormServer");
for (var i = 0; i < args.Length; i++)
{
    if (args[i] == "--help")
    {
        Console.WriteLine(Help);
        return 0;
    }
    // The range of ushort bounds the port: "70000", like a missing value, falls through to the
    // error below. 0 passes, and the printed address then shows the free port taken.
    if (args[i] == "--port" && i + 1 < args.Length && ushort.TryParse(args[i + 1], out var number)) (port, i) = (number, i + 1);
    else if (args[i] == "--data" && i + 1 < args.Length) data = Path.GetFullPath(args[++i]);
    else
    {
        Console.Error.WriteLine($"Not understood: {args[i]}\n\n{Help}");
        return 2;
    }
}

using var end = new ManualResetEventSlim();
using var closed = System.Runtime.InteropServices.PosixSignalRegistration.Create(System.Runtime.InteropServices.PosixSignal.SIGTERM, End);
using var stopped = System.Runtime.InteropServices.PosixSignalRegistration.Create(System.Runtime.InteropServices.PosixSignal.SIGINT, End);
try
{
    // Disposed on leaving the try block, while both signal handlers are still registered.
    using var server = GameServer.Start(data, port);
    if (server.SetAside is { } aside) Console.Error.WriteLine($"The server's file is damaged and is kept as {aside}. It begins without players; games send their saves again.");
    Console.WriteLine($"The server runs; Ctrl+C ends it. Now play with it, in another window:\n\n    ./play --server {server.Url}\n");
    end.Wait();
}
catch (Exception e) when (Stage.Database.IsFault(e) || e is System.Net.Sockets.SocketException)
{
    Console.Error.WriteLine($"The server cannot start with the players in {data}: {e.Message}");
    return 1;
}
return 0;

void End(System.Runtime.InteropServices.PosixSignalContext signal)
{
    // Without this the default handling would end the process before the server is disposed.
    signal.Cancel = true;
    end.Set();
}
