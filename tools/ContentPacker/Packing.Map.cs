/*
 * Compares each row of the map table that has an id with everything that must carry the same id.
 * Check calls it after Content.Open, because pictures are asked of the opened content, while
 * tables and templates are looked up in the source folder. Gaps are reported through Need at the
 * row, so one run lists them all.
 */
namespace ContentPacker;

// A restaurant that can be played is not yet one that can be found: without its place the game would show the open sea, and no fault.
sealed partial class Packing
{
    void CheckMap()
    {
        const string map = "tables/table_map.json", screens = "tables/table_bundle_ui.json", kitchens = "tables/table_bundle_gameplay.json";
        // Without these three files there is nothing to compare, so the check ends silently.
        if (!File.Exists(Full(map)) || !File.Exists(Full(screens)) || !File.Exists(Full(kitchens))) return;
        var (shown, played) = (Read(screens), Read(kitchens));
        var places = Read(map).List;
        foreach (var place in places)
        {
            // The id goes into the names as text: 7 asks for map/rest_icon_7, PrefabMap7 and
            // BundleRes7. Rows without id_map are passed over.
            if (place["id_map"] is not { Plain: var id } row) continue;
            foreach (var picture in new[] { $"map/rest_icon_{id}", $"map/rest_icon_lock_{id}", $"images/map/map_{id}" })
                Need(Content.Get<Sprite>(picture) != null, $"picture \"{picture}\"");
            var template = $"screens/bundles/map/PrefabMap{id}{AssetShelf.Template}";
            Need(File.Exists(Full(template)), $"template {template}");
            // Id and bundle name must stand in the same entry. A group that is missing altogether
            // counts as a missing entry.
            foreach (var (group, name) in new[] { ("map_bg", $"PrefabMap{id}"), ("sound_bundle", $"sounds/{id}") })
                Need(shown[group]?.List.Exists(entry => entry["id_res"]?.Plain == id && entry["bundle_name"]?.Plain == name) == true,
                    $"\"{name}\" in \"{group}\" of {screens}");
            Need(played[$"BundleRes{id}"] != null, $"\"BundleRes{id}\" in {kitchens}");
            foreach (var term in new[] { $"Restaurants/REST_NAME_{id}", $"Upgrade/upgr_title_{id}" }) Need(Texts.Has(term), $"text \"{term}\"");
            foreach (var member in new[] { "num_level", "upgrade_item_count", "require_key", "unlock_data", "reward_last_stg" })
                Need(place[member] != null, $"\"{member}\"");
            if (place != places[0]) Need(place["reward_unlock"] != null, "\"reward_unlock\""); // the first one is open from the start
            // A row without unlock_data was reported above, so an empty list will do here. These
            // faults point to the gate, not to the row.
            foreach (var gate in place["unlock_data"]?.List ?? [])
                foreach (var member in new[] { "level", "num_key", "reward" })
                    if (gate[member] == null) faults.Add(gate.Fault($"this gate of restaurant {id} has no \"{member}\""), map);

            void Need(bool isThere, string what)
            {
                if (!isThere) faults.Add(row.Fault($"restaurant {id} has no {what}"), map);
            }
        }
    }

    JsonPart Read(string file) => JsonPart.Read(File.ReadAllBytes(Full(file)), file);
}
