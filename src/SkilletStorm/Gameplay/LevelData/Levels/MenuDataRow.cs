using System.Text;
using Hearthkit;

namespace Gameplay;

/// <summary>The dishes of a level and how they are spread over its orders.</summary>
[Serializable]
public sealed class MenuDataRow
{
    public IntArray[] itemsDatas = []; // for each menu item: how often each of its dishes is ordered
    public int[] idsListDatas = []; // how many orders there are of each kind
    public int numOT3 = -2; // orders of three dishes: their number, -1 any number that fits, -2 as the kinds of orders say

    public int TotalCusByOrdersColumn => idsListDatas?.Sum() ?? 0;

    /// <summary>The dishes of each menu item as the food columns count them.</summary>
    public Dictionary<string, int>? SumFoodByType_FoodColumns(MenuDataStructure? structure, out string? error)
    {
        error = null;
        if (structure == null || itemsDatas == null) return null;
        if (itemsDatas.Length > structure.items.Length)
        {
            error = "DB doesn't match with Res Config.\n\nDev note: (DataFile.json) itemsDatas.Length > structure.items.Length (Res config), "
                + $"{itemsDatas.Length}, {structure.items.Length}";
            return null;
        }
        Dictionary<string, int> sums = [];
        for (var i = 0; i < itemsDatas.Length; i++) sums[structure.items[i].id] = itemsDatas[i].items.Sum();
        return sums;
    }

    /// <summary>The dishes of each menu item as the order columns count them.</summary>
    public Dictionary<string, int>? SumFoodByType_OrderColumns(MenuDataStructure? structure)
    {
        if (structure == null || idsListDatas == null || idsListDatas.Length > structure.idsList.Count) return null;
        Dictionary<string, int> sums = [];
        for (var kind = 0; kind < idsListDatas.Length; kind++)
            foreach (var id in structure.idsList[kind].items) sums[id] = sums.GetValueOrDefault(id) + idsListDatas[kind];
        return sums;
    }

    /// <summary>Tells an author where the foods and the orders of the row contradict each other; null when they agree.</summary>
    public string? GetMeaningfulErrorMsg(MenuDataStructure? structure)
    {
        var foods = SumFoodByType_FoodColumns(structure, out var error);
        if (error != null) return error;
        var orders = SumFoodByType_OrderColumns(structure);
        if (structure == null || foods == null || orders == null) return null;

        List<string> lines = [];
        foreach (var (id, count) in foods)
        {
            var ordered = orders.GetValueOrDefault(id);
            if (count != ordered)
                lines.Add($"- The total number of {id} doesn't match. The sum of {structure.GetSubFoodName(id)} is {count} but total {id} in NumOrder is {ordered}.");
        }
        if (lines.Count == 0) return null;

        var note = new StringBuilder();
        if (structure.items.Length != itemsDatas.Length)
            note.Append($"Res wrong config. Res config has {structure.items.Length} items, but file DB has {itemsDatas.Length} items.");
        else
            for (var i = 0; i < itemsDatas.Length; i++)
                if (structure.items[i].serveNames.Length != itemsDatas[i].items.Count)
                    note.Append($"{structure.items[i].id} is wrong config. Res config (NumFood) has {structure.items[i].serveNames.Length} columns, "
                        + $"but file DB has {itemsDatas[i].items.Count} columns.\n");
        return $"{string.Join('\n', lines)}\n\nDev note: \n{(note.Length == 0 ? "None" : note)}";
    }

    /// <summary>The whole row in one line.</summary>
    public string ToString(MenuDataStructure structure)
    {
        var text = new StringBuilder("(NumFood) => ");
        for (var i = 0; i < itemsDatas.Length; i++) text.Append($"({structure.items[i].id}) {string.Join(", ", itemsDatas[i].items)} | ");
        text.Append(" (Order) Bubbles => ");
        var first = true;
        for (var kind = 0; kind < idsListDatas.Length; kind++)
        {
            if (idsListDatas[kind] <= 0) continue;
            text.Append($"{(first ? "" : ",")} {idsListDatas[kind]} ({structure.idsList[kind]})");
            first = false;
        }
        return text.Append($" => Total cus (Menu): {TotalCusByOrdersColumn}").ToString();
    }
}
