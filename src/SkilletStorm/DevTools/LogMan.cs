/*
 * While active, copies each written log line into a queue of the newest 500, which Text joins
 * oldest first; when the host stops, it is switched off and emptied.
 */
namespace Hearthkit;

/// <summary>Keeps the log of this run for the developers' panel.</summary>
public static class LogMan
{
    const int LinesKept = 500;

    static readonly Queue<string> lines = [];

    static LogMan() => StageHost.Stopped += () =>
    {
        IsActive = false;
        lines.Clear();
    };

    public static bool IsActive
    {
        get;
        set
        {
            // Without this, setting true twice would subscribe Keep twice and store each line
            // double.
            if (field == value) return;
            field = value;
            if (value) StageLog.Written += Keep;
            else StageLog.Written -= Keep;
        }
    }

    public static string Text => string.Join('\n', lines);

    static void Keep(LogLine line)
    {
        lines.Enqueue(line.Text);
        if (lines.Count > LinesKept) lines.Dequeue();
    }
}
