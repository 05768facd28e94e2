/*
 * Downloads tables from a sheet service and puts them in place of the ones on the device. Each
 * button describes its download in an Export and passes Fetch a callback that reloads whatever
 * uses the table. Steps then requests, checks and stores the answer before it calls back. An
 * Export with a Prompt belongs to the chosen restaurant; one without is shared by the whole game.
 * The sheet in use depends on isSecondSheet, which both SHEET_ID and linkDB read anew each time.
 */
using System.Collections;
using Gameplay;

namespace SkilletStorm;

// Fresh tables out of the sheets in which the game is designed.
public sealed partial class CheatRestaurantManager
{
    /// <summary>
    /// The placeholders are service, sheet id and action; Steps appends the restaurant's id to the
    /// action.
    /// </summary>
    const string URL_EXPORT = "{0}/exec?sheet_id={1}&action={2}", Folder = "RuntimeData/Downloaded/Restaurant/Restaurant_", Tables = "GameConfigure";

    static bool isSecondSheet;

    static string SHEET_ID => GameBuild.Get(isSecondSheet ? "SheetId2" : "SheetId1");
    static string linkDB => GameBuild.Get(isSecondSheet ? "SheetPage2" : "SheetPage1");

    /// <summary>A build without the service asks the game's server.</summary>
    static string Service => GameBuild.Get("SheetService") is { Length: > 0 } own ? own : App.ServerUrl + "/sheets";

    /// <param name="File">Of a restaurant, if there is a prompt for who has not downloaded it.</param>
    sealed record Export(string Action, string File, string Start, string Failed, string Empty, string Unwritten, string? Prompt = null);

    [FromTemplate] void ClickBtnLinkDB()
    {
        if (linkDB == "") txtLog2.Text = "This build knows no page for the sheet";
        else App.OpenLink(linkDB);
    }

    /// <summary>
    /// Takes effect with the next download; a request already sent keeps its sheet.
    /// </summary>
    [FromTemplate] void ClickChooeseLinkDB()
    {
        isSecondSheet = !isSecondSheet;
        txtSheet.Text = isSecondSheet ? "Dev's DB " : "Main DB";
    }

    [FromTemplate] void ClickDownloadConfig()
    {
        // Kept for the messages, as the tester may choose another restaurant before the answer
        // arrives.
        var name = nameResChoose;
        Fetch(new("export_gameplay_smart", "DataFile.json", $"Downloading config {name}", $"Downloading config {name} ERROR", $"File config {name} downloaded is empty",
            $"Write file config {name} ERROR", " before download file config"), (restaurant, _) =>
        {
            // Tables already in memory would hide the new file, so they are dropped and read
            // again.
            GameplayDataManager.Instance.ResetAndLoad(restaurant);
            txtLog2.Text = $"Downloading config {name} COMPLETE";
        });
    }

    [FromTemplate] void ClickDownloadUpgrade()
    {
        var name = nameResChoose;
        Fetch(new("export_upgrade", "upgrade_config.json", $"Downloading data upgrade {name}", $"Downloading data upgrade {name} ERROR",
            $"File upgrade {name} downloaded is empty", $"Write file data upgrade {name} ERROR", " before download upgrade config"), (_, _) =>
        {
            // Clears the upgrade tables held in memory; the previous restaurant is unloaded after
            // that, so that neither keeps the old figures.
            GameConfigManager.Instance.tableUpgrade.ClearAllDictData();
            LoadRestaurantManager.Instance.CheckAndUnloadPreviousRest(true);
            txtLog2.Text = $"Downloading data upgrade {name} COMPLETE";
        });
    }

    [FromTemplate] void ClickDownloadEndless()
    {
        var name = nameResChoose;
        // The special event has no endless table, so no request is sent.
        if (idResChoose >= foodEventRestId)
        {
            Log("No have tahble Endless  ");
            return;
        }
        Fetch(new("export_gameplay_vxk", "DataFileEndless.json", $"Downloading data endless {name}", $"Downloading data endless {name} ERROR",
            $"File data endless {name} downloaded is empty", $"Write file data endless {name} ERROR", " before download endless config"), (restaurant, json) =>
        {
            GameplayDataManager.Instance.ResetAndLoad(restaurant);
            txtLog2.Text = $"Downloading data endless {name} COMPLETE";
            ShowSteps(Json.Read<DataFileEndless>(json)!);
        });
    }

    /// <summary>
    /// One label per row, in table order; labels without a row are emptied, so nothing remains from
    /// a longer table shown before.
    /// </summary>
    void ShowSteps(DataFileEndless table)
    {
        endlessInfo.Active = true;
        for (var i = 0; i < txtStep.Count; i++)
            txtStep[i].Text = table.rows.ElementAtOrDefault(i)?.gameplay is { } step
                ? $"{step.TimeInitCus}       {step.TimeBar}      {step.TimeBurn}    {step.Goal}    {step.DelayFirstCus}" : "";
    }

