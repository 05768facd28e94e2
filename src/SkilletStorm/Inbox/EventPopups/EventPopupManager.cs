/*
 * Keeps the server's list of event popups and prepares what they need. StartDownloadEventPopupData
 * fetches the list, lets Promote write each popup's offers into the game's own price tables, and
 * then has DownloadFiles get the screens that are not on disk yet; one callback reports the end of
 * each path. Files are named by the hash of their address, so PathOf finds them again without an
 * index. LoadButtonBundle works on demand, for a single popup. The list is static and goes when
 * the stage stops.
 */
using DownloadManager;
using Hearthkit;

namespace SkilletStorm;

/// <summary>The popups that the server sends. Without a server there are none.</summary>
public sealed partial class EventPopupManager : SingletonTiny<EventPopupManager>
{
    /// <summary>The folder of their files.</summary>
    public const string EVENT_POPUP_SAVE_PATH = "event_popup";

    /// <summary>In the server's order; nothing before the first answer.</summary>
    public static List<EventPopupData>? eventPopupDatas { get; private set; }

    /// <summary>The one that sells something now.</summary>
    public static EventPopupData? availableIapEvent;

    static EventPopupManager() => StageHost.Stopped += () =>
    {
        (eventPopupDatas, availableIapEvent) = (null, null);
        shownInRun.Clear();
        levelsLeft.Clear();
        videosUnderWay.Clear();
    };

    /// <summary>Gets the list anew, then answers whether it worked.</summary>
    public void StartDownloadEventPopupData(Action<bool>? onComplete)
    {
        if (!DataLoginUtils.IsLoginedServer()) onComplete?.Invoke(false);
        else APIHandler.SendPost(new APIEventPopupGet(), result =>
        {
            // A good answer without events counts as success and leaves the earlier list as it
            // was; a failed request reports false.
            if (!result.IsSucessRequest() || result is not APIEventPopupGetResult { HasEventDatas: true } list)
            {
                onComplete?.Invoke(result.IsSucessRequest());
                return;
            }
            eventPopupDatas = list.listEvents;
            // Promote deals with unreadable JSON itself, so only other errors end up in the catch.
            // The list is already assigned by then and stays.
            try { eventPopupDatas.ForEach(Promote); }
            // The start waits for this answer, whatever the server sent.
            catch (Exception exception)
            {
                DataUtils.LogException(exception);
                onComplete?.Invoke(false);
                return;
            }
            // Only template 0 brings its own screen; higher templates open a built-in one and need
            // no file here.
            DownloadFiles(eventPopupDatas.Where(data => data.template_type == 0).Select(data => data.asset_url), onComplete);
        }, (_, _) => onComplete?.Invoke(false));
    }

    // Files

    public static string? PathOf(string? url) =>
        string.IsNullOrEmpty(url) ? null : Path.Combine(Files.Data, EVENT_POPUP_SAVE_PATH, Md5Utils.CreateMD5Hash(url));

    /// <summary>
    /// File.Exists answers false for null, so a popup without an address simply has no file.
    /// </summary>
    static bool HasFile(string? url) => File.Exists(PathOf(url));

    /// <summary>
    /// Drops empty addresses, files already on disk and repeats: "a", "a", "" and null with nothing
    /// stored make one download.
    /// </summary>
    static void DownloadFiles(IEnumerable<string?> urls, Action<bool>? onComplete) => new DownloadFilesProcessor(
        [.. urls.Where(url => PathOf(url) != null && !HasFile(url)).Distinct().Select(url => new DownloadFileMeta(url!, PathOf(url)!))],
        null, null, onComplete, null).Run();

    /// <summary>What a popup needs besides its screen. Answers when the file is there, or has failed.</summary>
    static void DownloadFile(string downloadId, string url, Action? onComplete)
    {
        // With the file on disk the callback runs at once, before this method returns. The file
        // name must be the same hash that PathOf uses, or HasFile would miss the file next time.
        if (HasFile(url)) onComplete?.Invoke();
        else FileDownloadHelper.StartDownloadListFile(new Dictionary<string, FileConfigure>
        {
            [downloadId] = new() { path_download = url, save_path = EVENT_POPUP_SAVE_PATH, name_file = Md5Utils.CreateMD5Hash(url), HasNoHash = true },
        }, _ => onComplete?.Invoke());
    }

    /// <summary>Hands over the popup's own button for the map, or nothing.</summary>
    public static void LoadButtonBundle(EventPopupData data, Action<Node?> onLoaded)
    {
        var condition = data.ParseCondition();
        // Both the address and the name inside the bundle are needed. A failed download is not
        // reported here; it shows when the bundle cannot be loaded, which hands over null.
        if (string.IsNullOrEmpty(condition?.button_bundle_url) || string.IsNullOrEmpty(condition.button_bundle_name)) onLoaded(null);
        else DownloadFile($"event_popup_btn_{data.id}", condition.button_bundle_url, () => AssetBundleLoader.Instance.LoadAssetBundleCustom(
            EVENT_POPUP_SAVE_PATH, Md5Utils.CreateMD5Hash(condition.button_bundle_url), condition.button_bundle_name, template => onLoaded(template),
            () => onLoaded(null)));
    }

    // Cheaper packs

    static void Promote(EventPopupData data)
    {
        // Caught for each popup, so one unreadable promotion does not keep the others from theirs.
        // Within a popup, an unreadable first list also skips the second.
        try
        {
            foreach (var offer in Read<List<IAPItemCfg>>(data.promote_iap_cfg) ?? [])
                Promote(GameConfigManager.Instance.tableIAP.datas.Find(row => row.id == offer.id), offer);
            // Only the first entry of a bundle is promoted. An unknown id or an empty bundle gives
            // null, which the overload below ignores.
            foreach (var offer in Read<TableBundle>(data.promote_bundle_cfg)?.datas ?? [])
                Promote(GameConfigManager.Instance.tableBundle.datas.Find(row => row.id == offer.id)?.dataCfg.ElementAtOrDefault(0), offer.dataCfg.ElementAtOrDefault(0));
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"The promotion of the event popup {data.id} cannot be read: {exception.Message}");
        }
    }

    /// <summary>
    /// Unlike the Read of EventPopupUtils, this gives null for no text and lets a JsonException
    /// through to Promote.
    /// </summary>
    static T? Read<T>(string? text) where T : class => string.IsNullOrEmpty(text) ? null : Json.Read<T>(text);

    static void Promote(IAPItemCfg? row, IAPItemCfg? offer)
    {
        // Changes the shared table row in place, so when two popups promote the same id, the later
        // one in the list wins.
        if (row == null || offer == null) return;
        (row.promoteId, row.promoteRewards, row.promoteOldGemValue, row.promoteExpriedAt) =
            (offer.productId, offer.rewards, offer.oldGemValue, offer.promoteExpriedAt);
    }
}
