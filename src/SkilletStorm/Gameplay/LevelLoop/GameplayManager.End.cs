/*
 * Closes a level either with an end screen or by leaving for the map. OnBreak chooses between the
 * two: OnLevelCompleted settles the coins, clears the kitchen and opens the screen, while
 * OnQuitGameplay clears up and loads the map scene. The buttons of the end screens then lead on to
 * OnQuitGameplay, or to a new setup of the level for a retry. PreviousGameplayState carries the
 * reason of the end, so a caller that knows the reason sets it before coming here.
 */
using Hearthkit;

namespace Gameplay;

// The end of a level, and the ways out of it.
public sealed partial class GameplayManager
{
    /// <summary>Ends the level, counts it and opens its end screen. A loss that is under way cannot become a win any more.</summary>
    /// <param name="closeGameLoseCallBack">When the end screen is closed.</param>
    public void OnLevelCompleted(bool isWin, Action? closeGameLoseCallBack = null)
    {
        if (isWin && DelayingForGameOver) return;
        if (IsUsingBoost_HappyHour) UI.ActiveBoostHappyHourCountdownText = false;
        // Coins still waiting in bubbles must be collected while the customers are there and
        // before Coin is reported below. A loss does not collect them here.
        if (isWin) CheckAndGetCoinsFromAllBubblesWithEffectFlyUp();
        // The picture has to be taken before the shutdown removes the customers.
        FadeGuests();
        CustomersManager.Instance.OnShutdown();
        ResetStatusVariables(false);
        if (IsShowingGameplayPopup && GameplayPopupBaseController.Instance is PauseController pause) pause.Close(null);
        if (APIManager.Instance.ServeFoodParentTransform is { } dishes) MonoManager.RunCoroutine(Utilities.DestroyAllChilds_CRT(dishes));
        if (isWin)
        {
            DataUtils.SetInt("RewardDoubleCoinCountWin", DataUtils.GetInt("RewardDoubleCoinCountWin") + 1);
            // A loss keeps the reason set earlier, for example by EndRun or when a warning was
            // closed.
            PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.WON;
        }
        // Comes before the report, which passes on Coin.
        AddCoinLevelCompleted();
        APIManager.Instance.OnLevelCompleted(isWin, Coin); // it ends all sounds
        // Only these three reasons get an icon and the error sound; NOT_ENOUGH_COINS, for one,
        // gets neither. The sound has to start after the call above, or it would be cut off with
        // the others.
        if (PreviousGameplayState is PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED or PREVIOUS_GAMEPLAY_STATE.BURNT or PREVIOUS_GAMEPLAY_STATE.TRASHED)
        {
            UI.SetGameplayIconFail(PreviousGameplayState);
            APIManager.Instance.PlaySound(TypeAudio.Sound_Error, true);
        }
        PauseAllMotions(true, false);
        UI.CleanUpEffects();
        OpenEndScreen(isWin, closeGameLoseCallBack);
        UI.HideBoostCombo();
        UI.HideHappyHand();
    }

    /// <summary>Only a picture of them: they themselves go at once.</summary>
    static void FadeGuests()
    {
        // Without a guest node, or with a hidden one, there is nothing to fade.
        if (GameplayHierachyManager.Instance.CustomersFather is not { ActiveInScene: true } guests) return;
        var picture = Afterimage.Of(guests);
        picture.Node.Index = guests.Index + 1; // behind the counter
        picture.Vanish(0.3f);
    }

    /// <summary>
    /// Picks the screen by kind of play: endless first, then special event, then world tour or
    /// normal level. Only the last two send the result to the server, and only a win outside the
    /// tour also sends a high score, under the replayed level if it is a replay.
    /// </summary>
    static void OpenEndScreen(bool isWin, Action? onClose)
    {
        // No screen opens in this case, so onClose is not called.
        if (DebugGo.IsInstanced && isWin)
        {
            StageLog.Info("Win popup!!");
            return;
        }
        string template;
        // The endless screen drops the caller's callback.
        if (IsEndless) (template, onClose) = ("Prefabs/UI/Event/UIGameLoseEndless", null);
        else if (EventSP.SpecialEventManager.IsPlaySpecialEvent()) template = Templates + (isWin ? "UIGameWinSpecial" : "UIGameLoseSpecial");
        else
        {
            var isTour = WorldTourManager.isPlaying;
            APIHandler.SendPost(new APIUserWinLoseGame(CurrentRestaurant, GameAnalyticManager.GetPlayedLevelFormat(), isWin));
            if (isWin && !isTour) APIHandler.SendPost(APILevelSupport.IsLevelReplay()
                ? new APIHighScoreAdd(CurrentRestaurant, APILevelSupport.tierLevelReplay, APILevelSupport.levelReplay, Coin)
                : new APIHighScoreAdd(CurrentRestaurant, CurrentClass, CurrentLevel, Coin));
            template = Templates + (isTour ? isWin ? "UIGameWinWorldTour" : "UIGameLoseWorldTour" : isWin ? "UIGameWin" : "UIGameLose");
        }
        PopupManager.Instance.OpenPopupWindows(template, onHideCallBack: onClose);
    }

