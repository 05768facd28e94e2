/*
 * Sends a request to host in an endless routine that starts with the first frame, and keeps the
 * outcome in static fields. Each round updates the online state, the request count and the summed
 * response time, then shows or hides the warning. Callers must wait for IsReady before they read
 * IsOnlinee, IsOfflinee or AvgRequestTimee, which throw until a first round is over. The static
 * fields outlive the component, so they are reset when the stage stops.
 */
using System.Collections;
using GlobalHearthkits;

namespace Hearthkit;

/// <summary>Asks a web address again and again: is there a connection, how fast is it, and what is the date there.</summary>
public sealed class NetMan : SingletonPersistentStatic<NetMan>
{
    public float interval = 1;
    public string host = "https://example.com/";
    public bool warningWhenOffline = true;

    static bool online;
    static double totalResponseTime;
    static int requests;
    Node? warning;

    static NetMan() => StageHost.Stopped += () => (online, totalResponseTime, requests, Datee) = (false, 0, 0, default);

    /// <summary>True once the first answer came, or failed to come.</summary>
    public static bool IsReady => requests > 0;
    public static bool IsOnlinee => Checked(online);
    public static bool IsOfflinee => !IsOnlinee;
    /// <summary>What the first answer with a date said.</summary>
    public static DateTime Datee { get; private set; }
    /// <summary>
    /// Requests of 0.2 and 0.4 seconds give 0.3. Before the first one, the division of doubles
    /// gives NaN without throwing, and Checked then throws its own exception.
    /// </summary>
    public static double AvgRequestTimee => Checked(totalResponseTime / requests);

    static T Checked<T>(T answer)
    {
        CheckInit();
        return IsReady ? answer : throw ExceptionMan.GetException("need to check NetMan.IsReady before this!");
    }

    protected override void OnFirstFrame() => Run(Check());

    IEnumerator Check()
    {
        var watch = new Watch();
        while (true)
        {
            if (DebugMan.Log_NetMan) StageLog.Info("NetMan is checking...");
            watch.Reset();
            watch.Start();
            using (var call = WebCall.Get(host).Send())
            {
                yield return call;
                // The fallback MinValue equals default, so after an answer without a readable date
                // the next round tries again. Once a date is found it stays and does not advance.
                if (Datee == default) Datee = Utilities.Parse(call.GetHeader("Date"), DateTime.MinValue);
                online = call.Error == null;
            }
            var elapsed = watch.Seconds;
            // Failed requests count too, so IsReady also becomes true offline, and their time
            // enters the average.
            requests++;
            totalResponseTime += elapsed;
            ShowWarning(!online && warningWhenOffline);
            if (DebugMan.Log_NetMan)
                StageLog.Info(Utilities.CreateLogContent($"NetMan result: {online.ToInt()}", $"respone time: {elapsed}s",
                    $"avg respone time: {AvgRequestTimee}s"));
            // The interval runs from start to start: with 1 second, an answer after 0.3 leaves a
            // wait of 0.7, and one after 1.5 leaves none, so the routine yields null and goes on.
            var rest = interval - (float)elapsed;
            if (rest > 0 && DebugMan.Log_NetMan) StageLog.Info($"NetMan delays for next request: {rest}s");
            yield return rest > 0 ? Wait.Seconds(rest) : null;
        }
    }

    void ShowWarning(bool show)
    {
        // The box is built at the first need and afterwards only switched on and off.
        if (show && warning == null)
        {
            var line = Screen.Height / 598;
            var label = Utilities.CreateSimpleBackgroundBox(Node, "Offline", new(0, 528 * line, Screen.Width, 20 * line),
                new(1, 0, 0, 0.7f));
            label.Text = "Internet Not Available!";
            warning = label.Node.Parent;
        }
        Utilities.CheckAndActiveGo(warning, show);
    }
}
