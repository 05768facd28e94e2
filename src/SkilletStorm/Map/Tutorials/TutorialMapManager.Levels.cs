/*
 * Chooses which lesson, if any, is due on the map or on the card of a level, and leaves it in
 * _currentTut without showing it. Fixed situations around unlocking the next restaurant come
 * first; otherwise SelectByLevel searches the table by restaurant, level and tier. PrepareSelected
 * then has the last word and may replace the choice or drop it. The caller shows the lesson if the
 * answer is true.
 */
using Gameplay;

namespace SkilletStorm;

// Which tutorial is due on the map and before a level.
public sealed partial class TutorialMapManager
{
    /// <summary>
    /// Prefix of the Done keys for lessons whose level has come but whose button was missing.
    /// </summary>
    const string Waits = "waits_";

    /// <summary>
    /// With tier -1 only the rows that are open to all tiers fit.
    /// </summary>
    public static bool SelectForMap() => Instance.CheckHasTutorialByLevel(LocationTutorial.Map, -1, -1);

    /// <summary>Selects the tutorial that is due on a screen.</summary>
    /// <param name="lvOnSelectLv">The level being chosen; -1 on the map, where progress counts.</param>
    /// <param name="tier">The tier of that level.</param>
    public bool CheckHasTutorialByLevel(LocationTutorial localtion, int lvOnSelectLv, int tier)
    {
        // The hearts came back before the lesson about losing them.
        if (HeartController.GetCurrentHeart() == 5 && Done.GetInt(LoseHeart) == 0 && Done.GetInt(LoseHeartIsDue) == 1) Done.SetInt(LoseHeartIsDue, 0);

        var rest = GameplayManager.CurrentRestaurant;
        // Rows are stored by levels passed: choosing level 8 searches for level_show 7, just as
        // progress 7 on the map does.
        var level = lvOnSelectLv == -1 ? DataManager.GetInstance().GetRestaurantLevels(rest) : lvOnSelectLv - 1;
        var next = APIItemMapSupport.GetRestUnlockByIdRest(rest);
        var isNextOpen = next != -1 && GameUtils.IsRestaurantUnLocked(next);
        var canUnlock = APIItemMapSupport.CheckCanToUnlockNextRest(rest);
        var isGiftDue = !isNextOpen && APIItemMapSupport.GetKeyClaimGiftUnlockRest(rest) == 0 && !APIItemMapSupport.IsLastRest(rest);

        var isStageGiftShown = UISelectLevel.Instance is { rewardLastStage: true };

        // In restaurant 1 an open gift selects the minigame's end, and an unclaimed one returns at
        // once without PrepareSelected, so its done mark is not asked. If neither holds, the
        // earlier selection is judged again.
        if (rest == 1 && canUnlock)
        {
            if (isStageGiftShown) Select("finish_minigame", localtion);
            else if (isGiftDue) return Select("unlock_minigame", localtion);
        }
        else if (rest == 4 && canUnlock && isStageGiftShown) Select("unlock_rest3", localtion);
        else if (next == -1 || !canUnlock || !isGiftDue) SelectByLevel(rest, level, localtion, tier);
        else Select("unlock_minigame", localtion);
        return PrepareSelected();
    }

    /// <summary>
    /// Overwrites the selection even when no row fits, unlike SelectByLevel; the result is then
    /// false.
    /// </summary>
    bool Select(string key, LocationTutorial location) =>
        (_currentTut = ListTutorial.Find(row => row.key_tut == key && row.location == location)) != null;

    /// <summary>Without one that fits, the selection stays. One whose event does not run on its level waits for the event's button.</summary>
    void SelectByLevel(int rest, int level, LocationTutorial location, int tier)
    {
        var open = ListTutorial.FindAll(row => row.location == location && (row.tier == -1 || row.tier >= 1 && row.tier == tier)
            && row.key_tut is { } key && Done.GetInt(key) == 0
            && !(key == "social" && SocialManager.Instance.IsJoinTeam())
            && !(key == "wheel" && SpiningManager.IsMaxTimeSpin(APIItemMapSupport.GetIdPreviousRest(row.res_id)))
            && !(key == Rating && string.IsNullOrEmpty(GameConfigManager.Instance.tableGlobal.link_app_android)) // no store lists the game
            && key is not (MoreCustomers or MoreTime or SecondChance)
            && !IsIgnored(row));
        var due = open.FindAll(row => row.res_id == rest && row.level_show == level);
        // Say a row is due at level 5 but its button is missing: it gets a waiting mark, and at
        // level 6 it is still found through that mark once the button exists. Rows due now go
        // before waiting ones. The mark stays, but a done lesson is no longer among the open rows.
        foreach (var row in due.Where(row => !HasItsButtons(row))) Done.SetInt(Waits + row.key_tut, 1);
        _currentTut = due.Concat(open.Where(row => Done.GetInt(Waits + row.key_tut) == 1)).FirstOrDefault(HasItsButtons) ?? _currentTut;
    }

    /// <summary>
    /// Steps that press no button do not count, so a lesson without such steps fits at once.
    /// </summary>
    static bool HasItsButtons(TutorialModel row) => row.list_step.TrueForAll(step => step.event_call != PressButton || ButtonOf(step) != null);

    /// <returns>Whether it can come now.</returns>
    bool PrepareSelected()
    {
        if (_currentTut == null) return false;
        // Joining a team needs loaded data and a connection; otherwise the substitute row is taken
        // if the table has one.
        if (_currentTut.key_tut == "social" && !(SocialManager.Instance.fetchDataSucess && InternetManager.Instance.HasInternet()))
            _currentTut = Row("social2") ?? _currentTut;
        // Select does not look at the done marks, so they are checked here.
        if (string.IsNullOrEmpty(_currentTut.key_tut) || IsDone(_currentTut.key_tut))
        {
            _currentTut = null;
            return false;
        }
        switch (_currentTut.key_tut)
        {
            // A reminder to upgrade is pointless once the upgrade has been made.
            case "upgr_reminder_lvlg" when UpgradeUtils.IsMakeAnyUpgrade(_currentTut.res_id, (int)UpgradeTab.Ingredient):
            case "upgr_reminder_machine" when UpgradeUtils.IsUpgradedThisItem(1, 8):
                _currentTut = null;
                return false;
            case "tut_upgrade2":
                showTutUpgrade = true;
                break;
            case "unlock_achi" or "happiness" or "achievement":
                Hud?.uibottom.ShowAllBtn();
                break;
        }
        return true;
    }
}
