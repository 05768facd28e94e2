/*
 * Decides whether the map announces new remote content, and opens the reward popup for it. The
 * setters store the meta and the result of the downloads in static state; NeedToShow compares that
 * with the version and reward key saved in the player's data. CheckAndShow saves both and opens
 * the popup, and CanOpenPopupUpdateRemote wraps it as a step in a chain.
 */
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>Tells on the map, with a gift, that new content has come.</summary>
public static class PopupUpdateFileRemoteController
{
    const string KeySave = "last_remote_update", KeyLastReward = "last_remote_update_reward_key", Popup = "Prefabs/UI/Map/UICommonReward";

    static RootRemoteFileMeta? rootRemoteFileMeta_FromFirebase;
    static bool isSucessDownloadRemoteFileResult = true;

    static PopupUpdateFileRemoteController() => StageHost.Stopped += () => (rootRemoteFileMeta_FromFirebase, isSucessDownloadRemoteFileResult) = (null, true);

    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>
    /// A null does not erase a meta that was set earlier.
    /// </summary>
    public static void SetRootRemoteFileMeta_FromFirebase(RootRemoteFileMeta? meta) =>
        rootRemoteFileMeta_FromFirebase = meta ?? rootRemoteFileMeta_FromFirebase;
    /// <summary>One failure holds for the whole run.</summary>
    public static void SetIsSucessDownloadRemoteFileResult(bool isSuccess) => isSucessDownloadRemoteFileResult &= isSuccess;

    /// <summary>
    /// nextStep runs either way: when the popup hides, or at once if none opens.
    /// </summary>
    public static Action CanOpenPopupUpdateRemote(Action? nextStep) => () => { if (!CheckAndShow(nextStep)) nextStep?.Invoke(); };

    /// <summary>A new version of the content shows only when it brings a new gift, and not to newcomers: all is new to them.</summary>
    public static bool NeedToShow()
    {
        if (!GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.update_reward_unlock))
        {
            // While the feature is locked, version and key are saved as seen, so that unlocking it
            // does not announce content that is already there.
            SaveVersion();
            SaveKeyReward();
            return false;
        }
        if (UIUpdateReward.IsShowed)
        {
            // Saves the version but not the key: this version stays quiet, while a later one can
            // still show its gift.
            SaveVersion();
            return false;
        }
        // Version and key must both differ from the saved ones. After version 7 with key "a",
        // version 8 with "a" stays quiet and version 8 with "b" shows. A missing key counts as an
        // empty one.
        return isSucessDownloadRemoteFileResult && rootRemoteFileMeta_FromFirebase is { } meta && IsYes(meta.ShowUpdateContent)
            && Common.GetInt(KeySave, -1) != meta.Version && Common.GetString(KeyLastReward) != (meta.KeyReward ?? "");
    }

    public static void SaveVersion()
    {
        if (rootRemoteFileMeta_FromFirebase is { } meta) Common.SetInt(KeySave, meta.Version);
    }

    public static void SaveKeyReward()
    {
        if (rootRemoteFileMeta_FromFirebase is { } meta) Common.SetString(KeyLastReward, meta.KeyReward ?? "");
    }

    public static bool CheckAndShow(Action? nextStep)
    {
        // NeedToShow is more than a question: it may save the version and the key itself.
        if (!NeedToShow() || rootRemoteFileMeta_FromFirebase is not { } meta) return false;
        // Saved before the popup opens, so the same content is not announced again even if the
        // popup is never closed properly.
        SaveVersion();
        SaveKeyReward();
        PopupManager.Instance.OpenPopupWindows(Popup, popup => Fill((UICommonReward?)popup, meta), onHideCallBack: nextStep);
        return true;
    }

    static void Fill(UICommonReward? popup, RootRemoteFileMeta meta) => popup?.SetData(
        I18nExtension.GetTextI18n(Or(meta.UpdateTitle, "New update!")), I18nExtension.GetTextI18n(Or(meta.UpdateContent, "Thank you for updating!")),
        IsYes(meta.HasReward) ? GameConfigManager.Instance.tableGlobal.listUpdateRewardRemote : null,
        new() { ["change_type"] = "REMOTE_UPDATE", ["location"] = "MAP" });

    static bool IsYes(string? value) => string.Equals(value, "yes", StringComparison.OrdinalIgnoreCase);
    static string Or(string? text, string fallback) => string.IsNullOrEmpty(text) ? fallback : text;
}
