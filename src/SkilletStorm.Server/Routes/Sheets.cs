using System.Globalization;
using Stage;

namespace SkilletStorm.Server.Routes;

/// <summary>
/// Gives testers the tables of the present build, as the service does that reads them from the design sheets: change a restaurant, build, and
/// fetch it into the running game.
/// </summary>
sealed class Sheets : IRoutes
{
    static readonly Dictionary<string, string> files = new()
    {
        ["export_gameplay_smart"] = "DataFile.json", ["export_gameplay_vxk"] = "DataFileEndless.json", ["export_upgrade"] = "upgrade_config.json",
        ["export_upgrade_cheat"] = "upgrade_cheat_config.json", ["export_table_map"] = "table_map.json", ["export_table_combo"] = "table_combo.json",
    };

    public void Map(Router router) => router.Get("sheets/exec", call =>
    {
        var tables = Content.FindFolder();
        if (call.Has("rest_id"))
        {
            var restaurants = Path.Combine(tables, "restaurants");
            var id = call.Int("rest_id").ToString(CultureInfo.InvariantCulture);
            tables = Directory.GetDirectories(restaurants, id + "-*").FirstOrDefault() ?? restaurants;
        }
        else tables = Path.Combine(tables, "tables");
        return files.TryGetValue(call.Text("action"), out var name) && File.Exists(Path.Combine(tables, name))
            ? Reply.File(File.ReadAllBytes(Path.Combine(tables, name)), "text/plain") : Reply.Http(404);
    });
}
