/*
 * Writes to the log why a kitchen rule did not act, with the configured value beside the current
 * one where it is at hand. For each of four kinds of rule, one method tells whether the rule is
 * picked by the item name and list index set in Hero, and another turns the failed condition into
 * a reason. The logging methods do not test the pick themselves, so the caller has to ask first.
 * They share the helpers at the end, which build the lines and send them out as errors.
 */
using static Gameplay.RuleCondition;

namespace Gameplay;

/// <summary>What a rule of the kitchen can ask for. The first that fails keeps it from acting.</summary>
enum RuleCondition { AllHold, State, Completed, Upgrade, Speed, TargetState, TargetSpeed, Timer, OtherUpgrade, Room }

/// <summary>Tells the author of a kitchen why the rule that <see cref="Hero"/> names does not act.</summary>
static class RuleTrace
{
    /// <summary>
    /// In Vietnamese, for the log: not a spine, wrong animation, wrong upgrade index, wrong pausing
    /// value.
    /// </summary>
    const string NoSkeleton = "(ko phải spine)", WrongState = "KO trùng ANIM!", WrongUpgrade = "KO trùng CHỈ SỐ UPGRADE INDEX!",
        WrongSpeed = "KO trùng CHỈ SỐ PAUSING!";

    /// <summary>
    /// Null without a Hero, and then no rule is followed.
    /// </summary>
    static Hero? Asked => Hero.IsInstanced ? Hero.Instance : null;

    /// <summary>
    /// Just the rule at the chosen index: with 2 chosen, those at 1 and 3 stay silent.
    /// </summary>
    public static bool Follows(HierachyItemPart clicked, SpineStateByInteractionInfo[] rules, SpineStateByInteractionInfo rule) =>
        Asked is { } hero && hero.interactToChangeStateItemName == clicked.Name && Array.IndexOf(rules, rule) == hero.interactToChangeStateElementIndex;

    /// <summary>
    /// Here the later rules are followed too: with 1 chosen out of three, those at 1 and 2 are. The
    /// default of -1 follows none.
    /// </summary>
    public static bool Follows(HierachyItemPart owner, CreateItemByInteractionInfo[] rules, CreateItemByInteractionInfo rule) =>
        Asked is { } hero && hero.interactToCreateOtherItemName == owner.Name && IsFrom(hero.interactToCreateOtherItemElementIndex, rules, rule);

    /// <summary>
    /// Also from the chosen index onwards, by the name of the part whose state changes.
    /// </summary>
    public static bool Follows(HierachyItemPart part, ChangeStateToChangeStateInfo[] rules, ChangeStateToChangeStateInfo rule) =>
        Asked is { } hero && hero.changeStateToChangeStateItemName == part.Name && IsFrom(hero.changeStateToChangeStateElementIndex, rules, rule);

    /// <summary>
    /// Again the one rule at the index, not those after it.
    /// </summary>
    public static bool Follows(HierachyItemPart part, CreateItemWhenChangeSpineStateInfo[] rules, CreateItemWhenChangeSpineStateInfo rule) =>
        Asked is { } hero && hero.createOtherItemWhenChangeSpineStateItemName == part.Name
        && Array.IndexOf(rules, rule) == hero.createOtherItemWhenChangeSpineStateItemNameElementIndex;

    /// <summary>The chosen rule, and those that are tried after it.</summary>
    static bool IsFrom<T>(int chosen, T[] rules, T rule) => chosen >= 0 && Array.IndexOf(rules, rule) >= chosen;

    /// <summary>
    /// The extra item may be null only if the failed condition has an arm of its own or all hold:
    /// the last arm reads its name and upgrade index.
    /// </summary>
    public static void Log(RuleCondition failed, HierachyItemPart clicked, HierachyItemPart target, SpineStateByInteractionInfo rule, HierachyItem? extra)
    {
        // Success is told as well, and as an error like the failures, so both appear at the same
        // level.
        if (failed == AllHold) StageLog.Error($"InteractToChangeState THÀNH CÔNG! (ở {target.Name}, index {target.SiblingIndex})");
        else Log("InteractToChangeState", target, failed switch
        {
            State => [WrongState, $"anim đã config: {rule.thisItemState}", $"anim hiện tại trên game: {clicked.AnimationName ?? NoSkeleton}"],
            Upgrade => [WrongUpgrade, $"upgrade index đã config: {rule.thisItemUpgradeIndex}", $"upgrade index hiện tại: {clicked.UpgradeIndex}"],
            Speed => [WrongSpeed, $"chỉ số pausing đã config: {rule.thisItemAnimationPausing}", $"chỉ số pausing hiện tại: {clicked.SpineSkeletonTimeScale}"],
            TargetState => [WrongState + " (của TARGET)", $"anim (TARGET) đã config: {rule.targetAnim_From}",
                $"anim (TARGET) hiện tại trên game: {target.AnimationName ?? "(target ko phải spine)"}"],
            TargetSpeed => [WrongSpeed + " (của TARGET)", $"chỉ số pausing (TARGET) đã config: {rule.targetAnimationPausing}",
                $"chỉ số pausing hiện tại (TARGET): {target.SpineSkeletonTimeScale}"],
            RuleCondition.Timer => [$"KO trùng TIMER STATE! (của TARGET-{target.Name})", $"timer (TARGET-{target.Name}) đã config: {rule.whenFoodTimerInState}"],
            _ => [$"KO trùng CHỈ SỐ UPGRADE INDEX của Extra Item: !{extra!.Name}", $"upgrade index đã config của extraItem: {rule.extraItemUpgradeIndex}",
                $"upgrade index hiện tại của extraItem: {extra.UpgradeIndex}"],
        });
    }

