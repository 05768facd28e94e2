/*
 * Turns the rule records of a kitchen's items into a graph of steps between states and finds the
 * cheapest way through it. The constructor reads all rules once; after that the steps stay as they
 * are, and costs are worked out when first asked for and kept. A caller asks Next for the steps
 * towards a goal and Cost for the price of getting there, while Hit, IsBurnt and WayToBin judge a
 * part as it stands now. Costs mix seconds with penalties, so they rank ways and do not predict
 * time.
 */
using Gameplay;

namespace TestAutomation;

/// <summary>
/// What a kitchen's rules say about the ways to a dish. Every part of an item has a state; a step leads from one state to another,
/// by itself or because a part of some item was pressed.
/// </summary>
public sealed class KitchenGuide
{
    /// <summary>The state of a part that is not there.</summary>
    public const string Absent = "(absent)";

    /// <summary>
    /// A press that wastes food costs 0.5 + 6 = 6.5 on top of its seconds, so it wins only where
    /// the other ways are dearer still. Sums that contain Unreachable stay at or above it, which is
    /// why comparing with it is enough.
    /// </summary>
    const float PressCost = 0.5f, WasteCost = 6, Unreachable = 1e6f;

    /// <summary>A part of an item in a state; no state means any.</summary>
    public readonly record struct Thing(string Item, string? State);

    /// <param name="From">Any, if null.</param>
    /// <param name="Source">What must be there; its part is pressed, unless the step happens by itself.</param>
    public sealed record Step(string? From, string To, Thing? Source, USER_INTERACTION_TYPE? Press, float Seconds, bool Wastes);

    /// <summary>Where a dish stands, and how it is sent to a customer.</summary>
    public readonly record struct Serving(Thing From, string PressItem, USER_INTERACTION_TYPE Press);

    readonly RestaurantController kitchen;
    /// <summary>
    /// Keyed by the item that changes, which is not always the item that is pressed.
    /// </summary>
    readonly Dictionary<string, List<Step>> steps = [];
    /// <summary>
    /// Kept apart by whether waste is allowed, since that changes which steps count.
    /// </summary>
    readonly Dictionary<(Thing Goal, bool MayWaste), Dictionary<string, float>> costs = [];
    readonly HashSet<Thing> burnt = [];

    public Dictionary<string, List<Serving>> Servings { get; } = [];

    public KitchenGuide(RestaurantController kitchen)
    {
        this.kitchen = kitchen;
        // The burnt states of all items must be known before any rules are read, because Read
        // leaves out the timed flows that end in one.
        foreach (var item in kitchen.Items)
            foreach (var meaning in item.Records.animationMeaningData?.meanings ?? [])
                if (meaning.type == ANIMATION_MEANING_TYPE.IS_BURNT) burnt.Add(new(item.Name, meaning.animation));
        foreach (var item in kitchen.Items) Read(item);
    }

    public bool IsBurnt(HierachyItemPart part) => burnt.Contains(new(part.Name, StateOf(part)));

    /// <summary>How a part is emptied into the bin.</summary>
    public USER_INTERACTION_TYPE? WayToBin(HierachyItemPart part)
    {
        // A step without a starting state fits whatever state the part is in; the first fit wins.
        var state = StateOf(part);
        foreach (var step in steps.GetValueOrDefault(part.Name) ?? [])
            if (step.Wastes && (step.From == null || step.From == state)) return step.Press;
        return null;
    }

    /// <summary>What takes a thing up.</summary>
    public IEnumerable<Thing> PlacesFor(Thing thing)
    {
        // Things compare by value, so the state must match too: a step that accepts its source in
        // any state is not found here. The same place can come up more than once.
        foreach (var (item, list) in steps)
            foreach (var step in list)
                if (step.Source == thing && item != thing.Item && step.From != null) yield return new(item, step.From);
    }

    public bool HasDoublePress(HierachyItem item) =>
        (item.Records.interactToChangeStateData?.interactions ?? []).Any(rule => rule.type == USER_INTERACTION_TYPE.DOUBLE_CLICK)
        || (item.Records.interactToHideData?.interactions ?? []).Any(rule => rule.type == USER_INTERACTION_TYPE.DOUBLE_CLICK);

