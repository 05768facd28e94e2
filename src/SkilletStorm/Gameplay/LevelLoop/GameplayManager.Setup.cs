/*
 * Choices made on the map are first kept as plain flags, which OnSetupLevel turns into active
 * boosters once the managers are ready for the level. OnSetupLevel also works out the modes and
 * picks the item that will show itself, and OnStartGameplay then starts the timer, the customers
 * and the opening effect. Setup has to come before the start, because IsMode throws until the
 * modes are calculated. A further step of an endless run takes a short way through setup that
 * leaves the running level as it is.
 */
using Hearthkit;

namespace Gameplay;

// From the choice of a level to its first customer.
public sealed partial class GameplayManager
{
    /// <summary>
    /// Picked anew by each setup and used up by PlayStartEffect. Null means that the launch effect
    /// of the whole kitchen plays instead.
    /// </summary>
    HierachyItem? unlockEffectNoTutItem;

    /// <summary>After a restaurant was built.</summary>
    public void OnFirstLoadedRestaurant()
    {
        UI.OnFirstLoadedOrSwitchedRestaurant();
        // Needs the built kitchen, since the parent is taken from one of its background items.
        var dishes = Utilities.CreateRectTransformGo("ServeFoods", GameplayHierachyManager.Instance.BackgroundItemFrontofCustomersTransfrom!.Parent)!;
        APIManager.Instance.ServeFoodParentTransform = dishes;
        BroiloUtilities.CreateCanvas(dishes, false).Order = 2; // over the order bubbles
    }

    /// <summary>Chooses the tier; below 1 is the endless mode.</summary>
    public void SetStage(int stage) => (CurrentClass, IsEndless) = (stage, stage < 1);

    /// <summary>Takes a booster along into the next level.</summary>
    public void SetBoostFromMap(BOOST_TYPE type)
    {
        // Other types are ignored. The flags outlast ResetStatusVariables(true) and are cleared by
        // ResetStatusVariables(false), so a choice holds for one level.
        switch (type)
        {
            case BOOST_TYPE.MONEY_MAKER: IsUsingBoost_MoneyMaker = true; break;
            case BOOST_TYPE.TEFLON: IsUsingBoost_Teflon = true; break;
            case BOOST_TYPE.FLASH_FRY: IsUsingBoost_FlashFry = true; break;
            case BOOST_TYPE.COMBO: IsUsingBoost_Combo = true; break;
            case BOOST_TYPE.HAPPY_HAND: IsUsingBoost_HelpingHand_AutoServe = true; break;
        }
    }

    /// <summary>The booster was chosen while it is unlimited: none is taken for it.</summary>
    public void SetBoostUnlimited(BOOST_TYPE type)
    {
        // Marks the booster as unlimited but does not switch it on: setup looks at the flags of
        // SetBoostFromMap.
        switch (type)
        {
            case BOOST_TYPE.MONEY_MAKER: IsLimitTimeBoost_MoneyMaker = true; break;
            case BOOST_TYPE.TEFLON: IsLimitTimeBoost_Teflon = true; break;
            case BOOST_TYPE.FLASH_FRY: IsLimitTimeBoost_FlashFry = true; break;
            case BOOST_TYPE.COMBO: IsLimitTimeBoost_Combo = true; break;
            case BOOST_TYPE.HAPPY_HAND: IsLimitTimeBoost_HelpingHand = true; break;
        }
    }

    /// <summary>Prepares a level. Nothing moves before <see cref="OnStartGameplay"/>.</summary>
    /// <param name="cleanPreviousPlay">The kitchen stands as another level left it.</param>
    /// <param name="startGame">Starts at once.</param>
    /// <param name="isNotNextEndlessLevel">False: an endless run only goes on to its next step.</param>
    /// <param name="customGamePlayDataRow">Played instead of the row of the chosen level.</param>
    public void OnSetupLevel(bool cleanPreviousPlay, bool startGame = false, bool isNotNextEndlessLevel = true, GameplayDataRow? customGamePlayDataRow = null)
    {
        // Goes first because the reset below calculates the modes from the current row.
        GameplayDataManager.Instance.OnSetupLevel(isNotNextEndlessLevel, customGamePlayDataRow);
        if (!isNotNextEndlessLevel)
        {
            // Leaves before the reset, so LevelStarted, the modes and the boosters in use stay as
            // they are in the middle of the run.
            unlockEffectNoTutItem = GetItemThatPlayUnlockEffectNoTutorial();
            return;
        }
        BroiloUtilities.IsEnableEventSystem = true;
        ResetStatusVariables(true);
        // The end of a level can leave the animations paused, and OnStartGameplay sets the motion
        // state without resuming them.
        if (cleanPreviousPlay) SpineController.ResumeAll(SPINE_TAG.GAMEPLAY);
        // Has to follow the reset, which finds out whether the level is a replay; a replay shows
        // no item.
        unlockEffectNoTutItem = GetItemThatPlayUnlockEffectNoTutorial();

        TutorialManager.OnSetupLevel();
        RestaurantController.Instance?.OnSetupLevel(cleanPreviousPlay);
        if (CachingFoodOrder.IsInstanced) CachingFoodOrder.Instance.OnSetupLevel();
        RestaurantUpgradeManager.Instance.OnSetupLevel();
        OrderFoodPanel.OnSetupLevel();
        CustomersManager.Instance.OnSetupLevel();
        BroiloCheatManager.ClearErrMsgCanvas();

        if (IsUsingBoost_MoneyMaker) OnActiveBoosts(BOOST_TYPE.MONEY_MAKER, false, false);
        if (IsUsingBoost_Teflon) OnActiveBoosts(BOOST_TYPE.TEFLON, false, false);
        if (IsUsingBoost_FlashFry) OnActiveBoosts(BOOST_TYPE.FLASH_FRY, false, false);
        if (IsUsingBoost_Combo) OnActiveBoosts(BOOST_TYPE.COMBO, false, false);
        if (IsUsingBoost_HelpingHand_AutoServe) OnActiveBoosts(BOOST_TYPE.HAPPY_HAND, false, false);

        UI.OnSetupLevel();
        // Hidden until OnStartGameplay hands the booster flags to the HUD.
        UI.HideBoostCombo();
        UI.HideHappyHand();
        if (startGame) OnStartGameplay(true);
    }