    /// <summary>Breaks the level off.</summary>
    /// <param name="keepStayingGameplay">It ends here, with its end screen; otherwise the player goes to the map.</param>
    public void OnBreak(bool keepStayingGameplay, bool wannaWin, bool forceUnloadRest)
    {
        // _COUNT means that no reason was recorded. A run ended by burnt food arrives with BURNT
        // and keeps it; leaving through the lost heart popup without a reason becomes
        // QUIT_GAMEPLAY.
        if (PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE._COUNT) PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.QUIT_GAMEPLAY;
        if (keepStayingGameplay) OnLevelCompleted(wannaWin);
        else OnQuitGameplay(true, true, forceUnloadRest, true);
    }

    /// <summary>Leaves for the map.</summary>
    /// <param name="forceUnloadRest">Otherwise the restaurant waits for the next level.</param>
    public void OnQuitGameplay(bool stopMotions, bool shutdownCustomers, bool forceUnloadRest, bool showAnim)
    {
        if (shutdownCustomers) CustomersManager.Instance.OnShutdown();
        // Needed even if the customers were shut down earlier: a first customer may still be
        // planned.
        CustomersManager.Instance.KillTweenerDelayFirstCus();
        ResetStatusVariables(false);
        APIManager.Instance.StopBackgroudMusic();
        TutorialManager.OnQuitGameplay();
        if (stopMotions) PauseAllMotions(true, false);
        UI.CleanUpEffects();
        UI.OnQuitGameplay();
        if (showAnim) PopupManager.Instance.CreateLoadingScene1(SceneName.SCENE_MAP, () => OnArrivedAtMap(forceUnloadRest));
        else PopupManager.Instance.CreateLoadingScene2(SceneName.SCENE_MAP, () => OnArrivedAtMap(forceUnloadRest));
    }

    /// <summary>
    /// Runs as the callback of the scene loading, so IsEndless keeps its value while the level is
    /// being cleared up.
    /// </summary>
    static void OnArrivedAtMap(bool unload)
    {
        if (unload) LoadRestaurantManager.Instance.CheckAndUnloadPreviousRest(true);
        // The node can be set and yet already destroyed, hence the check that it is alive. A
        // restaurant that is kept is only hidden.
        if (GameplayHierachyManager.IsInstanced && GameplayHierachyManager.Instance.restGo is { } restaurant && restaurant.IsAlive()) restaurant.Active = false;
        // Must be copied before the next line clears the flag.
        LastPlayModeIsEndless = IsEndless ? BOOL_EXTRA.TRUE : BOOL_EXTRA.FALSE;
        IsEndless = false;
    }

    // The buttons of the end screens

    public void OnLevelCompletedButtonPressed_Great() => LeaveEndScreen(TypeAudio.Game_Win, false, false);
    public void OnLevelCompletedButtonPressed_GreatToMap() => LeaveEndScreen(TypeAudio.Game_Win, false, true);
    public void OnLevelCompletedButtonPressed_Cancel() => LeaveEndScreen(TypeAudio.Game_Lose, true, true);

    /// <summary>
    /// Customers and motions were already stopped when the end screen opened, so both steps are
    /// skipped here. Only Cancel unloads the restaurant; after a win it stays loaded.
    /// </summary>
    void LeaveEndScreen(TypeAudio sound, bool unload, bool showAnim)
    {
        APIManager.Instance.StopSound(sound);
        OnQuitGameplay(false, false, unload, showAnim);
    }

    /// <summary>
    /// Starts the level again in place, without going through the map.
    /// </summary>
    public void OnLevelCompletedButtonPressed_Retry(GameplayDataRow? customGamePlayDataRow)
    {
        APIManager.Instance.StopSound(TypeAudio.Game_Lose);
        PopupManager.Instance.ClearAllPopWindows(); // nothing may cover it
        OnSetupLevel(true, true, true, customGamePlayDataRow);
    }

    /// <summary>Unloads all that belongs to a restaurant.</summary>
    public void Dispose()
    {
        // Goes first, so that no delayed call can reach the objects that are reset or destroyed
        // below.
        ForgetPlans(); // food that cooked on behind the end screen would burn now
        if (UIManager.IsInstanced) UI.Reset();
        if (GeneralResourcesManager.IsInstanced) GeneralResourcesManager.Instance.Reset();
        ConfigsManager.Instance.Reset(-1);
        RestaurantController.Instance?.Node.Destroy();
        CustomersManager.Instance.Dispose(-1);
        GameplayDataManager.Instance.Dispose(-1);
        LoadRestaurantManager.Instance.Dispose(-1);
        RestaurantUpgradeManager.Instance.Dispose(-1);
        TutorialManager.Dispose();
        if (CachingFoodOrder.IsInstanced) CachingFoodOrder.Instance.ClearCacheFoodOrder(true);
        AssetBundleLoader.Instance.ReleaseCachedBundle();
    }
}
