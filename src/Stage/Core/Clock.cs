namespace Stage;

/// <summary>The time that the game lives in.</summary>
public static class Clock
{
    public const float FixedStep = 0.02f;
    /// <summary>Tests that wait for hours let frames be longer.</summary>
    internal static double LongestDelta { get; set; } = 0.1;
    static double now, gained;
    static DateTime started;
    static float scale = 1;
    static Func<DateTime> utcNow = () => DateTime.UtcNow;

    /// <summary>Seconds since the last frame, at most 0.1, times Scale.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    /// <summary>The length of the gap before this frame, if it was so long that the game was suspended for it; else 0.</summary>
    public static double Slept { get; private set; }
    /// <summary>Game time: the sum of Delta.</summary>
    public static float Now => (float)now;
    /// <summary>True seconds since the start, also while suspended.</summary>
    public static double Real { get; private set; }
    public static float Scale { get => scale; set => scale = Math.Max(0, value); }
    /// <summary>Speeds up all that moves or waits, also what Scale leaves alone. Real and the dates stay true.</summary>
    public static float Haste { get; set; } = 1;
    public static DateTime Utc => utcNow();
    public static DateTime Local => Utc.ToLocalTime();
    /// <summary>The device's time at the start and the true seconds since: setting its clock does not move this one.</summary>
    public static DateTime SteadyLocal => started.AddMilliseconds(Math.Round(Real * 1000)).ToLocalTime();

    /// <summary>Real without the time in which no frame ran.</summary>
    internal static double Awake { get; private set; }
    internal static long Frame { get; private set; }
    internal static double ExactNow => now;
    /// <summary>Real, and what Haste has gained.</summary>
    internal static double Hastened => Real + gained;
    internal static double FixedSaved;

    internal static void Move(double seconds, double slept)
    {
        Frame++;
        Slept = slept;
        Real += seconds;
        Awake += seconds;
        RealDelta = (float)Math.Min(seconds, LongestDelta) * Haste;
        gained += seconds * (Haste - 1);
        Delta = RealDelta * scale;
        now += Delta;
        FixedSaved += Delta;
    }

    /// <summary>Time that passed without a frame, as when the window was minimised.</summary>
    internal static void Skip(double seconds) => Real += seconds;

    internal static void Reset(Func<DateTime>? utc)
    {
        Delta = RealDelta = 0;
        now = gained = Real = Awake = Slept = FixedSaved = 0;
        Frame = 0;
        scale = Haste = 1;
        utcNow = utc ?? (() => DateTime.UtcNow);
        started = Utc;
    }
}

/// <summary>A stopwatch. It stands still while the game is suspended.</summary>
public sealed class Watch
{
    double sum, since;
    public bool IsRunning { get; private set; }
    public double Seconds => sum + (IsRunning ? Clock.Awake - since : 0);
    public void Start() { if (!IsRunning) (IsRunning, since) = (true, Clock.Awake); }
    public void Stop() { if (IsRunning) (sum, IsRunning) = (Seconds, false); }
    public void Reset() => (sum, IsRunning) = (0, false);
}

/// <summary>All chance of the game, so that a seed repeats it.</summary>
public static class Chance
{
    static Random random = new();
    /// <summary>0 to 1, both included.</summary>
    public static float Float() => random.Next(1 << 24) / (float)((1 << 24) - 1);
    public static int Int(int from, int below) => below <= from ? from : random.Next(from, below);
    public static void Seed(int seed) => random = new Random(seed);
}