    public void OnStartGameplay(bool activeMusicBg)
    {
        if (APIItemMapSupport.IsValidRestID(CurrentRestaurant)) DataUtils.SetInt(DataKey.LatestPlayedRestaurant, CurrentRestaurant);
        APIManager.Instance.Track_SetLastLevelPlayed();
        TutorialManager.OnStartGameplay();
        if (IsMode(MODE_GAMEPLAY.TIME)) SetupAndStartCountdownTimer(CheatManager.GetValue(CHEAT_TAG.LEVEL_TIME, Row.timeLevel));
        CustomersManager.Instance.FireAll(false, false);
        if (activeMusicBg) APIManager.Instance.IsActiveBackgroudMusic(true, false);
        UI.OnStartGameplay();
        LevelStarted = true;
        // Set directly, so that a state left by the last level cannot make PauseAllMotions return
        // early when WaitUntilSeen asks for a pause.
        IsPausedOrStoppedAllMotions = BOOL_EXTRA.FALSE;
        UI.UpdateBoostCombo(IsUsingBoost_Combo, IsUsingBoost_Combo);
        UI.UpdateHappyHand(IsUsingBoost_HelpingHand_AutoServe, IsUsingBoost_HelpingHand_AutoServe);
        PlayStartEffect();
        UIGameLose.lvGameLose = 0;
        RestaurantController.Instance?.OnStartGameplay();
        // With a tutorial the taps are not enabled here; DropLesson does it if the lesson is
        // broken off.
        if (!TutorialManager.HasTutorial()) UI.IsActiveInteractions = true;
        // Stays behind LevelStarted, without which MayRun is false and this would do nothing.
        WaitUntilSeen();
    }

    /// <summary>Shows what was unlocked, or else lets the kitchen jump up.</summary>
    void PlayStartEffect()
    {
        if (unlockEffectNoTutItem is not { } item)
        {
            MonoManager.RunCoroutine(ConfigsManager.Instance.PlayLaunchEffect_CRT());
            return;
        }
        Run(item.PlayUpgradeEffect_CRT());
        // Noted as soon as the effect starts, so one that is cut short does not come again.
        SetPlayedUnlockEffectNoTutorial(item.Name);
        unlockEffectNoTutItem = null;
    }

    // Items that a level unlocks without a tutorial show themselves once.

    /// <summary>The item that shows itself in this level.</summary>
    public HierachyItem? GetItemThatPlayUnlockEffectNoTutorial()
    {
        if (CurrentClass != 1 || CurrentLevel <= 1 || IsReplayedLevel || HasWholeKitchen) return null;
        var config = ConfigsManager.Instance.GetRestConfig();
        if (!config.unlockEffectNoTut) return null;
        foreach (var upgrade in APIManager.Instance.GetUpgradeDatas() ?? [])
        {
            if (upgrade.unlockAt != CurrentLevel || config.unlockEffectNoTutExcludeItemNames?.Contains(upgrade.configName) == true) continue;
            // Ends the whole search: a level that has shown its item does not go on to another
            // one.
            if (GetPlayedUnlockEffectNoTutorial(upgrade.configName)) return null;
            if (RestaurantController.Instance?.TryGetHierachyItem(upgrade.configName) is { } item) return item;
        }
        return null;
    }

    static string PlayedEffectsKey => $"PlayedUnlockEffectNoTutorial-{DataUtils.Key(CurrentRestaurant)}";

    /// <summary>
    /// The brackets keep names apart: "[Pan]" is not found in "[BigPan]".
    /// </summary>
    public bool GetPlayedUnlockEffectNoTutorial(string itemName) => DataUtils.GetString(PlayedEffectsKey).Contains($"[{itemName}]", StringComparison.Ordinal);

    /// <summary>
    /// Appends to the restaurant's own list, so "[Pan]" becomes "[Pan][Oven]".
    /// </summary>
    public void SetPlayedUnlockEffectNoTutorial(string itemName) =>
        DataUtils.SetString(PlayedEffectsKey, $"{DataUtils.GetString(PlayedEffectsKey)}[{itemName}]");
}