    /// <summary>The part that a press would change, and how.</summary>
    public (HierachyItemPart Part, string To)? Hit(HierachyItemPart pressed, USER_INTERACTION_TYPE type)
    {
        // Rules are grouped by target, and an empty target name means the pressed part itself.
        // Within a group the first active target with a fitting rule decides. For the bin the
        // answer is the pressed part, since that is what changes: it takes its after-state, or
        // counts as absent if none is named.
        foreach (var rules in (pressed.item.Records.interactToChangeStateData?.interactions ?? []).Where(rule => rule.type == type)
            .GroupBy(rule => rule.targetItemName ?? ""))
        {
            var targets = rules.Key == "" ? [pressed] : kitchen.TryGetHierachyItem(rules.Key)?.Parts.Where(part => part.IsActive) ?? [];
            foreach (var target in targets)
                foreach (var rule in rules)
                    if (pressed.IsParamNullOrStateEquals(rule.thisItemState) && target.IsParamNullOrStateEquals(rule.targetAnim_From))
                        return rules.Key == "Trash" ? (pressed, Named(rule.ownerPlayAnimationAfter?.name) ?? Absent) : (target, rule.targetAniName_To);
        }
        return null;
    }

    /// <summary>
    /// An active part without a named state gives an empty string, which keeps it apart from an
    /// absent one.
    /// </summary>
    public static string StateOf(HierachyItemPart part) => part.IsActive ? part.AnimationNameOrImageCollectionState ?? "" : Absent;

    void Read(HierachyItem item)
    {
        var (name, records) = (item.Name, item.Records);
        // A timed flow lasts as long as the animation of its starting state. Flows into a burnt
        // state are left out, so that no way is planned through burning.
        foreach (var flow in records.stateFlowData?.flows ?? [])
            if (!burnt.Contains(new(name, flow.toAnimation)))
                Add(name, new(flow.fromAnimation, flow.toAnimation, null, null, SecondsOf(item, flow.fromAnimation), false));
        foreach (var flow in (records.changeStateToChangeStateData?.flows ?? []).Concat(records.drinkFallData?.flows ?? []))
        {
            // A change that sets off another item's change is filed under that other item, with
            // this one as its source. A change within the item has no source.
            var own = string.IsNullOrEmpty(flow.targetName) || flow.targetName == name;
            Add(own ? name : flow.targetName, new(own ? flow.thisAnimation.name : Named(flow.targetAnimationFrom?.name), flow.targetAnimationTo,
                own ? null : new Thing(name, flow.thisAnimation.name), null, 0.5f, false));
        }
        foreach (var rule in records.interactToChangeStateData?.interactions ?? []) Read(name, rule);
        foreach (var rule in records.interactToHideData?.interactions ?? [])
            Add(name, new(Named(rule.animation?.name), Absent, new Thing(name, Named(rule.animation?.name)), rule.type, 0, rule.isTrash));
        foreach (var rule in records.interactToCreateOtherItemData?.interactions ?? [])
        {
            // Without a named animation, the new item starts in its first creation state.
            var to = Named(rule.playAnimation?.name) ?? FirstState(rule.itemName);
            Add(rule.itemName, new(Absent, to, new Thing(name, Named(rule.ownerAnimationName)), rule.type, 0, false));
        }
        foreach (var rule in records.createOtherItemWhenChangeStateData?.states ?? [])
            Add(rule.createItemName, new(Absent, FirstState(rule.createItemName), new Thing(name, Named(rule.ownerAnimationName)), null, 0.5f, false));
        // Filed under the dish's name. The item where the dish stands can differ from the one that
        // is pressed to send it.
        foreach (var rule in records.interactToServeData?.interactions ?? [])
        {
            if (!Servings.TryGetValue(rule.serveItemName, out var servings)) Servings[rule.serveItemName] = servings = [];
            servings.Add(new(new(string.IsNullOrEmpty(rule.ownerName) ? name : rule.ownerName, Named(rule.ownerAnimation?.name)), name, rule.type));
        }
    }

    /// <summary>A press changes the target, and may leave the pressed part in another state.</summary>
    void Read(string name, SpineStateByInteractionInfo rule)
    {
        var state = Named(rule.thisItemState?.name);
        var own = string.IsNullOrEmpty(rule.targetItemName) || rule.targetItemName == name;
        var toBin = rule.targetItemName == "Trash";
        // For an item that changes itself, the state required of the pressed part comes first as
        // the starting state, and the target's From is only the fallback.
        if (!toBin && !string.IsNullOrEmpty(rule.targetAniName_To))
            Add(own ? name : rule.targetItemName,
                new(own ? state ?? Named(rule.targetAnim_From) : Named(rule.targetAnim_From), rule.targetAniName_To, new Thing(name, state), rule.type,
                    0, false));
        // Hiding outweighs any animation, and the animation after the change outweighs the one
        // before it.
        var after = rule.hideWhenChangeState || rule.hideOwnerWhenChangeStateBefore ? Absent
            : Named(rule.ownerPlayAnimationAfter?.name) ?? Named(rule.ownerPlayAnimationBefore?.name);
        // Only bin rules record what becomes of the pressed part, as a wasting step. A rule for
        // "Trash" from "old" with the after-animation "clean" gives old to clean, wasting.
        if (toBin && after != null) Add(name, new(state, after, new Thing(name, state), rule.type, 0, true));
    }

