/*
 * Wraps one List that the base Collection edits too, and keeps running walks in step with it.
 * Adding, inserting, removing and clearing arrive at the three overrides, which change the list
 * and then correct the indices in iterationIndices. An Enumerator takes a slot there at its first
 * MoveNext, steps the index in it, and frees it at the end or on Dispose. Edits made directly on
 * the inner list skip that correction.
 */
using System.Collections;
using System.Collections.ObjectModel;

namespace Hearthkit;

/// <summary>
/// A list that is safe to edit from inside a foreach over it: every walk still visits each remaining
/// element once. Each running walk keeps the index it visited last in a slot, and changes move these indices along.
/// </summary>
public class SafeList<T> : Collection<T>, IEnumerable<T>
{
    /// <summary>
    /// Lies below 0 and below the -1 of a walk that has not begun, so the comparison in Shift
    /// passes over free slots without a test of their own.
    /// </summary>
    const int Free = int.MinValue;
    readonly List<T> list;
    /// <summary>
    /// Slots are reused but not taken out, because a running Enumerator knows its slot by number.
    /// The list grows only when a walk starts and no slot is free.
    /// </summary>
    readonly List<int> iterationIndices = [];

    public SafeList() : this(new List<T>()) { }
    public SafeList(int capacity) : this(new List<T>(capacity)) { }
    public SafeList(IEnumerable<T> items) : this(new List<T>(items)) { }
    /// <summary>
    /// The same List goes to the base class and to the field. With a copy in either place, the
    /// inherited members and those below would see different elements.
    /// </summary>
    SafeList(List<T> list) : base(list) => this.list = list;

    protected override void InsertItem(int index, T item)
    {
        list.Insert(index, item);
        Shift(index, 1);
    }

    protected override void RemoveItem(int index)
    {
        list.RemoveAt(index);
        Shift(index, -1);
    }

    /// <summary>A running walk goes on with what is added after this.</summary>
    protected override void ClearItems()
    {
        // An index of -1 makes the next MoveNext read place 0. Free slots must be left out, or
        // they would count as taken from then on.
        list.Clear();
        for (var i = 0; i < iterationIndices.Count; i++)
            if (iterationIndices[i] != Free) iterationIndices[i] = -1;
    }

    /// <summary>
    /// Called after the list has changed, with the place of the change. Take a, b, c, d and a walk
    /// at b, index 1: removing a lowers the index to 0, so the next step reads 1, which is now c.
    /// Inserting at 1 raises it to 2, where b now stands, so b is not visited twice.
    /// </summary>
    void Shift(int from, int by)
    {
        for (var i = 0; i < iterationIndices.Count; i++)
            if (iterationIndices[i] >= from) iterationIndices[i] += by;
    }

    public int RemoveAll(Predicate<T> match)
    {
        var before = Count;
        // After a removal the next element slides into place i, so i only advances past elements
        // that stay. Going through RemoveAt keeps running walks correct at each removal.
        for (var i = 0; i < Count;)
        {
            if (match(this[i])) RemoveAt(i);
            else i++;
        }
        return before - Count;
    }

    /// <summary>
    /// Removes at the same index again and again, as the rest moves up. A count of 0 or less does
    /// nothing; a range that passes the end removes what is there and then throws.
    /// </summary>
    public void RemoveRange(int index, int count)
    {
        while (count-- > 0) RemoveAt(index);
    }

    public void ForEach(Action<T> action)
    {
        foreach (var item in this) action(item);
    }

