using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>
/// The device's side of the save on the server: the journal of what changed, the texts that are pushed, and taking over a save
/// that the server sent.
/// </summary>
public static partial class DataSyncUtils
{
    const string UnsentKey = "sync_unsent";

    static readonly ChangeJournal journal = new();
    static bool isLastRunTakenUp;

    /// <summary>Where the map opens after the choice of a save; -1 for nowhere special.</summary>
    public static int sycnResId { get; set; } = 1;

    /// <summary>The player's data was replaced: whoever keeps something of it reads it again.</summary>
    public static event Action? GameDatasReplaced;

    static DataSyncUtils() => StageHost.Stopped += () =>
    {
        journal.Clear();
        sycnResId = 1;
        lastUserId = 0;
        isLastRunTakenUp = false;
        GameDatasReplaced = null;
    };

    public static void AddChangedKey(string cateId, string key, object? value)
    {
        if (IsIgnoredKey(cateId, key)) return;
        NoteUnsent(cateId);
        journal.AddChanged(cateId, key, value);
    }

    public static void AddDeletedKey(string cateId, string key)
    {
        if (IsIgnoredKey(cateId, key)) return;
        NoteUnsent(cateId);
        journal.AddDeleted(cateId, key);
    }

    public static bool IsNeedSync() => !journal.IsEmpty;

    public static void ClearSyncDatas() => journal.Clear();

    /// <summary>Hands over what is to be pushed; the journal begins anew.</summary>
    public static ChangeJournal TakeSyncDatas() => journal.TakeAll();

    /// <summary>After a failed push: the whole save makes good what it covers, the rest waits for the next push.</summary>
    public static void PutBackSyncDatas(ChangeJournal unsent)
    {
        HashSet<string> covered = [.. GetAllDatasCategory()];
        journal.PutBack(unsent, category => !covered.Contains(category));
    }

    /// <summary>The server has it all, unless something has changed since.</summary>
    public static void NoteSent()
    {
        if (journal.IsEmpty) Settings.Delete(UnsentKey);
    }

    /// <summary>What the last run left unsent, however it ended, goes with the whole save.</summary>
    public static void TakeUpLastRun()
    {
        if (isLastRunTakenUp) return;
        isLastRunTakenUp = true;
        if (Settings.Has(UnsentKey)) DataLoginUtils.SyncAllDatas = 1;
    }

    /// <summary>Stored together with the change itself. The reminders are planned as the game ends, and nothing is lost with them.</summary>
    static void NoteUnsent(string cateId)
    {
        TakeUpLastRun();
        if (cateId != DataManager.GetDataModel().pnGeneral.IntStorageKey) Settings.Set(UnsentKey, 1);
    }

    /// <summary>What changed, as the server takes it.</summary>
    public static string ToJsonLite() => journal.ToJson();

    /// <summary>
    /// Replaces the player's data by a save from the server. A save that cannot be read changes nothing and answers false:
    /// then nothing may be pushed over the server's save either.
    /// </summary>
    public static bool SaveData(string jsonData)
    {
        if (!SaveImportData(jsonData)) return false;
        ReloadGameDatas();
        var inviter = Settings.GetText("invited_by_refcode");
        if (inviter != "") DataManager.GetDataModel().common.SetString("invited_by", inviter);
        ResetGamePlayVars();
        return true;
    }

    /// <summary>Replaces what is stored, and nothing in memory.</summary>
    public static bool SaveImportData(string jsonData)
    {
        if (ReadSave(jsonData) is not { } save) return false;
        DeleteAllKeyWithIgnore();
        foreach (var (key, text) in save) Settings.Set(key, text);
        return true;
    }

    /// <summary>Reads all data again after it was replaced under the game.</summary>
    public static void ReloadGameDatas()
    {
        DataManager.GetDataModel().LoadAllDatas();
        AssetBundleGamePlay.SetKeyUnlockRes1();
        GameDatasReplaced?.Invoke();
    }

    public static void ResetGamePlayVars()
    {
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE._COUNT;
        GameplayManager.LastPlayModeIsEndless = BOOL_EXTRA.FALSE;
        GameplayManager.LastPlayRestaurant = 1;
    }
}
