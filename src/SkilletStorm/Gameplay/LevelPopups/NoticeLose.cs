/*
 * Asks once more before a level is given up. Both answers pass Decide first, then either return to
 * the level through DontGiveUpController or close and leave it.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Asks whether the level is to be given up, without a list of what goes with it.</summary>
public sealed class NoticeLose : GameplayPopupBaseController
{
    [FromTemplate] Button btnKeep = null!;

    public override void UpdateUI()
    {
        base.UpdateUI();
        GameplayManager.Instance.WarningPopupShowTimesIndex_GiveUp++;
        btnKeep.Clicked.Add(ClickKeepPlaying);
    }

    public override void OnClickBtnClose() => OnClosedpButton();
    /// <summary>
    /// Deliberately empty: a tap beside the popup is no answer, so the player has to press a
    /// button.
    /// </summary>
    public override void OnClickBtnOutSide() { }

    public void ClickKeepPlaying()
    {
        if (!Decide()) return;
        Click();
        DontGiveUpController.GoOn(this);
    }

    public void OnClosedpButton()
    {
        if (!Decide()) return;
        Click();
        // Over a warning, the close goes back to that warning's own handler; in other cases it
        // leads to quitting the app.
        if (GameplayManager.Instance.CurrentPopupType == GAMEPLAY_POPUP_TYPE.WARNING)
            Close(static () => GameplayManager.Instance.OnWarningPopupButtonPressed_Close(true));
        else Close(GameManager.Instance.TryQuitApp);
    }
}
