/*
 * Answers lookups by key from pairs that are read out of a JSON array once and then kept in a
 * static cache until the stage stops. Writing takes another way: it saves the component's own list
 * and leaves the cache as it is, so lookups go on giving the pairs read before.
 */
namespace Hearthkit;

/// <summary>Settings of a developer's own: pairs in the file EditorData/EditorData.txt of the working directory.</summary>
public sealed class EditorDataMan : Component
{
    public sealed class Data
    {
        public string key = "", value = "";

        /// <summary>Any number but 0.</summary>
        public bool BoolValue() => Utilities.Parse(value, 0) != 0;
    }

    public static readonly string PATH = Path.Combine(Environment.CurrentDirectory, "EditorData", "EditorData.txt");
    static Data[]? dataFromFile;

    public List<Data> list = [];

    static EditorDataMan() => StageHost.Stopped += () => dataFromFile = null;

    public static void Read() => dataFromFile ??= File.Exists(PATH) ? Utilities.SafeJsonDeserializeObject_FromFilepath<Data[]>(PATH, _ => { }) ?? [] : [];

    public static Data? Get(string key)
    {
        Read();
        // Of two pairs with one key the first wins, and case matters.
        return Array.Find(dataFromFile!, pair => pair.key == key);
    }

    /// <summary>
    /// A missing key counts as false.
    /// </summary>
    public static bool IsTrue(string key) => Get(key)?.BoolValue() == true;

    public void Write()
    {
        // An empty list leaves the file untouched.
        if (list.Count == 0) return;
        Utilities.WriteAllText(PATH, JsonHelper.WriteIndented(list), true);
        Utilities.WarningDone("Write Editor Data");
    }
}
