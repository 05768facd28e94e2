namespace SkilletStorm;

/// <summary>What the world tour has to push. Its progress travels apart from the rest.</summary>
public static partial class WorldTourUserDataUtils
{
    static readonly ChangeJournal journal = new();

    /// <summary>Something changed: whoever pushes the tour's progress starts to.</summary>
    public static event Action? Changed;

    static WorldTourUserDataUtils() => StageHost.Stopped += () =>
    {
        journal.Clear();
        Changed = null;
    };

    public static void AddChangedKey(string cateId, string k, object? v)
    {
        journal.AddChanged(cateId, k, v);
        Changed?.Invoke();
    }

    public static bool NeedPushData() => !journal.IsEmpty;

    public static void ClearDictDataChanged() => journal.Clear();

    public static string GetDataByCateDictChanged(string dataCategory) => journal.ToJson(dataCategory);
}
