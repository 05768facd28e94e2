using SkilletStorm.Desktop;

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
try
{
    var options = Options.Read(args);
    Sdl.Find();
    StageLog.Written += line => (line.Level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(line.Text);
    using var window = new GameWindow(options);
    window.Run();
    return 0;
}
catch (FormatException e)
{
    Console.Error.WriteLine(e.Message);
    Console.Error.WriteLine(Options.Help);
    return 2;
}
