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
using var window = new GameWindow(options);
try { window.Run(); }
catch (InvalidDataException e)
{
    Console.Error.WriteLine(e.Message);
    // Who starts the game from a menu sees no console.
    if (options.Shot == null) Sdl.SDL_ShowSimpleMessageBox(Sdl.ErrorBox, "Skillet Storm", e.Message, 0);
    return 1;
}
return 0;