    static string? Named(string? state) => string.IsNullOrEmpty(state) ? null : state;

    string FirstState(string item) =>
        kitchen.TryGetHierachyItem(item)?.Records.creationSpineStateData?.creationStates is { Length: > 0 } states ? states[0].animationName : "";

    /// <summary>
    /// The first part stands for the whole item; a state without an animation takes no time.
    /// </summary>
    static float SecondsOf(HierachyItem item, string state) =>
        item.Parts[0].animation is { } animation && !animation.NameIsNotExist(state) ? animation.Duration(state) : 0;

    void Add(string item, Step step)
    {
        if (!steps.TryGetValue(item, out var list)) steps[item] = list = [];
        list.Add(step);
    }

    /// <summary>The next steps on the shortest way to a state: all that lead to the same one, which differ in what they need.</summary>
    public List<Step> Next(Thing goal, string from, bool mayWaste)
    {
        // All steps kept here share one target state. Say a step to A costs 3 and another to A
        // costs 5: both stay, as they offer different sources. A later step to B at 2 clears them
        // and stands alone, while one to B at 4 would be passed over.
        List<Step> next = [];
        var best = Unreachable;
        foreach (var step in steps.GetValueOrDefault(goal.Item) ?? [])
        {
            // A step from any state still needs the part to be there, so it does not start from an
            // absent one.
            if (step.To == from || step.Wastes && !mayWaste || (step.From == null ? from == Absent : step.From != from)) continue;
            var cost = StepCost(goal.Item, step, mayWaste, 0) + Cost(goal, step.To, mayWaste);
            if (cost >= Unreachable || next.Count > 0 && step.To != next[0].To && cost >= best) continue;
            if (next.Count > 0 && step.To != next[0].To) next.Clear();
            next.Add(step);
            best = Math.Min(best, cost);
        }
        return next;
    }

    /// <summary>What it takes from a state to the wanted one, in seconds and trouble.</summary>
    public float Cost(Thing goal, string from, bool mayWaste) =>
        goal.State == null ? from == Absent ? Unreachable : 0 : CostsTo(goal, mayWaste, 0).GetValueOrDefault(from, Unreachable);

    public static bool IsPossible(float cost) => cost < Unreachable;

    Dictionary<string, float> CostsTo(Thing goal, bool mayWaste, int depth)
    {
        if (costs.TryGetValue((goal, mayWaste), out var known)) return known;
        var result = new Dictionary<string, float> { [goal.State!] = 0 };
        // An item without steps, or a chain of sources that is too deep, knows only the goal
        // itself. This short answer is not kept, so a later call from nearer the top can still
        // work it out in full.
        if (!steps.TryGetValue(goal.Item, out var own) || depth > 6) return result;
        costs[(goal, mayWaste)] = result; // circles end here
        // The states named by the item's own steps, which stand in for "any" below.
        var states = own.SelectMany(step => new[] { step.From, step.To }).OfType<string>().Distinct().ToArray();
        // Works backwards from the goal and repeats until no state gets cheaper. If raw turns into
        // done by itself in 4 seconds, raw costs 4; if a press on an always ready source creates
        // raw, absent costs 4 + 0.5 = 4.5.
        for (var changed = true; changed; )
        {
            changed = false;
            foreach (var step in own)
            {
                if (step.Wastes && !mayWaste || !result.TryGetValue(step.To, out var rest)) continue;
                var cost = rest + StepCost(goal.Item, step, mayWaste, depth);
                foreach (var from in step.From != null ? [step.From] : states)
                {
                    if (from == step.To || step.From == null && from == Absent || result.TryGetValue(from, out var before) && before <= cost) continue;
                    result[from] = cost;
                    changed = true;
                }
            }
        }
        return result;
    }

    float StepCost(string item, Step step, bool mayWaste, int depth) =>
        step.Seconds + (step.Press != null ? PressCost : 0) + (step.Wastes ? WasteCost : 0) + SourceCost(item, step, mayWaste, depth);

    /// <summary>What it takes to get the source ready where nothing is.</summary>
    float SourceCost(string item, Step step, bool mayWaste, int depth)
    {
        // A source within the same item, or one that may be in any state, adds nothing.
        if (step.Source is not { State: { } state } source || source.Item == item) return 0;
        var ways = CostsTo(source, mayWaste, depth + 1);
        // Counted from the source's first state, as if it had to be made anew. If no way leads
        // from there, the dearest known cost is taken; the goal is always among them, so there is
        // a maximum.
        return ways.GetValueOrDefault(FirstState(source.Item), ways.Values.Max());
    }
}
