using System.Text;
using Hearthkit;

namespace Gameplay;

// What testers carry away on the clipboard.
public sealed partial class BroiloCheatManager
{
    /// <summary>A mail program takes no more.</summary>
    const int LongestMail = 1800;

    /// <summary>For notes of whoever looks for a fault.</summary>
    public static StringBuilder debugBuilder { get; } = new();

    static BroiloCheatManager() => StageHost.Stopped += () => debugBuilder.Clear();

    [FromTemplate] void CopyLogs() => Utilities.Clipboard =
        $"Res: {GameplayManager.CurrentRestaurant}, Level: {GameplayManager.CurrentLevel}, Class: {GameplayManager.CurrentClass}\n"
        + $"Copy log at: {Clock.Local:F}\nBuild code: {DEBUG_TEMP_TEXT}\nrealtimeSinceStartup: {(long)Clock.Real}\n\n{LogMan.Text ?? "[No Logs]"}";

    /// <summary>How long things took, which the game noted by itself.</summary>
    [FromTemplate] void ShowNotes()
    {
        ScreenTextMan.Text = MeasureDisplayer.IsInstanced && MeasureDisplayer.Instance.logs.Count > 0 ? MeasureDisplayer.Instance.ToString() : "No notes";
        ScreenTextMan.IsShowing = true;
    }

    [FromTemplate] void ShowStats()
    {
        if (Node.Get<StatsMan>() is { } stats) stats.showStats = !stats.showStats;
        else Node.Add<StatsMan>();
    }

    [FromTemplate] void CopyAllDatas() => Utilities.Clipboard = DataSyncUtils.ToJson();

    [FromTemplate] void CopyOrdersLog() => Utilities.Clipboard = CustomersManager.Instance.OrdersLog;

    [FromTemplate] void CopyErrMsgCanvas() => Utilities.Clipboard = errMsgCanvasText.Text is { Length: > 0 } text ? text : "No logs";

    [FromTemplate] void CopyDebugStringBuilder()
    {
        Utilities.Clipboard = debugBuilder.Length > 0 ? debugBuilder.ToString() : "None Logs of String Builder";
        Utilities.WarningDone("Copy");
    }

    /// <summary>Runs the export whose name is typed into the field; without one it tells which there are.</summary>
    [FromTemplate] void Export()
    {
        var data = DataManager.Instance;
        Delegate[] exports =
        [
            data.ExportAllUserDataToFile, data.ExportUpgradeItemCount, data.ExportUpgradeItemCount2, data.CheckDownloadUrlRemoteMeta,
            data.CalculateMaxStarForRestaurant, data.RoyalPassLogSystemTest, data.TestReplayLevel, data.TestReplayLevel2,
            GameConfigManager.Instance.ExportStarterPackJson,
        ];
        if (Array.Find(exports, export => export.Method.Name == inputField.Text.Trim()) is { } wanted) wanted.DynamicInvoke();
        else ScreenTextMan.Text = "Type one of these into the field:\n" + string.Join("\n", exports.Select(export => export.Method.Name));
        ScreenTextMan.IsShowing = true;
    }

    [FromTemplate] void RestorePref() => BroiloUtilities.RestorePref();

    [FromTemplate] void SpineInfo() => RestaurantController.Instance?.SpineInfo();

    /// <summary>All nodes of the level. Who has no console gets the beginning in a mail to the developers as well.</summary>
    [FromTemplate] void LogGO()
    {
        var text = TreeOf(GameplayManager.Instance.Node);
        Utilities.Clipboard = text;
        Utilities.WarningDone("Copy to Clipboard (Editor)");
        if (!App.IsDeveloper && GameBuild.Get("ReportMail") is { Length: > 0 } address)
            App.OpenLink($"mailto:{address}?subject={Uri.EscapeDataString("Dash Bug Report")}&body={Uri.EscapeDataString(text[..Math.Min(text.Length, LongestMail)])}");
    }

    [FromTemplate] void LogGoWithInfo() => Utilities.Clipboard = Scenes.Find("UIFocusHelper") is { } layer ? TreeOf(layer) : "Not found FocusLayer";

    static string TreeOf(Node root)
    {
        var text = new StringBuilder();
        Utilities.TraverseDFS(root, node =>
        {
            text.Append(Utilities.LogGameobject(node)).Append("\n\n");
            return true;
        });
        return text.ToString();
    }

    /// <summary>Between the two addresses of the development server, until the game ends.</summary>
    [FromTemplate] void ChangeServerUrl()
    {
        var root = GameBuild.Get("DevelopmentServer");
        if (root != "") APIConstants.API_URL_CONFIG = APIConstants.API_URL_CONFIG == root ? root + "/apix" : root;
        UIUtils.NativePopup(new()
        {
            message = root == "" ? "This build knows no development server" : $"Changed to {APIConstants.API_URL_CONFIG}", positiveBtn = "Hide", negativeBtn = "OK",
        });
    }
}
