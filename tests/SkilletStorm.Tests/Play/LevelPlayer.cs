using Gameplay;
using Hearthkit;
using Thing = SkilletStorm.Tests.Play.KitchenGuide.Thing;

namespace SkilletStorm.Tests.Play;

/// <summary>
/// Plays a level with the pointer, as a person would: looks at the orders, cooks what is missing, puts dishes together, serves and
/// throws away. It knows no restaurant, only the rules of the kitchen that stands there.
/// </summary>
sealed class LevelPlayer(TestStage stage)
{
    const double Forever = 900;
    const double DoubleSeconds = 0.55; // two presses on one place within this time are one double press

    /// <summary>From one press to the next.</summary>
    public double Seconds { get; init; } = 0.35;

    /// <summary>How often the right thing is pressed, 0 to 1. Otherwise the mind wanders, or the finger slips.</summary>
    public double Care { get; init; } = 1;

    /// <summary>What customers wait for, the least patient first.</summary>
    public Func<IEnumerable<IReadOnlyList<string>>> Orders { get; init; } =
        () => CustomersManager.Instance.CurrentSortedTimeBarActiveBubbles().Select(bubble => bubble.GetListOrder());

    /// <summary>The presses so far, to see what went wrong.</summary>
    public List<string> Diary { get; } = [];

    readonly record struct Press(HierachyItemPart Part, USER_INTERACTION_TYPE Type, HierachyItemPart? Target, float Lead);

    readonly Dictionary<HierachyItemPart, Thing?> taken = []; // parts, and what they shall become
    readonly Dictionary<HierachyItemPart, double> pressedAt = [];
    readonly List<Press> ideas = [];
    KitchenGuide? guide;
    RestaurantController? known;
    uint chance = 12345;
    double now, distractedUntil;

    /// <summary>Seconds played.</summary>
    public double Now => now;

    static RestaurantController Kitchen => RestaurantController.Instance!;

    /// <summary>False where the rules of the level forbid the bin.</summary>
    static bool MayWaste => !GameplayManager.Instance.IsMode(MODE_GAMEPLAY.NO_TRASH);

    /// <summary>Until the level is over, or the time is up. Nothing is paid for another chance. True when it was won.</summary>
    public bool Play(double atMost = Forever)
    {
        for (var end = now + atMost; now < end && GameplayManager.LevelStarted; )
        {
            var before = now;
            if (GameplayManager.Instance.IsShowingGameplayPopup) ClosePopup();
            else if (GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.FALSE) Act();
            Wait(Math.Max(1 / 60.0, Seconds - (now - before)));
        }
        if (atMost == Forever)
            Assert.False(GameplayManager.LevelStarted,
                $"the level never ends, {GameplayPopupBaseController.Instance?.Node.Name} {GameplayManager.IsPausedOrStoppedAllMotions}:\n{string.Join("\n", Diary.TakeLast(20))}");
        return GameplayManager.PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE.WON;
    }

    void ClosePopup()
    {
        if (GameplayPopupBaseController.Instance?.btnClose?.Node is not { ActiveInScene: true } close) return;
        Diary.Add($"{now:0.0} closes {GameplayPopupBaseController.Instance.Node.Name}");
        stage.Tap(close);
    }

    /// <summary>In frames of a thirtieth of a second: a restaurant has many levels.</summary>
    void Wait(double seconds)
    {
        for (var frames = Math.Ceiling(seconds * 30 - 1e-6); frames > 0; frames--)
        {
            stage.Step(1 / 30.0);
            now += 1 / 30.0;
        }
    }

    /// <summary>One look at the counter and the kitchen, and one press.</summary>
    public void Act()
    {
        if (known != Kitchen) (known, guide) = (Kitchen, new(Kitchen));
        if (now < distractedUntil) return;
        if (Chance() > Care)
        {
            if (Chance() < 0.5) distractedUntil = now + 4;
            else PressAnything();
            return;
        }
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
            ideas.Sort(first, ideas.Count - first, Comparer<Press>.Create((a, b) => b.Lead.CompareTo(a.Lead)));
        }
        if (TrySaveCooked() || MayWaste && TryCleanBurnt()) return;
        foreach (var idea in ideas)
            if (Helps(idea) && Do(idea.Part, idea.Type)) return;
    }

    /// <summary>Food that nobody asks for moves on before it burns, or the place for it is made ready.</summary>
    bool TrySaveCooked()
    {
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
    bool Helps(Press idea)
    {
        if (guide!.Hit(idea.Part, idea.Type) is not { } hit || hit.Part == idea.Target) return true;
        if (!taken.ContainsKey(hit.Part)) return idea.Target != null && KitchenGuide.StateOf(hit.Part) == KitchenGuide.StateOf(idea.Target);
        return taken[hit.Part] is { } goal
            && guide.Cost(goal, hit.To, MayWaste) < guide.Cost(goal, KitchenGuide.StateOf(hit.Part), MayWaste);
    }

    /// <summary>False when it is too early: it would become a double press.</summary>
    bool Do(HierachyItemPart part, USER_INTERACTION_TYPE type)
    {
        if (now - pressedAt.GetValueOrDefault(part, -1) < DoubleSeconds && guide!.HasDoublePress(part.item)) return false;
        Diary.Add($"{now:0.0} {part.Name}{part.SiblingIndex} {KitchenGuide.StateOf(part)}{(type == USER_INTERACTION_TYPE.DOUBLE_CLICK ? " twice" : "")}");
        var area = Utilities.LastChild(part.go)!;
        for (var i = type == USER_INTERACTION_TYPE.DOUBLE_CLICK ? 2 : 1; i > 0; i--)
        {
            stage.Tap(area);
            now += 2 / 60.0;
        }
        if (type != USER_INTERACTION_TYPE.POINTER_DOWN) Wait(0.2);
        pressedAt[part] = now;
        return true;
    }

    void PressAnything()
    {
        HierachyItemPart[] parts =
            [.. Kitchen.Items.SelectMany(item => item.Parts).Where(part => part.IsActive && Utilities.LastChild(part.go)?.Get<PointerDownHandler>() != null)];
        Do(parts[(int)(Chance() * parts.Length)], USER_INTERACTION_TYPE.POINTER_DOWN);
    }

    /// <summary>The same in every run.</summary>
    double Chance()
    {
        chance = chance * 1664525 + 1013904223;
        return (chance >> 8) / (double)(1 << 24);
    }
}
