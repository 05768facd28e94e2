/*
 * Get first makes sure that the instance exists, then takes the entry with the given id and
 * returns its text for LangIndex. A missing instance, id or text throws instead of giving back a
 * placeholder.
 */
using GlobalHearthkits;

namespace Hearthkit;

/// <summary>Translations for tools, kept apart from those of the game and looked up by id.</summary>
public sealed class TextMan : SingletonPersistentStatic<TextMan>
{
    [Serializable]
    public sealed class Text
    {
        public string id = "";
        public List<string> texts = [];

        public Text() { }
        public Text(string id, List<string> texts)
        {
            // Get(0) gives null for a missing or empty list, so building the message cannot fail
            // itself.
            if (id.IsNullOrEmpty() || texts.IsNullOrEmpty()) throw ExceptionMan.GetException("ID / texts is null!", id, texts.Get(0));
            (this.id, this.texts) = (id, texts);
        }
    }

    public List<Text> data = [];
    public static int LangIndex { get; private set; }

    public static string Get(string id)
    {
        CheckInit();
        if (id == null) throw ExceptionMan.GetException("TextMan.Data.Get() param is null.");
        // Searches from the front, so of two entries with the same id the earlier one wins.
        var text = Instance.data.Find(t => t.id == id) ?? throw ExceptionMan.GetException($"TextMan.Data not found ID: {id}");
        // Catches both an index outside the list and a null stored at that index.
        return text.texts.Get(LangIndex)
            ?? throw ExceptionMan.GetException($"LangIndex is out of index: {LangIndex}", id, text.texts.Get(0));
    }
}
