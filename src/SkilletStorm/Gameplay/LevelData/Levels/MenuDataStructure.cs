using Hearthkit;

namespace Gameplay;

/// <summary>What a restaurant serves. It gives the columns of its level tables their meaning.</summary>
[Serializable]
public sealed class MenuDataStructure
{
    public MenuDataItem[] items = [];
    public List<StringArray> idsList = []; // the kinds of order: the menu items that make up one

    /// <summary>The dish of a menu item that has only one.</summary>
    public string GetDefaultName(string id)
    {
        if (Array.Find(items, item => item.id == id) is { serveNames: [var only] }) return only;
        BroiloCheatManager.ShowErrMsgCanvas($"GetDefaultName, not found id: {id}");
        return null;
    }

    /// <summary>The food columns of a menu item, as authors count them: "F3, F4" for the third and fourth dish of the menu.</summary>
    public string GetSubFoodName(string id)
    {
        var column = 1;
        foreach (var item in items)
        {
            if (item.id == id) return string.Join(", ", Enumerable.Range(column, item.serveNames.Length).Select(number => $"F{number}"));
            column += item.serveNames.Length;
        }
        return "";
    }
}

/// <summary>A place of the menu, with the dishes that can come for it.</summary>
[Serializable]
public sealed class MenuDataItem
{
    public string id = "";
    public string[] serveNames = [];
}
