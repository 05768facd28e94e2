using System.Collections;
using RemoteFileSystem;

namespace SkilletStorm;

// For developers, who call these by hand. The results go to the log.
public sealed partial class DataManager
{
    /// <summary>Writes the whole save to "exported_user_data.txt" in the data folder.</summary>
    public void ExportAllUserDataToFile()
    {
        var path = Path.Combine(Files.Data, "exported_user_data.txt");
        File.WriteAllText(path, DataSyncUtils.ExportAllDataToJson());
        StageLog.Info($"The save is in {path}");
    }

    /// <summary>How many upgrades each restaurant sells, without the hidden items. The table of the map must tell the same.</summary>
    public void ExportUpgradeItemCount()
    {
        var total = 0;
        foreach (var restaurant in APIItemMapSupport.ListItemMap)
        {
            var count = 0;
            foreach (var item in UpgradeItems(restaurant.id_map))
                if (item.First().hide != 1) count += item.Max(row => row.level) - 1;
            total += count;
            StageLog.Info($"Restaurant {restaurant.id_map} has {count} upgrades, the map table says {restaurant.upgrade_item_count}");
        }
        StageLog.Info($"{total} upgrades");
    }

    /// <summary>The largest icon of an upgradable item.</summary>
    public void ExportUpgradeItemCount2()
    {
        var icons = APIItemMapSupport.ListIdMap.SelectMany(id => UpgradeItems(id).Select(item => (Restaurant: id, Row: item.First())))
            .Where(icon => icon.Row.hide != 1).ToList();
        if (icons.Count == 0) return;
        var highest = icons.MaxBy(icon => icon.Row.iconHeight);
        StageLog.Info($"Icons are up to {icons.Max(icon => icon.Row.iconWidth)} wide and {highest.Row.iconHeight} high (restaurant {highest.Restaurant}, item {highest.Row.id})");
    }

    public void CalculateMaxStarForRestaurant()
    {
        foreach (var id in APIItemMapSupport.ListIdMap) StageLog.Info($"Restaurant {id} has {GameUtils.CalculateMaxStarForRestaurant(id)} stars");
    }

    /// <summary>Asks for every file that the manifest of the build offers for download, one after the other.</summary>
    public Routine CheckDownloadUrlRemoteMeta()
    {
        var metas = FileServiceImpl.ReadResource<RemoteFileMetas>("remote_metas") ?? new();
        RemoteFileMeta[][] lists = [metas.Loadings, metas.Packs, metas.TsmEvents, metas.HolidayEvents, metas.RoyalPassEvents,
            .. metas.Restaurants.Select(restaurant => restaurant.FileMetas)];
        return Run(Check([.. lists.SelectMany(files => files).Select(file => file.DownloadUrls?.FirstOrDefault()).OfType<string>()]));

        static IEnumerator Check(List<string> links)
        {
            var failed = 0;
            foreach (var link in links)
            {
                using var call = WebCall.Get(link);
                yield return call.Send();
                if (call.Error == null) continue;
                failed++;
                StageLog.Warning($"{link}: {call.Error}");
            }
            StageLog.Info($"{failed} of {links.Count} downloads do not answer");
        }
    }

    static IEnumerable<IGrouping<int, UpgradeData>> UpgradeItems(int restaurantId) =>
        (GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restaurantId) ?? []).GroupBy(row => row.id);
}
