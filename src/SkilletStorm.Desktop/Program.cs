/*
 * Leads from the arguments to the exit code: 0 for a normal end, 1 for what Fail has told, 2 for
 * arguments that Options.Read refuses. The order counts: the console is found before anything is
 * printed, SDL's file before the first call into SDL, and the data folder is claimed before a
 * window opens, so that a second start can hand over its link and end.
 */
using SkilletStorm.Desktop;

Machine.FindConsole();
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
Sdl.Name("Skillet Storm");
StageLog.Written += line =>
{
    if (line.Level == LogLevel.Error) Console.Error.WriteLine(line.Text);
    else if (options.IsDeveloper) Console.WriteLine(line.Text);
};
// A preview claims no folder: the switch below then gets null, matches no case and goes on.
// Declared outside the window's block, the folder is disposed after the window.
using var folder = options.Show == null ? new DataFolder(options.Data) : null;
try
{
    switch (folder?.Take(options.Link))
    {
        case DataFolder.Claim.Busy: return Fail("Skillet Storm is open already.");
        case DataFolder.Claim.LinkHandedOver: return 0;
    }
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return Fail($"The progress cannot be kept in {options.Data}.\nAllow writing there, or start with --data and another folder.\n({e.Message})");
}
using (var window = new GameWindow(options, folder))
{
    if (!Sdl.HasScreen) return Fail("Skillet Storm finds no screen. Start it on a desktop, or let DISPLAY name a screen that can be reached.");
    // LoadContent throws this when the first scene is missing, with a text meant for the player.
    try { window.Run(); }
    catch (InvalidDataException e) { return Fail(e.Message); }
    catch (Microsoft.Xna.Framework.Graphics.NoSuitableGraphicsDeviceException)
    {
        return Fail("Skillet Storm finds no OpenGL. Install the driver of your graphics card, or start the game on another desktop.");
    }
}
return Settings.IsUnsaved
    ? Fail($"Your latest progress could not be saved in {options.Data}.\nMake room on the disk and allow writing to the files there before you play again.")
    : 0;

int Fail(string message)
{
    // The box waits for a click, so a run with --shot, which ends by itself, gets only this line.
    Console.Error.WriteLine(message);
    // Who starts the game from a menu sees no console.
    if (options.Shot == null) Sdl.SDL_ShowSimpleMessageBox(Sdl.ErrorBox, "Skillet Storm", message, 0);
    return 1;
}
