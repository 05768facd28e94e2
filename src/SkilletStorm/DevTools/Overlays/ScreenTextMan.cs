/*
 * Keeps the text and whether it shows in static properties, which each frame copies to the box and
 * its label, so they can be set before an instance exists. Logged errors are appended and open the
 * box by themselves if the template asks for it.
 */
namespace Hearthkit;

/// <summary>A text over the whole screen, which can be copied. Where it is asked to, it shows errors by itself.</summary>
public sealed class ScreenTextMan : SingletonPersistent<ScreenTextMan>
{
    [FromTemplate] Node box = null!;
    [FromTemplate] Label txtLog = null!;

    [FromTemplate] bool registerLogMessages;

    public static string Text { get; set; } = "";
    public static bool IsShowing { get; set; }

    /// <summary>
    /// Puts the line break first, even when the text is still empty.
    /// </summary>
    public static string AppendNewLine { set => Text = $"{Text}\n{value}"; }

    static ScreenTextMan() => StageHost.Stopped += () => (Text, IsShowing) = ("", false);

    protected override void OnCreated()
    {
        // Only the instance that holds the singleton listens, or a duplicate would append each
        // error again.
        base.OnCreated();
        // Developers read their console.
        if (registerLogMessages && Instance == this && !App.IsDeveloper) StageLog.Written += Take;
    }

    /// <summary>
    /// Removing a handler that was never added does nothing, so this needs no check.
    /// </summary>
    protected override void OnDestroyed() => StageLog.Written -= Take;

    void Take(LogLine line)
    {
        if (line.Level != LogLevel.Error) return;
        AppendNewLine = line.Text + "\n\n";
        IsShowing = true;
    }

    protected override void OnFrame()
    {
        if (box.Active != IsShowing) box.Active = IsShowing;
        if (IsShowing && txtLog.Text != Text) txtLog.Text = Text;
    }

    [FromTemplate] void Copy() => Utilities.Clipboard = Text;
    [FromTemplate] void Clear() => Text = "";
    [FromTemplate] void Close() => IsShowing = false;
}
