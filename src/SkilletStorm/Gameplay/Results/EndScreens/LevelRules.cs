/*
 * Shows which of three prohibitions the level had and which one ended it. Show switches each rule
 * on by the level's kind, and its result lets the caller close the gap when none applies.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>The rules of a lost level, each marked as kept or broken.</summary>
public sealed class LevelRules : Component
{
    [FromTemplate] Node ruleBurnt = null!, ruleLeave = null!, ruleTrash = null!;

    /// <returns>Whether the level had any.</returns>
    public bool Show(int kind)
    {
        ShowRule(ruleBurnt, GameUtils.IsLevelNoBurnt(kind), PREVIOUS_GAMEPLAY_STATE.BURNT);
        ShowRule(ruleLeave, GameUtils.IsLevelNoCustomerLeave(kind), PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED);
        ShowRule(ruleTrash, GameUtils.IsLevelNoTrash(kind), PREVIOUS_GAMEPLAY_STATE.TRASHED);
        return ruleBurnt.Active || ruleLeave.Active || ruleTrash.Active;
    }

    static void ShowRule(Node rule, bool holds, PREVIOUS_GAMEPLAY_STATE brokenBy)
    {
        rule.Active = holds;
        // The previous state holds a single cause, so the other rules appear as kept.
        var isBroken = GameplayManager.PreviousGameplayState == brokenBy;
        rule.Find("kept")!.Active = !isBroken;
        rule.Find("broken")!.Active = isBroken;
    }
}
