/*
 * Runs the developer exports and checks, then compares what they wrote to the data folder or
 * logged with the save and the tables. Each test gets its own GameStage, whose Complaints hold the
 * logged lines. The watchdog test drives single frames by hand instead.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.DevTools;

public sealed class ExportTests : IDisposable
{
    readonly GameStage game = new();

    public ExportTests() => game.Stage.ExpectsErrors = true;

    public void Dispose() => game.Dispose();

    string Written(string file) => File.ReadAllText(Path.Combine(game.Stage.DataFolder, file));

    [Fact]
    public void Exports_tell_what_the_save_and_the_tables_hold()
    {
        GameStage.Data.currency.AddGem(4711);
        GameStage.Player.ExportAllUserDataToFile();
        GameStage.Player.ExportUpgradeItemCount();
        GameStage.Player.ExportUpgradeItemCount2();
        GameStage.Player.TestReplayLevel2();
        GameConfigManager.Instance.ExportStarterPackJson();

        Assert.Contains("4711", Written("exported_user_data.txt"));
        Assert.Contains($"totalUpgradeCount: {APIItemMapSupport.ListItemMap.Sum(restaurant => restaurant.upgrade_item_count)}", game.Complaints);
        Assert.Contains(game.Complaints, line => line.StartsWith("data: maxHeight "));
        Assert.Contains(game.Complaints, line => line.Contains("\n60|60\n61|41\n") && line.EndsWith("\n100|60"));
        var packs = Json.Read<List<StarterPackItemCfg>>(Written("table_stater_pack_super.json"))!;
        // Rows run by restaurant first and then by type, with types 0 and 2 for each of the first
        // two restaurants.
        Assert.Equal([(1, 0), (1, 2), (2, 0), (2, 2)], packs.Take(4).Select(pack => (pack.resId, pack.type)));
    }

    [Fact]
    public void The_check_of_downloads_ends_with_the_list_of_those_that_failed()
    {
        GameStage.Player.CheckDownloadUrlRemoteMeta();
        game.Stage.Until(() => game.Complaints.Any(line => line.StartsWith("errorList ")));
        // Rebuilds the expected list from the log. No download succeeds here, so whatever was
        // asked for must be listed as failed; the line ending in "files..." names no single
        // download and is left out.
        var asked = game.Complaints.Where(line => line.StartsWith("Checking ") && !line.EndsWith("files...")).Select(line => line["Checking ".Length..] + "\n");
        Assert.Equal("errorList " + string.Concat(asked), game.Complaints.Last());
    }

    /// <summary>
    /// The limit of 8 seconds is inclusive: 7.9 passes and 8 is reported. Even 60 seconds are
    /// forgiven if the host was paused.
    /// </summary>
    [Theory]
    [InlineData(7.9, false, false)]
    [InlineData(8, false, true)]
    [InlineData(12, false, true)]
    [InlineData(60, true, false)]
    public void A_long_frame_is_a_hang_unless_the_window_was_minimised(double seconds, bool isMinimised, bool isHang)
    {
        new Node("watchdog").Add<ANRWatchdog>();
        game.Stage.Step();
        game.Stage.Host.SetPaused(isMinimised);
        game.Stage.Step(seconds);
        // The pause is lifted before the last frame, so the watchdog must still remember it then.
        game.Stage.Host.SetPaused(false);
        game.Stage.Step();
        Assert.Equal(isHang, game.Complaints.Contains($"ANRWatchdog: ANR detected! Elapsed time: {seconds * 1000}ms"));
    }
}
