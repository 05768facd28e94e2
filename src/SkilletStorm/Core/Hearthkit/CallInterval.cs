namespace Hearthkit;

/// <summary>Lets an action do its work at most once in an interval. A call that comes too early is made again when it is over.</summary>
public sealed class CallInterval
{
    /// <summary>True when it did its work.</summary>
    public delegate bool BoolAction();

    readonly BoolAction action;
    readonly Action<float, Action> later;
    double last = double.NegativeInfinity;
    float interval = 1;

    /// <param name="later">Makes a call after so many seconds, by the owner's clock.</param>
    public CallInterval(float interval, BoolAction action, Action<float, Action> later)
    {
        this.later = later;
        this.action = action ?? throw new ArgumentException("The action is null!");
        Interval = interval;
    }

    public float Interval
    {
        get => interval;
        set
        {
            if (value > 0) interval = value;
            else StageLog.Error($"The interval wrong: {value}");
        }
    }

    /// <summary>-1 when the action did its work, 0 when it had none, otherwise the seconds since it last had.</summary>
    public float Call(bool force)
    {
        var passed = (float)(Clock.Real - last);
        if (!force && passed < interval)
        {
            later(interval - passed, () => Call(false));
            return passed;
        }
        if (!action()) return 0;
        last = Clock.Real;
        return -1;
    }

    public void Reset() => last = double.NegativeInfinity;
}
