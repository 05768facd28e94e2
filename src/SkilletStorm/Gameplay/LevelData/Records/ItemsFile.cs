using Gameplay;

namespace SkilletStorm;

/// <summary>The kitchen of a restaurant as its file holds it: one entry for each entry of the restaurant's resource list, in the same order.</summary>
[Serializable]
public sealed class ItemsFile : GameplayFileBase
{
    public ItemComponent[] items = [];
}

[Serializable]
public sealed class ItemComponent
{
    public string item = ""; // for the reader of the file; the position decides
    public string data = ""; // a ComponentData as JSON
}

/// <summary>The components of one kitchen item: the kinds, and at the same place the record of each kind as JSON.</summary>
[Serializable]
public sealed class ComponentData
{
    public List<string> types = [];
    public List<string> datas = [];

    public static bool Validate(ComponentData? data)
    {
        if (data is not { types: not null, datas: not null } || data.types.Count != data.datas.Count) return false;
        for (var i = 0; i < data.types.Count; i++)
            if (string.IsNullOrEmpty(data.types[i]) || string.IsNullOrEmpty(data.datas[i])) return false;
        return true;
    }
}
