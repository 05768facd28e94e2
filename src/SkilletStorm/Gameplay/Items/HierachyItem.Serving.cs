/*
 * Hands dishes to controller.OnInteractToServe, after a tap or without one. Setup registers
 * handlers for the kinds of tap that the serving data lists. CheckForAutoServing makes the same
 * call as a POINTER_DOWN would, for active parts that have not changed for long enough.
 */
namespace Gameplay;

// Dishes that leave the kitchen.
public sealed partial class HierachyItem
{
    void Setup_InteractToServe()
    {
        ReadOnlySpan<USER_INTERACTION_TYPE> types = [USER_INTERACTION_TYPE.CLICK, USER_INTERACTION_TYPE.DOUBLE_CLICK, USER_INTERACTION_TYPE.POINTER_DOWN];
        // Several rules of one type still give one handler, so a tap asks to serve once.
        foreach (var type in types)
            if (Array.Exists(container_s.interactToServeData!.interactions, rule => rule.type == type))
                AddTapHandler(type, part => controller.OnInteractToServe(Name, part, type));
    }

    /// <summary>Serves by itself what has stood ready for a while.</summary>
    /// <param name="only">This part alone, and at once.</param>
    public void CheckForAutoServing(HierachyItemPart? only = null)
    {
        if (container_s.interactToServeData is not { } data) return;
        // A given part skips the waiting time and does not raise onPointerDown afterwards.
        if (only != null)
        {
            if (only.IsActive) controller.OnInteractToServe(Name, only, USER_INTERACTION_TYPE.POINTER_DOWN);
            return;
        }
        var seconds = DebugGo.IsInstanced ? 0.5f : GameConfigManager.Instance.tableGlobal.delayAutoServeBoost;
        // With 0.5 seconds this lies 5,000,000 ticks before now; a part that last changed at or
        // before that moment is ready.
        var ready = HierachyItemPart.NowTick - (long)(seconds * TimeSpan.TicksPerSecond);
        // The order of the conditions matters: serving is tried only for a ready part, and
        // onPointerDown follows only when serving succeeded.
        foreach (var part in parts)
            if (part.IsActive && part.AfterActiveOrChangeStateTick <= ready
                && controller.OnInteractToServe(Name, part, USER_INTERACTION_TYPE.POINTER_DOWN)
                && data.triggerOnPointerDownAfterServeSuccessWhenUsingAutoServeBoost) onPointerDown?.Invoke(part);
    }

    /// <summary>Where the dish of a part starts to fly.</summary>
    public Vector3 ServeStartWorldPosition(HierachyItemPart part) =>
        part.go.WorldPosition + (container_s.realPositionData?.realPositions[part.SiblingIndex].GetValue() ?? Vector3.Zero);
}
