/*
 * Counts frames over an interval of real time and, when it is over, rewrites the whole text and
 * begins the next one. Only the running average outlives an interval.
 */
namespace Hearthkit;

/// <summary>Shows frame time, frame rate and memory, refreshed once in an interval.</summary>
public sealed class StatsMan : Component
{
    public float updateInterval = 1;
    public bool showStats = true;
    Label text = null!;
    double lastInterval;
    float frames, framesav, framesavtick;

    protected override void OnFirstFrame()
    {
        text = Utilities.CreateSimpleBackgroundBox(Node, "Stats", new(0, Screen.Height - 230, 600, 160), new(0, 0, 0, 0.6f));
        lastInterval = Clock.Real;
    }

    protected override void OnFrame()
    {
        // Hides the parent of the label's node, not just the words; counting goes on meanwhile.
        text.Node.Parent!.Active = showStats;
        frames++;
        var passed = (float)(Clock.Real - lastInterval);
        if (passed < updateInterval) return;
        var rate = frames / passed;
        // The average is that of the intervals' rates: 60 and then 30 show as 45.0.
        framesav += rate;
        var (allocated, reserved) = ((int)Utilities.TotalAllocatedMemory, (int)Utilities.TotalReservedMemory);
        // A rate of 50 gives 20.0 ms. The shift by 20 turns bytes into units of 1024 * 1024.
        text.Text = $"Time : {1000 / MathF.Max(rate, 0.00001f):0.0} ms     FPS: {rate:0.0}     AvgFPS: {framesav / ++framesavtick:0.0}\n"
            + $"GPU memory : {App.GraphicsBytes >> 20}    Sys Memory : {App.MemoryMb}\n"
            + $"TotalAllocatedMemory : {allocated}mb\nTotalReservedMemory : {reserved}mb\nTotalUnusedReservedMemory : {reserved - allocated}mb";
        (lastInterval, frames) = (Clock.Real, 0);
    }
}
