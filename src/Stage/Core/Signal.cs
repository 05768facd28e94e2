/*
 * Keeps listeners in an array that is replaced, never changed in place. Raise therefore walks the
 * array it started with: a listener added meanwhile is first called by the next Raise, and one
 * removed meanwhile is still called in this one.
 */
namespace Stage;

/// <summary>Calls its listeners, the earliest first.</summary>
public sealed class Signal
{
    Action[] listeners = [];
    public int Count => listeners.Length;
    public void Add(Action listener) => listeners = [.. listeners, listener];
    public void Clear() => listeners = [];

    public void Remove(Action listener)
    {
        // Delegates are equal if they have the same method and target. Only the first match goes:
        // a, b, a becomes b, a.
        var at = Array.IndexOf(listeners, listener);
        if (at >= 0) listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    /// <summary>Calls those who listened when it began, whatever they remove meanwhile.</summary>
    public void Raise() { foreach (var listener in listeners) StageLog.Guard(listener, null); }
}

/// <summary>Listeners that are handed a value.</summary>
public sealed class Signal<T>
{
    Action<T>[] listeners = [];
    public int Count => listeners.Length;
    public void Add(Action<T> listener) => listeners = [.. listeners, listener];
    public void Clear() => listeners = [];

    public void Remove(Action<T> listener)
    {
        var at = Array.IndexOf(listeners, listener);
        if (at >= 0) listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    /// <summary>
    /// Guard takes an Action without a value, so the try stands here and spares a closure per
    /// listener.
    /// </summary>
    public void Raise(T value)
    {
        foreach (var listener in listeners)
        {
            try { listener(value); }
            catch (Exception e) { StageLog.Error(e); }
        }
    }
}
