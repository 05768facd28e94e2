using Hearthkit;

namespace Gameplay;

// Whether the level may run, and what comes from outside: the back key, other windows and a save from the server.
public sealed partial class GameplayManager
{
    /// <summary>The level has begun, nothing decides it, and no popup of its own lies over it.</summary>
    public bool MayRun => LevelStarted && verdict == Verdict.None && !IsShowingGameplayPopup;

    /// <summary>Whoever held the level has no more reason to. Others may have one.</summary>
    public void LetRun()
    {
        if (MayRun) PauseAllMotions(false, false);
    }

    /// <summary>A level that begins or goes on while the player looks elsewhere waits.</summary>
    void WaitUntilSeen()
    {
        if (!MayRun || TutorialManager.HasTutorial()) return;
        if (GameManager.IsAskingToQuit || APIServerManager.Instance is { IsChooseData: true }) PauseAllMotions(false, true);
        else if (MonoManager.IsInBackground) UI.OnGameFocus(true);
    }

    /// <summary>The level goes on, and no other question than the pause stands in the way of one more.</summary>
    public bool CanBeGivenUp => LevelStarted && !IsEnding && (!IsShowingGameplayPopup || GameplayPopupBaseController.Instance is PauseController);

    /// <param name="code">"pause" or "resume".</param>
    public void OnPressedEscape(string code)
    {
        if (code == "resume") LetRun();
        else if (code == "pause" && MayRun) PauseAllMotions(false, true);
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

    /// <summary>A long night can only end, not be lost: what it has earned by now counts.</summary>
    protected override void OnQuit()
    {
        if (LevelStarted && IsEndless) UIGameLoseEndless.OnSubmitScoreEvent();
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

    /// <summary>A tester has seen enough of the level. Whoever wins one has had its lesson.</summary>
    internal void EndForTester(bool win)
    {
        if (win) TutorialManager.SetFinish(false);
        DropLesson();
        OnBreak(true, win, false);
    }
}
