/*
 * Base of the screens that follow a lost event level. OnShow fills in the goal, its bar and the
 * rules from the current gameplay row, while the derived screen decides what a retry does. Cancel
 * and close both end in OnClickCancel, which clears the popups before it hands over to UIManager.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>A lost level of an event: how close it was, and another try.</summary>
public abstract class EventLoseScreen : UIPopWindows
{
    [FromTemplate] protected Label txtLevel = null!;
    [FromTemplate] Label txtGoal = null!;
    [FromTemplate] Node mainChar = null!;
    [FromTemplate] Image imgTypeLevel = null!, imgGoalFill = null!;
    [FromTemplate] LevelRules rulesRoot = null!;
    [FromTemplate] protected Button btnRetry = null!, btnCancel = null!;

    protected static GameplayDataRow? Row => GameplayDataManager.Instance.CurrentGameplayDataRow;
    /// <summary>
    /// Without a current row the kind falls back to 0, so the goal lookups still get a number.
    /// </summary>
    protected static int Kind => Row?.isFinish ?? 0;

    public override void InitBtnEvents()
    {
        btnRetry.Clicked.Add(OnClickButtonReplay);
        btnCancel.Clicked.Add(OnClickCancel);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnRetry.Clicked.Clear();
        btnCancel.Clicked.Clear();
    }

    /// <summary>The music says it.</summary>
    public override void PlaySoundOpenPopup() { }

    public override void OnShow()
    {
        base.OnShow();
        AudioManager.Instance.PlayMusicNormal2(TypeAudio.Game_Lose);
        AudioManager.Instance.ResetMusicGamePlay();
        mainChar.Active = !GameUtils.IsScreenIpad();
        if (!mainChar.Active) root!.AnchorOffset = root.AnchorOffset with { X = 0 }; // it made room for her
        int reached = GoalKind.Of(Kind).Counter(), goal = Row?.winScore ?? 0;
        txtGoal.Text = $"{reached.ToShown()}/{goal.ToShown()}";
        imgGoalFill.FillAmount = 0;
        // The bar grows to the reached share, capped at full: 30 of 40 stops at 0.75. A goal of 0
        // counts as full, which also avoids the division.
        Tween.Value(0.9f, 0, goal == 0 ? 1 : Math.Min(1, reached / (float)goal), part => imgGoalFill.FillAmount = part).For(imgGoalFill).After(0.3f).InRealTime();
        if (GoalKind.Of(Kind).OwnSprite is { } icon) imgTypeLevel.Sprite = icon;
        // A level without rules gives their height back, so no gap stays in the window.
        if (!rulesRoot.Show(Kind)) root!.ExtraSize -= new Vector2(0, rulesRoot.Node.Size.Y);
    }

    public abstract void OnClickButtonReplay();

    public void OnClickCancel()
    {
        // The close button calls this method directly, so the state of btnCancel has to be checked
        // here to let just one answer through.
        if (!btnCancel.Interactable) return;
        btnCancel.Interactable = btnRetry.Interactable = false;
        PopupManager.Instance.ClearAllPopWindows();
        UIManager.Instance.OnLevelCompletedPressed_Cancel();
    }

    public override void OnClickBtnClose() => OnClickCancel();

    /// <summary>It has to be answered with one of its buttons.</summary>
    public override void OnClickBtnOutSide() { }
}
