namespace SkilletStorm;

/// <summary>Notices when the game has not answered for seconds, and tells afterwards.</summary>
public sealed class ANRWatchdog : Component
{
    /// <summary>The shortest gap between two frames that counts, in seconds.</summary>
    public float threshold = 8;
    readonly Watch globalWatch = new();

    /// <summary>A minimised window draws no frames, and that is no hang.</summary>
    protected override void OnPaused(bool paused) => globalWatch.Reset();

    protected override void OnFrame()
    {
        var elapsed = (long)Math.Round((globalWatch.Seconds + Clock.Slept) * 1000);
        globalWatch.Reset();
        globalWatch.Start();
        if (elapsed < threshold * 1000) return;
        var message = $"ANRWatchdog: ANR detected! Elapsed time: {elapsed}ms";
        StageLog.Warning(message);
        if (MeasureDisplayer.IsInstanced) MeasureDisplayer.Instance.Add(message);
    }
}
