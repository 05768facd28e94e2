namespace SkilletStorm;

/// <summary>A list that the server gives page by page. One page is on its way at a time, and one that failed is the next to be asked for.</summary>
/// <param name="ask">Gets the number of pages that are there.</param>
/// <param name="identity">Whoever moves down the list between two pages would else stand in it twice.</param>
public sealed class Pager<T>(Action<int, Action<Answer<List<T>>>> ask, Func<T, object> identity)
{
    Action<Answer<List<T>>>? onLoaded;

    public List<T> Rows { get; } = [];
    public int Pages { get; private set; }
    public bool IsLoading => onLoaded != null;

    /// <summary>Until a page comes empty.</summary>
    public bool HasMore { get; private set; } = true;

    /// <param name="onLoaded">With the new rows. Of those who ask for the same page the last one is told.</param>
    public void LoadNext(Action<Answer<List<T>>> onLoaded)
    {
        if (!HasMore) return;
        var wasLoading = IsLoading;
        this.onLoaded = onLoaded;
        if (!wasLoading) ask(Pages, Take);
    }

    void Take(Answer<List<T>> page)
    {
        var tell = onLoaded!;
        onLoaded = null;
        tell(page.Select(Add));
    }

    List<T> Add(List<T> page)
    {
        Pages++;
        HasMore = page.Count > 0;
        var known = Rows.Select(identity).ToHashSet();
        var added = page.FindAll(row => known.Add(identity(row)));
        Rows.AddRange(added);
        return added;
    }
}
