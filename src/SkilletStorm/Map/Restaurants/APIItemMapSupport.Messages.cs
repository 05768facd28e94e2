/*
 * Builds message boxes and lock tips, and moves the player to a level, a restaurant or its
 * download. The boxes go through UIUtils.ShowMsgBox, and only the minigame one acts on its yes
 * button. OpenLevelGoal asks RestCanPlayNow first: a restaurant that is closed or not on the
 * device leads to the navigation popup, a playable one to the map and its level list. Map and
 * level list are checked with IsAlive, so a step whose screen is gone is skipped.
 */
using Gameplay;

namespace SkilletStorm;

// What the map says to a player who cannot go on yet, and how other screens lead back to it.
public static partial class APIItemMapSupport
{
    const string Navigation = "Prefabs/UI/Map/UINavigation";

    public static void ShowPopupWarring() => UIUtils.ShowMsgBox(new()
    {
        title = "title_collect_key", message = "collect_keys_to_unlock", yesText = "OK",
    });

    /// <summary>Names the level that has to be won first.</summary>
    public static void ShowPopupWarring(int idRest, string name) => UIUtils.ShowMsgBox(new()
    {
        title = "title_collect_key", message = "collect_keys_to_unlock_with_lv", yesText = "OK",
        msgI18n_params = new() { ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelText(idRest)), ["NAME"] = name },
    });

    public static void ShowPopupPlayMiniGame(int idMap) => UIUtils.ShowMsgBox(new()
    {
        title = "title_warring_minigame", message = "collect_minigame_to_unlock", yesText = "OK",
        chooseYes = () =>
        {
            // Without an active navigation popup the button only closes the box; this test also
            // lets the next line rule out null.
            if (!PopupManager.Instance.IsActivePopup(Navigation)) return;
            PopupManager.Instance.GetActiveUIPopup(Navigation)!.OnHide();
            if (WorldMapController.Instance.IsAlive() && RestCanPlayNow(idMap)) WorldMapController.Instance.SrollToPageWorldMap(idMap, true);
        },
    });

    public static void ShowPopupWait() => UIUtils.ShowMsgBox(new()
    {
        title = "title_download_pause", message = "wait_download_finish_previous_res", yesText = "OK",
    });

    public static void ShowMessage(string content) => UIUtils.ShowMsgBox(new() { message = content, yesText = "OK" });

    /// <summary>Leads to a restaurant, or to its download.</summary>
    public static void OpenLevelGoal(int restId, int level)
    {
        if (!RestCanPlayNow(restId))
        {
            var place = GetIndexResById(restId);
            // Shared by both callbacks: loading sets it, showing uses it to start the download. If
            // the loaded popup is no UINavigation, it stays null and both steps are skipped.
            UINavigation? popup = null;
            PopupManager.Instance.OpenPopupWindows(Navigation, loaded =>
            {
                popup = loaded as UINavigation;
                popup?.ScrollToIndex(place, false);
            }, onShowCallBack: () => popup?.Download(place, true));
            return;
        }
        if (restId != GameplayManager.CurrentRestaurant && WorldMapController.Instance.IsAlive()) WorldMapController.Instance.SrollToPageWorldMap(restId, true);
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.ScrollToIndexAndOpenGoal(level);
    }

    /// <summary>Whether the second tier is still closed; then a tip at the object says why.</summary>
    public static bool CheckLockStageRest(int idRes, int tier, Node objParent)
    {
        // With level_lock_stage 10, tier 2 stays closed while level 10 has stage 0 or less.
        // Another tier, an unknown restaurant or a level_lock_stage of 0 counts as open and gives
        // no tip.
        if (FindItemMapConfigure(idRes) is not { level_lock_stage: > 0 } item || tier != 2
            || DataManager.GetInstance().GetLevelStage(GameplayManager.CurrentRestaurant, item.level_lock_stage) > 0) return false;
        TipText.Create(objParent, TipDirection.Up, item.text_lock);
        return true;
    }

    public static bool StayOnMap() => GameUtils.InSceneMap();

    public static string GetCurrentScene() => Scenes.Active;

    public static bool CheckLoadMapCorrect(string key_bundle, int map_id) => key_bundle == AssetBundleSupport.GetPrefabMapByRestId(map_id);
}
