/*
 * Switches hit testing for the three layers of a level at once and passes button presses on.
 * IsActiveInteractions writes to the raycasters of scene, kitchen and HUD and reads them back as
 * one answer. The pause button and a loss of focus both end in OnButtonPressed_Pause, the latter
 * only after OnGameFocus has ruled out states in which a pause does not fit. The end screen
 * handlers play a click and leave the rest to GameplayManager.
 */
using Hearthkit;

namespace Gameplay;

// Whether the level takes taps, and its buttons.
public sealed partial class UIManager
{
    /// <summary>Whether the level takes taps: customers, kitchen and HUD together.</summary>
    public bool IsActiveInteractions
    {
        get => RestaurantController.Instance != null && SceneTakesHits && KitchenTakesHits && graphicRaycaster is { TakesHits: true };
        set
        {
            // Layers that do not exist are skipped, so setting true can still read back as false,
            // for example with no kitchen.
            if (GameplayHierachyManager.IsInstanced && GameplayHierachyManager.Instance.graphicRaycaster is { } scene) scene.TakesHits = value;
            if (RestaurantController.Instance?.InteractionItemsGraphicRaycaster is { } kitchen) kitchen.TakesHits = value;
            if (graphicRaycaster is { } hud) hud.TakesHits = value;
        }
    }

    /// <summary>
    /// A missing scene raycaster counts as taking hits, while a missing kitchen or HUD one counts
    /// as not.
    /// </summary>
    static bool SceneTakesHits => !GameplayHierachyManager.IsInstanced || GameplayHierachyManager.Instance.graphicRaycaster is not { TakesHits: false };
    static bool KitchenTakesHits => RestaurantController.Instance?.InteractionItemsGraphicRaycaster is { TakesHits: true };

    public string IsActiveInteractionsDebugText =>
        $"GameplayHierachyManager {SceneTakesHits}, RestaurantController {KitchenTakesHits}, graphicRaycaster {graphicRaycaster is { TakesHits: true }}";

    public void OnButtonPressed_Pause()
    {
        Utilities.PressEffect(configs?.pauseButton.Node.Parent, true, 80, 0.05f);
        AudioManager.Instance.PlaySoundBtn();
        GameplayManager.Instance.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
    }

    /// <summary>A level does not run on behind another window.</summary>
    public void OnGameFocus(bool paused)
    {
        // Nothing happens when focus returns, nor when the motions are already halted: any value
        // but FALSE counts as halted.
        if (!paused || StoreController.Instance.IsAlive() || !BroiloUtilities.IsInGameplay || GameplayManager.IsPausedOrStoppedAllMotions != BOOL_EXTRA.FALSE
            || !GameplayManager.Instance.MayRun || TutorialManager.HasTutorial()) return;
        // Closed first, so that its dark background is gone and GameplayManager knows of it before
        // the pause popup opens.
        if (uiMenuParams is { Node.Active: true }) ChangeMenuState(false);
        OnButtonPressed_Pause();
    }

    // The buttons of the end screens

    public void OnLevelCompletedPressed_Great()
    {
        PlayClick();
        GameplayManager.Instance.OnLevelCompletedButtonPressed_Great();
    }

    public void OnLevelCompletedPressed_GreatToMap()
    {
        PlayClick();
        GameplayManager.Instance.OnLevelCompletedButtonPressed_GreatToMap();
    }

    public void OnLevelCompletedPressed_Retry(GameplayDataRow? customDataRow)
    {
        PlayClick();
        GameplayManager.Instance.OnLevelCompletedButtonPressed_Retry(customDataRow);
    }

    public void OnLevelCompletedPressed_Cancel()
    {
        PlayClick();
        GameplayManager.Instance.OnLevelCompletedButtonPressed_Cancel();
    }

    static void PlayClick() => APIManager.Instance.PlaySound(TypeAudio.Sound_Click_Button);

    public void OnShowedAdsFail(bool isCanShow)
    {
        if (!isCanShow) UIUtils.ShowMsgBox(new MessageBoxData { title = "title_no_ads", message = "NO_ADS_POPUP_CONTENT", yesText = "OK" });
    }
}
