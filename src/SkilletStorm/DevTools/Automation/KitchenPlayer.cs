using Gameplay;
using Hearthkit;
using Thing = TestAutomation.KitchenGuide.Thing;

namespace TestAutomation;

/// <summary>
/// Knows what to press next in a level, as a person would: looks at the orders, cooks what is missing, puts dishes together, serves and
/// throws away. It knows no restaurant, only the rules of the kitchen that stands there.
/// </summary>
public abstract class KitchenPlayer
{
    const double DoubleSeconds = 0.55; // two presses on one place within this time are one double press
    const double StuckSeconds = 12; // longer than anything cooks

    /// <summary>What customers wait for, the least patient first.</summary>
    public Func<IEnumerable<IReadOnlyList<string>>> Orders { get; init; } =
        () => CustomersManager.Instance.CurrentSortedTimeBarActiveBubbles().Select(bubble => bubble.GetListOrder());

    /// <summary>The presses so far, to see what went wrong.</summary>
    public List<string> Diary { get; } = [];

    /// <summary>Seconds played.</summary>
    public abstract double Now { get; }

    /// <summary>Presses something in the kitchen.</summary>
    protected abstract void Press(Node area, USER_INTERACTION_TYPE type);

    readonly record struct Idea(HierachyItemPart Part, USER_INTERACTION_TYPE Type, HierachyItemPart? Target, float Lead);

    readonly Dictionary<HierachyItemPart, Thing?> taken = []; // parts, and what they shall become
    readonly Dictionary<HierachyItemPart, double> pressedAt = [];
    readonly List<Idea> ideas = [];
    KitchenGuide? guide;
    RestaurantController? known;

    protected static RestaurantController Kitchen => RestaurantController.Instance!;

    /// <summary>False where the rules of the level forbid the bin.</summary>
    protected virtual bool MayWaste => !GameplayManager.Instance.IsMode(MODE_GAMEPLAY.NO_TRASH);

    /// <summary>One look at the counter and the kitchen, and one press.</summary>
    public virtual void Act()
    {
        if (known != Kitchen) (known, guide) = (Kitchen, new(Kitchen));
        taken.Clear();
        ideas.Clear();
        string[] dishes = [.. Orders().SelectMany(order => order)];
        foreach (var dish in dishes)
            if (TryServe(dish)) return;
        foreach (var dish in dishes)
        {
            var first = ideas.Count;
            var ways = guide!.Servings.GetValueOrDefault(dish) ?? throw new InvalidOperationException($"nothing in the kitchen serves {dish}");
            Prepare(ways.MinBy(way => CostNow(way.From)).From, 0);
            ideas.Sort(first, ideas.Count - first, Comparer<Idea>.Create((a, b) => b.Lead.CompareTo(a.Lead)));
        }
        if (TrySaveCooked() || MayWaste && TryCleanBurnt()) return;
        foreach (var idea in ideas)
            if (Helps(idea) && Do(idea.Part, idea.Type)) return;
        // A plate that is not meant may stand before the right one for ever: then it gets the topping too.
        if (ideas.Count > 0 && pressedAt.Values.All(at => Now - at > StuckSeconds)) Do(ideas[0].Part, ideas[0].Type);
    }

    /// <summary>Food that nobody asks for moves on before it burns, or the place for it is made ready. At last it is thrown away.</summary>
    bool TrySaveCooked()
    {
        if (GameplayManager.Instance.IsUsingBoost_Teflon) return false;
        foreach (var item in Kitchen.Items)
            foreach (var part in item.Parts)
            {
                var state = KitchenGuide.StateOf(part);
                if (!part.IsActive || part.SpinePercent < 0.5f || item.GetTimerTypeAtAnimation(state) != FOOD_TIMER_TYPE.COOKED) continue;
                if (guide!.Hit(part, USER_INTERACTION_TYPE.POINTER_DOWN) != null)
                {
                    if (Do(part, USER_INTERACTION_TYPE.POINTER_DOWN)) return true;
                    continue;
                }
                var first = ideas.Count;
                foreach (var place in guide.PlacesFor(new(item.Name, state))) Prepare(place, 0);
                for (var i = first; i < ideas.Count; i++)
                    if (Do(ideas[i].Part, ideas[i].Type)) return true;
                if (part.SpinePercent > 0.8f && !taken.ContainsKey(part) && MayWaste && guide.WayToBin(part) is { } press && Do(part, press)) return true;
            }
        return false;
    }

    bool TryServe(string dish)
    {
        foreach (var way in guide!.Servings.GetValueOrDefault(dish) ?? [])
        {
            if (Find(way.From) is not { } ready) continue;
            taken[ready] = null;
            var pressed = way.From.Item == way.PressItem ? ready : Kitchen.TryGetHierachyItem(way.PressItem)!.GetPart(0);
            if (Do(pressed, way.Press)) return true;
        }
        return false;
    }

