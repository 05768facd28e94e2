/*
 * Plays a level unattended by polling. PlayGame waits for the level, then in each round handles at
 * most one thing: a tutorial, an open popup, or a kitchen move chosen by KitchenPlayer through the
 * nested Finger. Once the win window is usable, it presses the button that leaves the level.
 */
using System.Collections;
using Gameplay;

namespace TestAutomation;

/// <summary>Plays the level that is there until it is won, and leaves it.</summary>
public sealed class GameplayTests : Scenario
{
    const float BetweenPresses = 0.35f;

    sealed class Finger : KitchenPlayer
    {
        public override double Now => Clock.Now;

        protected override void Press(Node area, USER_INTERACTION_TYPE type)
        {
            Master.ClickButton(area);
            if (type == USER_INTERACTION_TYPE.DOUBLE_CLICK) Master.ClickButton(area);
        }
    }

    protected override void OnCreated() => Master.Register(nameof(PlayGame), PlayGame);

    public static bool IsEndLevel() => Master.IsActiveVisibleAndInteractable(Master.FindByName("UIGameWin(Clone)"));

    public IEnumerator PlayGame()
    {
        Log("Init PlayGame");
        // The wait also ends when patience runs out, without saying so, so the loop below checks
        // the state again in each round.
        yield return Master.WaitFor(() => GameplayManager.LevelStarted || IsEndLevel(), Interval, Patience);
        yield return Wait.Seconds(1);
        Log("Start play level");
        var finger = new Finger();
        // Counts the diary entries already logged, so that each is written once.
        var told = 0;
        while (!IsEndLevel())
        {
            if (TutorialManager.HasTutorial()) yield return FollowLesson();
            else if (GameplayManager.Instance.IsShowingGameplayPopup) Master.ClickButton(GameplayPopupBaseController.Instance?.btnClose?.Node);
            else if (GameplayManager.LevelStarted && GameplayManager.IsPausedOrStoppedAllMotions == Hearthkit.BOOL_EXTRA.FALSE) finger.Act();
            for (; told < finger.Diary.Count; told++) Log("Do Order {0}", finger.Diary[told]);
            // Gives the game time to react to the press before the state is read again.
            yield return Wait.Seconds(BetweenPresses);
        }
        Log("Finish");
        yield return UntilUsable("btnGreat");
        yield return Rest;
        Press("btnGreat");
        Log("Leave Level");
    }
}
