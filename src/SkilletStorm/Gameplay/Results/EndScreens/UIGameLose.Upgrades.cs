/*
 * Leads a player who lost towards upgrades, from a red dot and hints to gifts and offers.
 * UpdateRedDot has to come first, because it stores the count that CheckReminders relies on; that
 * method then chooses one lesson or the recommendation bubble. OpenUpgrade is the way out through
 * LeaveBy, and the upgrade screen, once loaded, brings up a gift or offer if HasUpgradeOffer
 * allows it. UpgradeManager holds the progress of those offers in TriggerCount and LoopCount.
 */
using Gameplay;

namespace SkilletStorm;

// Better equipment may be what was missing.
public sealed partial class UIGameLose
{
    const float HintSeconds = 2, ButtonAfter = 0.4f;
    const string IngredientReminder = "upgr_reminder_ingr";

    [FromTemplate] Node redDot = null!, upgradeLight = null!, upgradeTut = null!;
    [FromTemplate] Label txtRedDot = null!, txtUpgradeTut = null!;
    [FromTemplate] UpgradeRecommendBubble upgradeBubble = null!;
    /// <summary>
    /// Stays -1 until UpdateRedDot has run, which CheckReminders treats like zero: no reminder.
    /// </summary>
    int redDotUpgradeCount = -1;

    public bool IsUpgradeHintShown => upgradeTut is { Active: true };

    void UpdateRedDot()
    {
        // Hidden before anything is decided, so the early return below can't leave an old hint
        // standing.
        HideUpgradeHint();
        var isOpen = UpgradeManager.IsUnlockUpgrade();
        btnUpgrade.Node.Active = isOpen;
        redDotUpgradeCount = isOpen ? UpgradeUtils.CanShowRedDotNewLogic(idRes, level, tier) : 0;
        redDot.Active = redDotUpgradeCount > 0;
        upgradeLight.Active = redDotUpgradeCount > 0;
        if (redDotUpgradeCount <= 0) return;
        txtRedDot.Text = $"{redDotUpgradeCount}";
        if (HasTutUpgrade()) ShowUpgradeHint();
    }

    /// <summary>For the first losses in three restaurants, when the player can pay for the upgrade.</summary>
    bool HasTutUpgrade() => UpgradeManager.IsUnlockUpgrade()
        && GameplayManager.PreviousGameplayState is not (PREVIOUS_GAMEPLAY_STATE.BURNT or PREVIOUS_GAMEPLAY_STATE.TRASHED)
        && DataManager.GetDataModel().currency.Gems >= UpgradeManager.totalGemRecomendCurrent
        && idRes is 1 or 4 or 6
        && dataRes.GetNumLoseData(LevelKey) <= 2;

    void ShowUpgradeHint()
    {
        txtUpgradeTut.SetTextI18n("UIPopup/note_upgrade_tut", new Dictionary<string, string> { ["NUM"] = $"{redDotUpgradeCount}" });
        // Whether the player is leaving is asked when the delay ends, not when it starts. A hint
        // due after the buttons have gone therefore stays hidden.
        Tween.Delay(ButtonAfter, () => upgradeTut.Active = !isLeaving).For(this).InRealTime();
    }

    void HideUpgradeHint()
    {
        upgradeTut.Active = false;
        upgradeBubble.Node.Active = false;
    }

    /// <summary>The map's lessons about upgrades go on here.</summary>
    void CheckReminders()
    {
        // The upgrade hint has precedence: where it applies, neither a lesson nor the bubble may
        // compete with it.
        if (isLeaving || redDotUpgradeCount <= 0 || HasTutUpgrade()) return;
        var (lost, lostTier) = (GameplayManager.CurrentLevel, GameplayManager.CurrentClass);
        var lessons = TutorialMapManager.Instance;
        if (APILevelSupport.IsShowUpgradeMachineReminder(idRes, lost, lostTier) && UpgradeUtils.CanMakeUpgradeOrHasDeliveringItem(idRes, UpgradeTab.Machine))
        {
            // A due machine reminder without its lesson ends the search here; ingredients and the
            // bubble are not tried instead.
            if (!lessons.CheckHasTutorialUpgradeReminder()) return;
            lessons.ActiveTutorial();
            Tween.Delay(HintSeconds, lessons.HideTut).For(this).InRealTime();
        }
        else if (APILevelSupport.IsShowUpgradeIngredientReminder(idRes, lost, lostTier)
            && UpgradeUtils.CanMakeUpgradeOrHasDeliveringItem(idRes, UpgradeTab.Ingredient)
            && lessons.CheckHasTutByKeyTutAndNotFinish(IngredientReminder)) lessons.ActiveTutorial();
        else ShowBestUpgrade();
    }

