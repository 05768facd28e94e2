using System.Collections;
using RemoteFileSystem;

namespace SkilletStorm;

// For developers, who run these from the testers' panel. Results are written as errors, which that panel shows and copies.
public sealed partial class DataManager
{
    /// <summary>Of all checks in this run.</summary>
    readonly List<string> listErrorUrls = [];

    public void ExportAllUserDataToFile()
    {
        var save = DataSyncUtils.ExportAllDataToJson();
        File.WriteAllText(Path.Combine(Files.Data, "exported_user_data.txt"), save);
        StageLog.Error("ExportAllUserDataToFile " + save);
    }

    /// <summary>For each restaurant, how many upgrades it sells and which items it hides.</summary>
    public void ExportUpgradeItemCount()
    {
        var total = 0;
        Dictionary<int, Dictionary<int, int[]>> export = [];
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
        {
            var count = UpgradeItems(restaurant).Where(item => item.Any(row => row.hide != 1)).Sum(item => item.Max(row => row.level) - 1);
            export[restaurant] = new() { [count] = [.. UpgradeItems(restaurant).Where(item => item.First().hide == 1).Select(item => item.Key)] };
            total += count;
        }
        StageLog.Error("export: " + Json.Write(export));
        StageLog.Error($"totalUpgradeCount: {total}");
    }

    /// <summary>The room that the icons of upgrades need, and which is the highest.</summary>
    public void ExportUpgradeItemCount2()
    {
        var icons = APIItemMapSupport.ListIdMap.SelectMany(id => UpgradeItems(id).Select(item => (Restaurant: id, Row: item.First())))
            .Where(icon => icon.Row.hide != 1).Prepend((Restaurant: 0, Row: new())).ToList();
        var (restaurant, highest) = icons.MaxBy(icon => icon.Row.iconHeight);
        StageLog.Error($"data: maxHeight {highest.iconHeight} | maxWith {icons.Max(icon => icon.Row.iconWidth)} itemMapId {restaurant} itemId {highest.id}");
    }

    public void CalculateMaxStarForRestaurant()
    {
        foreach (var id in APIItemMapSupport.ListIdMap)
            Logger.Instance.Debug(GetType(), "restaurantId={0} maxStar={1}", id, GameUtils.CalculateMaxStarForRestaurant(id));
    }

    /// <summary>Where each level after the 120th falls in a round of fifty.</summary>
    public void RoyalPassLogSystemTest()
    {
        for (var i = 121; i < 300; i++) Logger.Instance.Debug(GetType(), "GetRealDataLevelReplayNew i={0} positionInCycle={1}", i, (i - 121) % 50 + 1);
    }

    /// <summary>Which level is played again when the last twenty of sixty go round.</summary>
    public void TestReplayLevel() => StageLog.Error("text " + string.Concat(Enumerable.Range(41, 60).Select(i => $"\n{i}|{(i - 41) % 20 + 41}")));

    public void TestReplayLevel2() => TestReplayLevel();

    /// <summary>Asks for every file that the manifest of the build offers for download, one after the other.</summary>
    public Routine CheckDownloadUrlRemoteMeta()
    {
        var metas = FileServiceImpl.ReadResource<RemoteFileMetas>("remote_metas") ?? new();
        RemoteFileMeta[][] lists = [metas.Loadings, metas.Packs, metas.TsmEvents, metas.HolidayEvents, metas.RoyalPassEvents,
            .. metas.Restaurants.Select(restaurant => restaurant.FileMetas)];
        return Run(Check([.. lists.SelectMany(files => files).Select(file => file.DownloadUrls?.FirstOrDefault()).OfType<string>()]));
    }

    IEnumerator Check(List<string> listDownloadUrls)
    {
        foreach (var (index, link) in listDownloadUrls.Index())
        {
            using var call = WebCall.Get(link);
            yield return call.Send();
            if (call.Error != null) listErrorUrls.Add(link);
            StageLog.Error("Checking " + link);
            StageLog.Error($"Checking {index + 1} of {listDownloadUrls.Count} files...");
        }
        StageLog.Error("errorList " + string.Concat(listErrorUrls.Select(link => link + "\n")));
    }

    static IEnumerable<IGrouping<int, UpgradeData>> UpgradeItems(int restaurantId) =>
        (GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restaurantId) ?? []).GroupBy(row => row.id);
}