    bool TryCleanBurnt()
    {
        foreach (var item in Kitchen.Items)
            foreach (var part in item.Parts)
                if (part.IsActive && guide!.IsBurnt(part) && guide.WayToBin(part) is { } press && Do(part, press)) return true;
        return false;
    }

    /// <summary>A free part that is in this state.</summary>
    HierachyItemPart? Find(Thing thing)
    {
        foreach (var part in Kitchen.TryGetHierachyItem(thing.Item)?.Parts ?? [])
            if (part.IsActive && !taken.ContainsKey(part) && (thing.State == null || KitchenGuide.StateOf(part) == thing.State)) return part;
        return null;
    }

    float CostNow(Thing goal) => Nearest(goal, out var cost) == null ? float.MaxValue : cost;

    /// <summary>The free part that gets there soonest.</summary>
    HierachyItemPart? Nearest(Thing goal, out float least)
    {
        HierachyItemPart? nearest = null;
        least = float.MaxValue;
        if (Kitchen.TryGetHierachyItem(goal.Item) is not { } item) return null;
        for (var i = 0; i < Math.Min(item.CurrentQuantity, item.Count); i++)
        {
            var part = item.GetPart(i);
            if (taken.ContainsKey(part)) continue;
            var cost = guide!.Cost(goal, KitchenGuide.StateOf(part), MayWaste) - 0.1f * Math.Max(0, part.SpinePercent); // of two that cook, the older
            if (!KitchenGuide.IsPossible(cost) || cost >= least) continue;
            (nearest, least) = (part, cost);
        }
        return nearest;
    }

    /// <summary>Thinks of all presses that bring a part nearer to a state, and takes what they need for this part alone.</summary>
    void Prepare(Thing goal, int depth)
    {
        if (depth > 6 || Nearest(goal, out _) is not { } part) return;
        taken[part] = goal;
        var state = KitchenGuide.StateOf(part);
        List<string> trace = [state];
        for (var isNow = true; goal.State != null && state != goal.State; isNow = false)
        {
            if (trace.Count > 15) throw new InvalidOperationException($"{goal} {string.Join(" > ", trace)}");
            var steps = guide!.Next(goal, state, MayWaste);
            if (steps.Count == 0) return;
            state = steps[0].To;
            trace.Add(state);
            if (steps.Exists(step => step.Source == null)) continue; // comes by itself
            if (steps.Find(step => step.Source!.Value.Item == goal.Item) is { } own)
            {
                if (isNow && own.Press is { } press) ideas.Add(new(part, press, part, 0));
                continue;
            }
            var ready = steps.Find(step => Find(step.Source!.Value) != null);
            if (ready != null)
            {
                var source = Find(ready.Source!.Value)!;
                if (ready.Source.Value.State != null) taken[source] = ready.Source;
                if (isNow && ready.Press is { } press) ideas.Add(new(source, press, part, 0));
                continue;
            }
            var first = ideas.Count;
            Prepare(steps.MinBy(step => CostNow(step.Source!.Value))!.Source!.Value, depth + 1);
            for (var i = first; i < ideas.Count; i++) ideas[i] = ideas[i] with { Lead = ideas[i].Lead + 1 };
        }
    }

    /// <summary>A press goes to the first part that takes it, which may be another than was meant.</summary>
    bool Helps(Idea idea)
    {
        if (guide!.Hit(idea.Part, idea.Type) is not { } hit || hit.Part == idea.Target) return true;
        if (!taken.ContainsKey(hit.Part)) return idea.Target != null && KitchenGuide.StateOf(hit.Part) == KitchenGuide.StateOf(idea.Target);
        return taken[hit.Part] is { } goal
            && guide.Cost(goal, hit.To, MayWaste) < guide.Cost(goal, KitchenGuide.StateOf(hit.Part), MayWaste);
    }

    /// <summary>False when it is too early: it would become a double press.</summary>
    protected bool Do(HierachyItemPart part, USER_INTERACTION_TYPE type)
    {
        if (Now - pressedAt.GetValueOrDefault(part, -1) < DoubleSeconds && guide!.HasDoublePress(part.item)) return false;
        Diary.Add($"{Now:0.0} {part.Name}{part.SiblingIndex} {KitchenGuide.StateOf(part)}{(type == USER_INTERACTION_TYPE.DOUBLE_CLICK ? " twice" : "")}");
        Press(Utilities.LastChild(part.go)!, type);
        pressedAt[part] = Now;
        return true;
    }
}
