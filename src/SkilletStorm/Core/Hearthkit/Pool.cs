namespace Hearthkit;

/// <summary>Idle objects to pick and give back. The one returned longest ago is picked first.</summary>
public sealed class Pool<T> where T : class
{
    public delegate T? CreateIdleItemMethod(T template);

    readonly T[]? originItems;
    readonly CreateIdleItemMethod? CloneMethod;
    readonly List<T?> idle;
    public List<T?> busy { get; }

    /// <summary>A pool of several kinds grows by its templates in turn, one of a single kind by what it handed out first.</summary>
    public Pool(CreateIdleItemMethod? CloneMethod, bool isSingleType, params T[] items)
    {
        if (items == null || items.Length == 0) throw new ArgumentException("Not has any items!");
        this.CloneMethod = CloneMethod;
        originItems = isSingleType ? null : items;
        idle = [.. items];
        busy = new(Math.Max(1, items.Length / 2));
    }

    public Pool(bool isUseDefaultCreateMethod, params T[] items)
        : this(isUseDefaultCreateMethod ? CreateIdlePoolItemMethodDefault : null, true, items) { }
    public Pool(params T[] items) : this(null, true, items) { }

    public bool IsAvailable => idle.Count > 0;

    /// <summary>Null when nothing is idle and the pool cannot grow.</summary>
    public T? Pick()
    {
        if (!IsAvailable)
        {
            if (CloneMethod == null) return null;
            idle.Add(CloneMethod(originItems == null ? busy[0]! : originItems[busy.Count % originItems.Length]));
        }
        var item = idle[0];
        idle.RemoveAt(0);
        busy.Add(item);
        return item;
    }

    public void Return(T? item)
    {
        busy.Remove(item);
        idle.Add(item);
    }

    public void ReturnAll()
    {
        idle.AddRange(busy);
        busy.Clear();
    }

    /// <summary>A hidden copy of a node, or of the node that a component stands on, in the same place.</summary>
    static T? CreateIdlePoolItemMethodDefault(T template)
    {
        var source = template as Node ?? (template as Component)?.Node;
        if (source == null)
        {
            StageLog.Error($"CreateIdlePoolItemMethodDefault - Cant convert {typeof(T)} to Component! ");
            return null;
        }
        var copy = Utilities.InstantiateFarFromHome(source);
        copy.Active = false;
        copy.WorldPosition = source.WorldPosition;
        return copy as T ?? copy.Get<T>();
    }
}
