/*
 * Draws the two players' points and looks at them again each second. Nothing is pushed to this
 * screen: Follow reads the state and scores that EventManager holds, so a change made there shows
 * at the next look.
 */
namespace EventRace1vs1;

/// <summary>The match that runs, with every point as it is made.</summary>
public sealed class UIEventRace1vs1Battling : UIRaceScreen
{
    [FromTemplate] Button continueBattlingBtn = null!;

    public override void InitBtnEvents()
    {
        base.InitBtnEvents();
        continueBattlingBtn.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            PlayNextLevel();
        });
        this.InvokeRepeatingSafe(Follow, 1, 1);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        continueBattlingBtn.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        ShowOpponent();
        ShowScores();
    }

    void Follow()
    {
        // Scores are drawn before the state is checked, so the deciding point is on show when the
        // match-over step takes its turn.
        ShowScores();
        if (EventManager.State == Race1vs1State.Finished) GoOnWith(next => EventManager.CanAutoPopupMatchOver(next)());
    }
}
