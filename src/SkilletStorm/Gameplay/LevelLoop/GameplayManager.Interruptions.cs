namespace Gameplay;

// What comes from outside the level: the back key and a save from the server.
public sealed partial class GameplayManager
{
    /// <summary>The level goes on, and no other question than the pause stands in the way of one more.</summary>
    public bool CanBeGivenUp => LevelStarted && !IsEnding && (!IsShowingGameplayPopup || GameplayPopupBaseController.Instance is PauseController);

    /// <param name="code">"pause" or "resume".</param>
    public void OnPressedEscape(string code)
    {
        if (IsShowingGameplayPopup || warningComes || !LevelStarted || code is not ("pause" or "resume")) return;
        PauseAllMotions(false, code == "pause");
    }

    /// <summary>The save sync is about to ask the player something.</summary>
    public void OnShowSyncPopup()
    {
        if (BroiloUtilities.IsInGameplay && !TutorialManager.HasTutorial()) OnPressedEscape("pause");
    }

    /// <summary>The save sync has decided.</summary>
    /// <param name="local">This device's save was kept.</param>
    /// <param name="loadtoSceneMap">The game goes back to the map.</param>
    public void OnSync(bool local, bool loadtoSceneMap)
    {
        var inGameplay = BroiloUtilities.IsInGameplay;
        if (local && !loadtoSceneMap)
        {
            if (inGameplay && !TutorialManager.HasTutorial()) OnPressedEscape("resume");
            return;
        }
        TutorialManager.OnInit(true);
        if (!inGameplay)
        {
            LoadRestaurantManager.Instance.CheckAndUnloadPreviousRest(true);
            return;
        }
        DropLesson();
        if (IsShowingGameplayPopup) GameplayPopupBaseController.Instance!.OnCloseImmediately(() => OnBreak(false, false, true));
        else OnBreak(false, false, true);
    }

    /// <summary>What the chef explains has become pointless.</summary>
    void DropLesson()
    {
        if (!TutorialManager.HasTutorial()) return;
        UI.IsActiveInteractions = true;
        TutorialManager.Dispose();
        TutorialManager.Hide(null, false);
        UIFocusHelper.Instance.HideForcus();
        TutorialManager.ResetThunderVariables();
    }

    /// <summary>A tester has seen enough of the level.</summary>
    internal void EndForTester(bool win)
    {
        DropLesson();
        OnBreak(true, win, false);
    }
}
