/*
 * Shows on the upgrade button how many upgrades the next level wants, and opens the upgrade window
 * for the current restaurant. SetUpUpgrades ties one refresh method to three events and calls it
 * once for the first state; LeaveUpgrades must undo all three. The click handler checks again
 * whether upgrades are open and the restaurant is ready.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

// The way to the upgrades of the restaurant that the map shows, with the number that the next level expects.
public sealed partial class WorldMapUIController
{
    [FromTemplate] Node upgradeRedDot = null!;
    [FromTemplate] Label txtUpgradeRedDot = null!;

    void SetUpUpgrades()
    {
        btnUpgrade.Clicked.Add(OnClickButtonUpgrade);
        EventManager.onUpgradeItem += UpdateUpgradeRedDot;
        EventManager.onUpgradeRedDot += UpdateUpgradeRedDot;
        EventManager.onUpdatePlayLevelText += UpdateUpgradeRedDot;
        UpdateUpgradeRedDot();
    }

    void LeaveUpgrades()
    {
        EventManager.onUpgradeItem -= UpdateUpgradeRedDot;
        EventManager.onUpgradeRedDot -= UpdateUpgradeRedDot;
        EventManager.onUpdatePlayLevelText -= UpdateUpgradeRedDot;
    }

    public void UpdateUpgradeRedDot()
    {
        // While upgrades are locked the dot is left as it stands, neither lit nor cleared.
        if (!UpgradeManager.IsUnlockUpgrade()) return;
        int restaurant = GameplayManager.CurrentRestaurant, next = DataManager.GetInstance().GetRestaurantLevels(restaurant) + 1;
        // Past the last level nothing is wanted: with 40 levels done of 40, next is 41, so wanted
        // is 0 and the dot goes out.
        var wanted = next <= APIItemMapSupport.GetMaxLevelRestaurant(restaurant) ? UpgradeUtils.CanShowRedDotNewLogic(restaurant, next, 1) : 0;
        upgradeRedDot.Active = wanted > 0;
        txtUpgradeRedDot.Text = wanted.ToString(CultureInfo.InvariantCulture);
    }

    [FromTemplate] public void OnClickButtonUpgrade()
    {
        AudioManager.Instance.PlaySoundBtn();
        var restaurant = GameplayManager.CurrentRestaurant;
        var isOpen = UpgradeManager.IsUnlockUpgrade();
        // Both obstacles share one message box. The lock is named first: a player who lacks the
        // unlock and the download reads OPENS_AT with the level, and DOWNLOAD_FIRST only once
        // upgrades are open.
        if (!isOpen || !Cores.ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(restaurant))
        {
            UIUtils.ShowMsgBox(new MessageBoxData
            {
                title = "UIPopup/unlock_to_play_popup_title", message = isOpen ? "Upgrade/DOWNLOAD_FIRST" : "Upgrade/OPENS_AT", yesText = "OK",
                msgI18n_params = new() { ["LEVEL"] = GameConfigManager.Instance.tableGlobal.upgradeCfg.NumLevel.ToString(CultureInfo.InvariantCulture) },
            });
            return;
        }
        UIUtils.OpenUpgrade(restaurant, currentLevel: DataManager.GetInstance().GetRestaurantLevels(restaurant) + 1, currentTier: 1,
            onHideCallback: () =>
            {
                AchievementManager.SortListAchievement();
                // The map may be gone by the time the window closes, hence the null check.
                MapController.Instance?.CanAutoPopLists();
            });
    }
}