    [FromTemplate] void ClickDownloadUpgradeCheat()
    {
        var name = nameResChoose;
        if (idResChoose >= foodEventRestId)
        {
            Log("No have tahble UpgradeCheat  ");
            return;
        }
        Fetch(new("export_upgrade_cheat", "upgrade_cheat_config.json", "Downloading data upgrade cheat config", "Downloading data upgrade cheat ERROR",
            "File data upgrade cheat is empty", "Write file data upgrade cheat ERROR", " before download upgrade config"), (restaurant, _) =>
        {
            // This mark is what lets LoadUpgradeCheat work for the restaurant. It is set here,
            // after the file has been stored, so a failed download does not enable it.
            Settings.Set(MarkOf(restaurant), 1);
            GameConfigManager.Instance.tableUpgrade.ReLoadUpgradeCfg(restaurant);
            txtLog1.Text = $"Downloading data upgrade cheat {name} COMPLETE ";
        });
    }

    /// <summary>
    /// Has no Prompt, so the request carries no restaurant id and the file goes to the shared
    /// folder.
    /// </summary>
    [FromTemplate] void ClickDownloadGameConfig() => Fetch(new("export_table_map", "table_map.json", "Downloading data game config", "Downloading data gameconfig ERROR",
        "File data gameconfig downloaded is empty", "Write file data gameconfig ERROR"), (_, _) =>
    {
        GameConfigManager.Instance.GetTableMapPersistent();
        WorldMapController.Instance.Init();
        txtLog2.Text = "Downloading data gameconfig COMPLETE!";
    });

    [FromTemplate] void ClickDownloadComboReward() => Fetch(new("export_table_combo", "table_combo.json", "Downloading config reward combo",
        "Downloading config reward combo ERROR",
        "File config reward combo is empty", "Write file dconfig reward combo ERROR"), (_, json) =>
    {
        GameConfigManager.Instance.GetTableComboPersistent();
        txtLog2.Text = $"Downloading config reward combo COMPLETE! {json}";
    });

    void Fetch(Export export, Action<int, string> use)
    {
        // Restaurant and name are handed over as they are now, so a later choice does not redirect
        // the download.
        Log(export.Start);
        // The panel may be closed meanwhile.
        GameManager.Instance.Run(Steps(export, idResChoose, nameResChoose, use));
    }

    /// <summary>
    /// Runs as a coroutine: it waits for the answer, then either stores it and calls use, or leaves
    /// a message in txtLog2.
    /// </summary>
    IEnumerator Steps(Export export, int restaurant, string name, Action<int, string> use)
    {
        var isOfRestaurant = export.Prompt != null;
        // For restaurant 3 the action becomes export_upgrade&rest_id=3.
        using var call = WebCall.Get(string.Format(null, URL_EXPORT, Service, SHEET_ID, export.Action + (isOfRestaurant ? $"&rest_id={restaurant}" : ""))).Limit(30).Send();
        yield return call;
        // A failed call and a blank answer both end here, with the file on the device untouched.
        if (call.Error != null || call.Text.Trim() == "")
        {
            txtLog2.Text = call.Error != null ? export.Failed : export.Empty;
            yield break;
        }
        var files = Cores.ServiceContainer.Instance.FileService;
        var id = isOfRestaurant ? files.GetPrefixRestaurantFile(restaurant) + export.File : export.File;
        // Either the file itself or a restaurant that is ready to play is enough; with neither,
        // the tester is sent to download it first.
        if (isOfRestaurant && !files.IsFileExistInDevice(id) && !files.IsRestaurantReadyToPlay(restaurant))
        {
            txtLog2.Text = $"Need Download  {name}{export.Prompt}";
            ShowNavigation();
            yield break;
        }
        // The waiting is done above because C# allows no yield return inside a try that has a
        // catch. Exceptions from use are caught here too.
        try
        {
            // The sheet may answer plainly; the game's own files are enciphered. Nothing broken takes the place of what works.
            var text = call.Text.Trim();
            // Text that opens with a brace or bracket is taken as JSON, anything else as
            // enciphered.
            var isPlain = text is ['{' or '[', ..];
            var json = isPlain ? text : EncryptUtils.DecryptStringDefault(text);
            // Parsed only to make broken JSON throw before the copy is taken; the result is
            // discarded.
            using (System.Text.Json.JsonDocument.Parse(json)) { }
            // What is stored is enciphered in both cases: plain text is encrypted now, the rest is
            // passed on as it came.
            files.TakeTestersCopy(id, isOfRestaurant ? Folder + DataUtils.Key(restaurant) : Tables, isPlain ? EncryptUtils.EncryptStringDefault(text) : text);
            use(restaurant, json);
        }
        catch (Exception e)
        {
            // The cause goes to the log alone; the label shows the export's general message.
            StageLog.Warning($"{id}: {e.Message}");
            txtLog2.Text = export.Unwritten;
        }
    }
}
