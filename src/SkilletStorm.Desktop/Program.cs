using SkilletStorm.Desktop;

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
Options options;
try { options = Options.Read(args); }
catch (FormatException e)
{
    Console.Error.WriteLine($"{e.Message}\n\n{Options.Help}");
    return 2;
}
Sdl.Find();
StageLog.Written += line => (line.Level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(line.Text);
using var alone = options.Show == null ? OnlyOne(options.Data) : null;
if (options.Show == null && alone == null) return Fail("Skillet Storm is open already.");
using var window = new GameWindow(options);
try { window.Run(); }
catch (InvalidDataException e) { return Fail(e.Message); }
return 0;

int Fail(string message)
{
    Console.Error.WriteLine(message);
    // Who starts the game from a menu sees no console.
    if (options.Shot == null) Sdl.SDL_ShowSimpleMessageBox(Sdl.ErrorBox, "Skillet Storm", message, 0);
    return 1;
}

// Two games would write over each other's progress. One that is just closing is waited for.
static FileStream? OnlyOne(string folder)
{
    for (var tries = 0; tries < 30; tries++)
    {
        try { return new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Thread.Sleep(100); }
    }
    return null;
}
