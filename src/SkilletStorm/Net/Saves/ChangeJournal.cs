namespace SkilletStorm;

/// <summary>
/// What changed since the last push: for each category the latest value of each changed key, and the keys that were deleted.
/// Records are held by reference and go out as they are at the push.
/// </summary>
public sealed class ChangeJournal
{
    const string Changed = "ch", Deleted = "del";

    readonly OrderedDictionary<string, Entry> entries = [];

    public bool IsEmpty => entries.Count == 0;

    public void AddChanged(string category, string key, object? value)
    {
        var entry = EntryOf(category);
        (entry.Changed ??= [])[key] = value;
        entry.Deleted?.Remove(key);
    }

    public void AddDeleted(string category, string key)
    {
        var entry = EntryOf(category);
        entry.Deleted ??= [];
        if (!entry.Deleted.Contains(key)) entry.Deleted.Add(key);
        entry.Changed?.Remove(key);
    }

    public void Clear() => entries.Clear();

    /// <summary>Takes back what a failed push did not deliver. What changed since then is newer and stays.</summary>
    public void PutBack(ChangeJournal unsent, Predicate<string> category)
    {
        foreach (var (name, old) in unsent.entries)
        {
            if (!category(name)) continue;
            var entry = EntryOf(name);
            foreach (var (key, value) in old.Changed ?? [])
            {
                if (!entry.Has(key)) (entry.Changed ??= [])[key] = value;
            }
            foreach (var key in old.Deleted ?? [])
                if (!entry.Has(key)) (entry.Deleted ??= []).Add(key);
        }
    }

    /// <summary>Hands the content over and is empty afterwards.</summary>
    public ChangeJournal TakeAll()
    {
        var taken = new ChangeJournal();
        foreach (var (category, entry) in entries) taken.entries[category] = entry;
        entries.Clear();
        return taken;
    }

    /// <summary>The text of one category; empty when nothing changed there.</summary>
    public string ToJson(string category) => entries.TryGetValue(category, out var entry) ? Json.Write(entry.ToMap()) : "";

    /// <summary>All categories. Each entry is a text of its own inside the text.</summary>
    public string ToJson()
    {
        OrderedDictionary<string, string> texts = [];
        foreach (var category in entries.Keys) texts[category] = ToJson(category);
        return Json.Write(texts);
    }

    Entry EntryOf(string category)
    {
        if (!entries.TryGetValue(category, out var entry)) entries[category] = entry = new Entry();
        return entry;
    }

    sealed class Entry
    {
        public OrderedDictionary<string, object?>? Changed;
        public List<string>? Deleted;

        public bool Has(string key) => (Changed?.ContainsKey(key) ?? false) || (Deleted?.Contains(key) ?? false);

        public OrderedDictionary<string, object> ToMap()
        {
            OrderedDictionary<string, object> map = [];
            if (Changed != null) map[ChangeJournal.Changed] = Changed;
            if (Deleted != null) map[ChangeJournal.Deleted] = Deleted;
            return map;
        }
    }
}
