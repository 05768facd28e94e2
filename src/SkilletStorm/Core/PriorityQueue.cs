using System.Collections;

namespace SkilletStorm;

/// <summary>
/// A binary heap with the smallest priority on top. Unlike the library's queue it can be searched, and takes out pairs by their value.
/// Equal priorities come up in no order to rely on.
/// </summary>
public sealed class PriorityQueue<TPriority, TValue>(IComparer<TPriority> priorityComparer) : IEnumerable<KeyValuePair<TPriority, TValue>>
{
    readonly IComparer<TPriority> priorityComparer = priorityComparer ?? throw new ArgumentNullException(nameof(priorityComparer));
    readonly List<KeyValuePair<TPriority, TValue>> queue = [];

    public PriorityQueue() : this(Comparer<TPriority>.Default) { }

    public int Count => queue.Count;
    public KeyValuePair<TPriority, TValue> Top => queue[0];
    /// <summary>Not sorted.</summary>
    public IEnumerable<TValue> Values => queue.Select(pair => pair.Value);
    public List<KeyValuePair<TPriority, TValue>>.Enumerator GetEnumerator() => queue.GetEnumerator();
    IEnumerator<KeyValuePair<TPriority, TValue>> IEnumerable<KeyValuePair<TPriority, TValue>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    public void Clear() => queue.Clear();

    public void Push(TPriority priority, TValue value)
    {
        queue.Add(new(priority, value));
        MoveUp(queue.Count - 1);
    }

    public KeyValuePair<TPriority, TValue> Pop()
    {
        var top = Top;
        RemoveAt(0);
        return top;
    }

    public bool Contains(TValue value) => IndexOf(value) >= 0;

    public bool Remove(TValue value)
    {
        var at = IndexOf(value);
        if (at >= 0) RemoveAt(at);
        return at >= 0;
    }

    public bool RemoveAtPriority(TPriority priority, Predicate<TValue>? shouldRemove)
    {
        var removed = queue.RemoveAll(pair =>
            EqualityComparer<TPriority>.Default.Equals(pair.Key, priority) && (shouldRemove == null || shouldRemove(pair.Value))) > 0;
        if (removed)
            for (var i = queue.Count / 2 - 1; i >= 0; i--) MoveDown(i);
        return removed;
    }

    int IndexOf(TValue value) => queue.FindIndex(pair => EqualityComparer<TValue>.Default.Equals(pair.Value, value));

    void RemoveAt(int at)
    {
        var last = queue.Count - 1;
        queue[at] = queue[last];
        queue.RemoveAt(last);
        if (at == last) return;
        MoveUp(at);
        MoveDown(at);
    }

    void MoveUp(int at)
    {
        for (var parent = (at - 1) / 2; at > 0 && !IsBefore(parent, at); at = parent, parent = (at - 1) / 2) Swap(at, parent);
    }

    void MoveDown(int at)
    {
        for (var child = 2 * at + 1; child < queue.Count; at = child, child = 2 * at + 1)
        {
            if (child + 1 < queue.Count && !IsBefore(child, child + 1)) child++;
            if (IsBefore(at, child)) return;
            Swap(at, child);
        }
    }

    bool IsBefore(int a, int b) => priorityComparer.Compare(queue[a].Key, queue[b].Key) < 0;
    void Swap(int a, int b) => (queue[a], queue[b]) = (queue[b], queue[a]);
}
