/*
 * Fills the gaps among the loaded starter packs and writes the whole list to one JSON file. A
 * missing super pack is put together from the restaurant's own beginner pack and the rewards and
 * price of restaurant 4's super pack. The loaded tables are only read, and must be there before
 * the call.
 */
namespace SkilletStorm;

public sealed partial class GameConfigManager
{
    /// <summary>Writes the starter packs into the data folder, with a super pack like that of restaurant 4 for each restaurant that has none.</summary>
    public void ExportStarterPackJson()
    {
        const int super = (int)STARTERPACK_TYPE.SUPER_WELCOME;
        var packs = tableStarterPack.listCfg.ToList();
        var model = Find(4, super) ?? tableStarterPackSuper.configs?.Find(pack => pack.resId == 4);
        // Runs over the table's own list, since packs grows inside the loop.
        foreach (var restaurant in tableStarterPack.listCfg.Select(pack => pack.resId).Distinct())
        {
            var isMissing = Find(restaurant, super) == null;
            Logger.Instance.Debug(GetType(), $"superpack null {isMissing}");
            if (!isMissing) continue;
            if (model == null || Find(restaurant, (int)STARTERPACK_TYPE.BEGINNER_PACK) is not { } first)
            {
                // Nothing is written then, not even the packs already made.
                StageLog.Error($"A super pack for restaurant {restaurant} is made of its first pack and the super pack of restaurant 4");
                return;
            }
            // The way through JSON gives a separate object; changing the beginner pack itself
            // would alter the loaded table.
            var made = Json.Read<StarterPackItemCfg>(Json.Write(first))!;
            (made.name, made.type) = ("st_super_" + DataUtils.Key(restaurant), super);
            (made.rewards, made.rewards_new, made.price, made.productId) = (model.rewards, model.rewards_new, model.price, model.productId);
            packs.Add(made);
        }
        File.WriteAllText(Path.Combine(Stage.Files.Data, "table_stater_pack_super.json"), Json.Write(packs.OrderBy(pack => (pack.resId, pack.type))));

        StarterPackItemCfg? Find(int restaurant, int type) => packs.Find(pack => pack.resId == restaurant && pack.type == type);
    }
}