    /// <summary>
    /// Hides the base version, whose walk throws once the list has changed. The two interface
    /// versions lead here as well, but a foreach over a variable typed as Collection still takes
    /// the base one.
    /// </summary>
    public new Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(SafeList<T> owner) : IEnumerator<T>
    {
        int slot = -1;
        bool ended;
        public T Current { get; private set; } = default!;
        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            // Once ended, the slot may already belong to another walk, so it must not be touched
            // again. Elements added later do not revive this walk.
            if (ended) return false;
            var slots = owner.iterationIndices;
            if (slot < 0)
            {
                slot = slots.IndexOf(Free);
                if (slot < 0)
                {
                    slot = slots.Count;
                    slots.Add(-1);
                }
                else slots[slot] = -1;
            }
            var at = ++slots[slot];
            if (at < owner.list.Count)
            {
                // Kept as a copy, so Current stays readable after the loop body has removed that
                // element.
                Current = owner.list[at];
                return true;
            }
            Dispose();
            return false;
        }

        /// <summary>
        /// A foreach calls this also when it is left early. Whoever steps by hand and stops before
        /// the end must call it, or the slot stays taken.
        /// </summary>
        public void Dispose()
        {
            if (slot >= 0 && !ended) owner.iterationIndices[slot] = Free;
            ended = true;
        }

        public readonly void Reset() => throw new NotSupportedException();
    }

    // What neither moves an element past a walk nor removes one is the plain list's own.
    public int Capacity { get => list.Capacity; set => list.Capacity = value; }
    /// <summary>
    /// Needs no Shift: what is appended lies behind the index of each running walk, and MoveNext
    /// reads the count afresh, so those walks still reach it.
    /// </summary>
    public void AddRange(IEnumerable<T> items) => list.AddRange(items);
    public ReadOnlyCollection<T> AsReadOnly() => list.AsReadOnly();
    public int BinarySearch(T item) => list.BinarySearch(item);
    public int BinarySearch(T item, IComparer<T>? comparer) => list.BinarySearch(item, comparer);
    public int BinarySearch(int index, int count, T item, IComparer<T>? comparer) => list.BinarySearch(index, count, item, comparer);
    public List<TOut> ConvertAll<TOut>(Converter<T, TOut> converter) => list.ConvertAll(converter);
    public void CopyTo(T[] array) => list.CopyTo(array);
    public void CopyTo(int index, T[] array, int arrayIndex, int count) => list.CopyTo(index, array, arrayIndex, count);
    public bool Exists(Predicate<T> match) => list.Exists(match);
    public T? Find(Predicate<T> match) => list.Find(match);
    public List<T> FindAll(Predicate<T> match) => list.FindAll(match);
    public int FindIndex(Predicate<T> match) => list.FindIndex(match);
    public int FindIndex(int start, Predicate<T> match) => list.FindIndex(start, match);
    public int FindIndex(int start, int count, Predicate<T> match) => list.FindIndex(start, count, match);
    public T? FindLast(Predicate<T> match) => list.FindLast(match);
    public int FindLastIndex(Predicate<T> match) => list.FindLastIndex(match);
    public int FindLastIndex(int start, Predicate<T> match) => list.FindLastIndex(start, match);
    public int FindLastIndex(int start, int count, Predicate<T> match) => list.FindLastIndex(start, count, match);
    public List<T> GetRange(int index, int count) => list.GetRange(index, count);
    public int IndexOf(T item, int index) => list.IndexOf(item, index);
    public int IndexOf(T item, int index, int count) => list.IndexOf(item, index, count);
    public int LastIndexOf(T item) => list.LastIndexOf(item);
    public int LastIndexOf(T item, int index) => list.LastIndexOf(item, index);
    public int LastIndexOf(T item, int index, int count) => list.LastIndexOf(item, index, count);
    public void Reverse() => list.Reverse();
    public void Reverse(int index, int count) => list.Reverse(index, count);
    public void Sort() => list.Sort();
    public void Sort(Comparison<T> comparison) => list.Sort(comparison);
    public void Sort(IComparer<T>? comparer) => list.Sort(comparer);
    public void Sort(int index, int count, IComparer<T>? comparer) => list.Sort(index, count, comparer);
    public T[] ToArray() => list.ToArray();
    public List<T> ToList() => [.. list];
    public void TrimExcess() => list.TrimExcess();
    public bool TrueForAll(Predicate<T> match) => list.TrueForAll(match);
}