    /// <summary>
    /// The owner is the item whose animation, upgrade index and pausing value are compared; another
    /// item's upgrade index is looked up by name.
    /// </summary>
    public static void Log(RuleCondition failed, HierachyItemPart owner, CreateItemByInteractionInfo rule)
    {
        // Unlike a change of state by interaction, success is not logged here.
        if (failed == AllHold) return;
        Log("InteractToCreateOtherItem", owner, failed switch
        {
            RuleCondition.Timer => ["KO trùng TIMER STATE!", $"timer đã config: {rule.whenFoodTimerInState}"],
            OtherUpgrade => OfOtherUpgrade(rule.baseOnItemName, rule.baseOnUpgradeIndex),
            State => OfState(owner, rule.ownerAnimationName),
            Completed => ["KO trùng ownerAnimationCompleted!", $"ownerAnimationCompleted đã config: {rule.ownerAnimationCompleted}",
                $"hiện tại trên game của {owner.Name}: {(owner.IsSpine ? owner.IsAnimationComplete : NoSkeleton)}"],
            Upgrade => [WrongUpgrade, $"upgrade index đã config: {rule.ownerUpgradeIndex}", $"upgrade index hiện tại của {owner.Name}: {owner.UpgradeIndex}"],
            Speed => [WrongSpeed, $"chỉ số pausing đã config: {rule.ownerAnimationPausing}",
                $"chỉ số pausing hiện tại của {owner.Name}: {(owner.IsSpine ? owner.SpineSkeletonTimeScale : NoSkeleton)}"],
            _ => ["preChecking!"],
        });
    }

    /// <summary>
    /// Whatever failed other than the part's own state is told as the target's animation. Only the
    /// wanted one is printed, as the target itself is not passed in.
    /// </summary>
    public static void Log(RuleCondition failed, HierachyItemPart part, ChangeStateToChangeStateInfo rule) => Log("ChangeStateToChangeState", part,
        failed == State ? OfState(part, rule.thisAnimation) : [$"{WrongState} (của {rule.targetName})", $"anim đã config: {rule.targetAnimationFrom}"]);

    /// <summary>
    /// Two reasons are told apart: the part's own animation, and for any other condition the
    /// upgrade index of the item that the rule names.
    /// </summary>
    public static void Log(RuleCondition failed, HierachyItemPart part, CreateItemWhenChangeSpineStateInfo rule)
    {
        if (failed == State) Log("InteractToCreateOtherItem", part, OfState(part, rule.ownerAnimationName));
        else Log("CreateOtherItemWhenChangeState", part, OfOtherUpgrade(rule.baseOnUpgradeOfItemName, rule.baseOnUpgradeIndex));
    }

    /// <summary>
    /// Takes any object, since the rules' wanted states are only printed; null leaves the place
    /// blank.
    /// </summary>
    static string[] OfState(HierachyItemPart part, object? wanted) =>
        [WrongState, $"anim đã config: {wanted}", $"anim hiện tại trên game của {part.Name}: {part.AnimationName ?? NoSkeleton}"];

    /// <summary>
    /// The current index is read at the time of logging. Without a controller or an item of that
    /// name it is left blank.
    /// </summary>
    static string[] OfOtherUpgrade(string item, int wanted) => [$"KO trùng Upgrade Index của {item}!", $"upgrade index đã config: {wanted}",
        $"upgrade index của {item}: {RestaurantController.Instance?.TryGetHierachyItem(item)?.UpgradeIndex}"];

    /// <summary>
    /// The index printed is the part's place among its siblings, not that of the rule in its list.
    /// </summary>
    static void Log(string kind, HierachyItemPart part, string[] reason) =>
        StageLog.Error($"{kind} không chạy ở {part.Name} (index {part.SiblingIndex}) vì: {string.Join('\n', reason)}");
}
