using Cores;
using RemoteFileSystem;

namespace TsmEvent;

/// <summary>
/// The book of secret meals. While it is open every level won brings something for one ingredient; when all are there, the player cooks the
/// meal. The player's progress decides which one.
/// </summary>
public static partial class EventManager
{
    /// <summary>Stands for the meal among the ingredients.</summary>
    public const int FINAL_ITEM_ID = ModelData.FinalItemId;

    const string Intro = "intro", Downloading = "download_in_progress";

    static EventConfig? eventConfig;
    static EventData? eventData;

    /// <summary>The book's files arrived while the player was elsewhere.</summary>
    public static bool checkAutoPopupWhenDownloadCompleted;

    /// <summary>The book's button on the map has to look again.</summary>
    public static event Action? onUpdateBtnMap;

    static EventManager() => StageHost.Stopped += () =>
    {
        ResetAll();
        (checkAutoPopupWhenDownloadCompleted, onUpdateBtnMap) = (false, null);
    };

    /// <summary>The meal of the present event, once the player has begun it.</summary>
    public static EventData? GetEventData() => eventData;

    /// <summary>Null while no event is known.</summary>
    public static EventConfig? GetEventConfig() => eventConfig;

    public static int eventID => eventConfig?.id ?? 0;

    public static List<EventData> listEventData => GameConfigManager.Instance.tableTsmEvent.event_data;

    static DataTsmEvent Saved => DataManager.GetDataModel().dataTsmEvent;

    public static EventData? FindMeal(int bundleId) => listEventData.Find(meal => meal.bundle_id == bundleId);

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableTsmEvent.unlock_at);

    public static double GetTimeRemain() => eventConfig?.GetTimeRemain() ?? 0;

    public static bool CanShowBtn() => GetTimeRemain() > 0;

    /// <summary>The player has opened the book.</summary>
    public static bool HasBegun => Saved.GetModelData(eventID).join != 0;

    /// <summary>Levels count for the book.</summary>
    public static bool IsReadyToPlay() => CanShowBtn() && IsUnLock() && eventData is { } meal && HasBegun && ResourceManager.IsDownloaded(meal.bundle_id);

    // The event

    public static void GetEvent()
    {
        if (!App.HasServer) Take(MealCalendar.Current);
        else APIHandler.SendPost(new APIGetEvent(), answer =>
        {
            if (answer.IsSucessRequest() && answer is APIGetEventResult { listEventConfig: [var current, ..] }) Take(current);
        }, (_, _) => { });
    }

    /// <summary>Looks for an event while none runs. A server is asked once the player is known to it.</summary>
    public static void Renew()
    {
        if (!CanShowBtn() && (DataLoginUtils.UserIdOfSave != 0 || !App.HasServer)) GetEvent();
    }

    static void Take(EventConfig current)
    {
        if (eventConfig?.id != current.id) (eventData, lastAddScoreItemData) = (null, null);
        eventConfig = current;
        InitializeDataIfNeed();
        RaiseOnUpdateButton();
    }

    public static void ResetAll() => (eventConfig, eventData, lastAddScoreItemData, lastCollectItemData, lastAddScore) = (null, null, null, null, 0);

    public static void RaiseOnUpdateButton() => onUpdateBtnMap?.Invoke();

    /// <summary>Finds the meal of a player who has begun.</summary>
    public static void InitializeDataIfNeed()
    {
        if (!IsUnLock() || eventConfig is not { } current || eventData != null || Saved.GetModelData(current.id) is not { join: not 0 } record) return;
        if (record.bundle_id < 1) InitializeData();
        else eventData = FindMeal(record.bundle_id);
    }

    /// <summary>Gives the player another meal. For testing.</summary>
    public static void SetEventData(EventData meal)
    {
        eventData = meal;
        var record = Saved.GetModelData(eventID);
        record.bundle_id = meal.bundle_id;
        Saved.SaveModelData(record);
    }

    // The book

    /// <summary>The events that have a place in the book, oldest first: the present one, and those that the player finished.</summary>
    public static List<ModelData> Get3LastEvents()
    {
        const int Most = 4;
        var shown = Saved.GetTsmDictData().Values.Where(record => record.event_id == eventID || record.IsClaimFinishItem() || IsComplete(record));
        return [.. shown.OrderByDescending(record => record.event_id).Take(Most).Reverse()];
    }

    static bool IsComplete(ModelData record) => FindMeal(record.bundle_id) is { } meal && Array.TrueForAll(meal.items, item => IsComplete(record.event_id, item));

    public static bool IsComplete(int eventId, ItemData item) => Saved.GetModel(eventId, item.item_id) is { score: > 0 } saved && saved.score >= item.score;

    public static bool IsClaimed(int eventId, ItemData? item) => item != null && Saved.GetModel(eventId, item.item_id).claim == 1;

    /// <summary>What of the book's pictures is not on the device yet, and can be had.</summary>
    public static List<RemoteFileMeta> GetRemoteFileMetasNeedDownload() =>
    [
        .. Get3LastEvents().Select(record => record.bundle_id).Distinct().Where(meal => !ResourceManager.IsDownloaded(meal))
            .Select(meal => ServiceContainer.Instance.FileService.GetRemoteMetaTsmEvent(ResourceManager.GetFileID(meal))).OfType<RemoteFileMeta>(),
    ];

    public static void SetDownloading(int eventId, bool isDownloading) => Saved.SetInt(Downloading + DataUtils.Key(eventId), isDownloading ? 1 : 0);

    public static void Log(object who, string message) => StageLog.Info($"[TSM-EVENT] [{who.GetType().Name}] {message}");
}
