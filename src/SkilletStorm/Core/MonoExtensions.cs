using System.Collections;

namespace SkilletStorm;

/// <summary>Delayed and repeated calls in real time. They end when their component is hidden or destroyed.</summary>
public static class MonoExtensions
{
    public static Routine InvokeSafe(this Component behavior, Action? method, float delayInSeconds) =>
        behavior.Run(InvokeSafeRoutine(method, delayInSeconds));

    public static IEnumerator InvokeSafeRoutine(Action? method, float delayInSeconds)
    {
        yield return Wait.RealSeconds(delayInSeconds);
        method?.Invoke();
    }

    /// <summary>The waits are the caller's, who keeps them for every use. Without a first one the first call comes at once.</summary>
    public static Routine InvokeRepeatingSafe(this Component behavior, Action? method, Wait? waitForSecondsRealTime,
        Wait waitForSecondRepeat) =>
        behavior.Run(InvokeSafeRepeatingRoutine(method, waitForSecondsRealTime, waitForSecondRepeat));

    /// <summary>Without a delay the first call comes at once, so that nobody sees a view before it is filled.</summary>
    public static Routine InvokeRepeatingSafe(this Component behavior, Action? method, float delayInSeconds, float repeatRateInSeconds) =>
        behavior.InvokeRepeatingSafe(method, delayInSeconds > 0 ? Wait.RealSeconds(delayInSeconds) : null, Wait.RealSeconds(repeatRateInSeconds));

    /// <summary>The steps instead of the routine that makes them.</summary>
    public static IEnumerator InvokeRepeatingSafe2(this Component behavior, Action? method, Wait waitForSecondsRealTime,
        Wait waitForSecondRepeat)
    {
        var steps = InvokeSafeRepeatingRoutine(method, waitForSecondsRealTime, waitForSecondRepeat);
        behavior.Run(steps);
        return steps;
    }

    public static IEnumerator InvokeSafeRepeatingRoutine(Action? method, Wait? first, Wait repeat)
    {
        if (first != null) yield return first;
        while (true)
        {
            method?.Invoke();
            yield return repeat;
        }
    }
}