    /// <summary>The next one in the order that suits this kitchen.</summary>
    void ShowBestUpgrade()
    {
        if (GameConfigManager.Instance.tableGlobal.enable_upgrade_recommend_bubble != 1
            || UpgradeUtils.FindRecommededUpgradeData(idRes, (int)UpgradeTab.Machine, out var prefix) is not { } row) return;
        // The sprite is null when the restaurant's atlas isn't loaded, and the bubble is shown all
        // the same.
        upgradeBubble.Show(row, LoadRestaurantManager.Instance.UpgradeSprites_Load(idRes)?.GetSprite(row.image), prefix);
        upgradeBubble.AutoHide();
    }

    void OpenUpgrade()
    {
        UIUtils.OpenUpgrade(idRes, () => RetryLevel(BOOST_TYPE.BOOST_TYPE_COUNT, null), onLoaded: popup =>
        {
            // The screen opens on the upgrade that the bubble recommended, if it had one and the
            // screen has a card for it.
            if (upgradeBubble.currentUpgradeData is { } best && popup is UIUpgrade screen && screen.FindCard(best.id) is { } card)
                screen.FocusOnItemAndForceRecommendedItem(card);
            CheckShowUpgradeOffer();
        }, currentLevel: level, currentTier: tier);
        GameAnalyticManager.TrackEventWithBB("BTN_UPGRADE_GAMELOSE",
            new() { ["level"] = GameAnalyticManager.GetLevelParamFormat(), ["gp_id"] = GameAnalyticManager.gamePlayIdMD5Hash });
        // Without that screen the buttons must come back.
        if (UIUpgrade.Instance.IsAlive()) return;
        // LeaveBy has locked the screen, disabled the button and shrunk the group, so all three
        // are undone. The coins are not: coinEarned is zero by now, and a second way out collects
        // nothing more.
        isLeaving = false;
        btnUpgrade.Interactable = true;
        groupBtn.ScaleTo(0.2f, 1);
    }

    /// <summary>For the upgrade screen that was opened from here.</summary>
    public void CheckShowUpgradeOffer()
    {
        if (HasUpgradeOffer()) ShowUpgradeOffer();
    }

    /// <summary>Upgrades that the level expects are missing, and the player can't pay for them. A lesson comes first.</summary>
    public bool HasUpgradeOffer() => !TutorialMapManager.IsShowing && !UpgradeManager.IsDoneWithHelp(idRes)
        && UpgradeUtils.CanShowRedDotNewLogic(idRes, level, tier) > 0 && MissingForUpgrades() is { Coins: > 0 } or { Gems: > 0 };

    /// <summary>The second round leaves the last of those upgrades out.</summary>
    (int Coins, int Gems) MissingForUpgrades()
    {
        // With 500 coins expected, 300 owned and 50 for the last upgrade, the first round misses
        // 200 and the second 150. A result of zero or less means there is enough.
        var isFirstRound = UpgradeManager.LoopCount == 1;
        return (UpgradeManager.totalCoinRecomendCurrent - dataRes.Coins - (isFirstRound ? 0 : UpgradeManager.coinRecomendLast),
            UpgradeManager.totalGemRecomendCurrent - DataManager.GetDataModel().currency.Gems - (isFirstRound ? 0 : UpgradeManager.gemRecomendLast));
    }

    /// <summary>What is missing comes twice as a gift, then as an offer. The second round is the restaurant's last.</summary>
    public void ShowUpgradeOffer()
    {
        // Read before the counters change below, so the whole method works with the round it began
        // in.
        var isFirstRound = UpgradeManager.LoopCount == 1;
        var (coins, gems) = MissingForUpgrades();
        var table = GameConfigManager.Instance.tableGlobal;
        // The second round has fixed steps: 50 missing gems give (50, 1, 80), while 90 are past
        // the small step and give (90, 2, 120).
        var (small, large) = isFirstRound ? (table.numberGemOffer1, table.numberGemOffer2) : (80, 120);
        if (UpgradeManager.TriggerCount < 3) UpgradeHelpPopup.Open<UIRewardCoinGem>(gift => (gift.numberCoin, gift.numberGem) = (coins, gems));
        else UpgradeHelpPopup.Open<UIUpgradeOffer>(offer => (offer.numberGem, offer.numberPack, offer.rewardGem) = gems < small ? (gems, 1, small) : (gems, 2, large));

        // Raised after the choice between gift and offer, which therefore sees the old count, and
        // before the check for completion.
        UpgradeManager.TriggerCount++;
        if (!UpgradeManager.IsCompleteOffer()) return;
        // The first round's end resets the count to 1, so the second begins with gifts again. The
        // second's end records the restaurant instead.
        if (isFirstRound) (UpgradeManager.TriggerCount, UpgradeManager.LoopCount) = (1, 2);
        else UpgradeManager.IdResCompleteOffer = idRes;
    }
}
