/*
 * ShowCondition fills the panel from one level row: the goal's counter against winScore, then a
 * mark for each rule the level has.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>How far the goal is, and which rules were kept.</summary>
public sealed class UIGameIsFinish : Component
{
    [FromTemplate] Label txtGoal = null!;
    [FromTemplate] Image imgTypeLevel = null!, iconDoneGoal = null!, iconDoneBurn = null!, iconDoneCus = null!, iconDoneTrash = null!;
    [FromTemplate] Node rules = null!, iconBurn = null!, iconCusLeave = null!, iconTrash = null!;
    public Sprite iconDone = null!, iconError = null!;

    public void ShowCondition(GameplayDataRow? row)
    {
        if (row == null) return;
        var kind = row.isFinish;
        var goal = GoalKind.Of(kind);
        var score = goal.Counter();
        imgTypeLevel.Sprite = goal.OwnSprite;
        txtGoal.Text = $"{score.ToShown()}/{row.winScore.ToShown()}";
        // Reaching the goal exactly is enough: 10 of 10 shows iconDone, 9 of 10 iconError.
        iconDoneGoal.Sprite = score < row.winScore ? iconError : iconDone;

        Rule(iconBurn, iconDoneBurn, GameUtils.IsLevelNoBurnt(kind), PREVIOUS_GAMEPLAY_STATE.BURNT);
        Rule(iconCusLeave, iconDoneCus, GameUtils.IsLevelNoCustomerLeave(kind), PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED);
        Rule(iconTrash, iconDoneTrash, GameUtils.IsLevelNoTrash(kind), PREVIOUS_GAMEPLAY_STATE.TRASHED);
        // This reads the flags that the Rule calls have just set, so it must stay after them.
        rules.Active = iconBurn.Active || iconCusLeave.Active || iconTrash.Active;
    }

    /// <summary>
    /// All marks are judged by the one PreviousGameplayState, and a mark is set even when its group
    /// is hidden.
    /// </summary>
    void Rule(Node? group, Image? mark, bool exists, PREVIOUS_GAMEPLAY_STATE broken)
    {
        group!.Active = exists;
        mark!.Sprite = GameplayManager.PreviousGameplayState == broken ? iconError : iconDone;
    }
}
