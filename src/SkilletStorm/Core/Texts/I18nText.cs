namespace SkilletStorm;

public enum KVValueType { INT, FLOAT, STRING }

/// <summary>One parameter of a label's text.</summary>
[Serializable]
public sealed class KeyValueObj
{
    public string key = "";
    public string value = "";
    public KVValueType type;
}

/// <summary>Binds the label on its node to a term that the template gives, with parameters.</summary>
public sealed class I18nText : Component
{
    public string key = "";
    public List<KeyValueObj> i18n_params = [];

    protected override void OnFirstFrame()
    {
        var values = new OrderedDictionary<string, string>();
        foreach (var p in i18n_params) values[p.key] = p.value;
        Node.Get<Label>().SetTextI18n(key, values);
    }
}
