/*
 * Turns each item into a series of named component records, which the constructor enumerates once
 * and writes in the order they come. Components first has ReadPresses parse the "press" and
 * "twice" sentences, because touch areas and interaction records depend on them; Cooking and
 * Machine build the records for timers and drink machines. On the way these methods fill shared
 * state: used and made, which the constructor compares afterwards, and servedAfter, Served, Timers
 * and the speed lists. Targets are found in items, so the kitchen's items must all be looked at
 * before the first call.
 */
using System.Text.RegularExpressions;
using Gameplay;
using SkilletStorm;

namespace ContentPacker.Restaurants;

// What the items do, as the records that the game reads.
sealed partial class Kitchen
{
    /// <summary>In the order in which they hear of a press or of the end of an animation.</summary>
    IEnumerable<(string Kind, object Record)> Components(Item item)
    {
        // Both lists are filled before the first record is yielded, because an item gets touch
        // areas only if a press does something. The order of the two calls is also the order of
        // the interactions in the records.
        List<SpineStateByInteractionInfo> changes = [];
        List<InteractToServeInfo> servings = [];
        ReadPresses(item, "press", USER_INTERACTION_TYPE.POINTER_DOWN, changes, servings);
        ReadPresses(item, "twice", USER_INTERACTION_TYPE.DOUBLE_CLICK, changes, servings);
        var part = item.Part;
        // Without a "layer" the item goes under Top, among the things one can press.
        var layer = part["layer"];
        yield return ("RestaurantItem", new RestaurantItemData
        {
            parentTransformName = layer == null ? Top
                : layers.GetValueOrDefault(layer.Text) ?? throw layer.Fault($"the layers are: {string.Join(", ", layers.Keys)}"),
            rectTransformDatas = [.. item.Places.Select(at => Place(at, item.Size))],
            touchAreas = changes.Count + servings.Count == 0 ? null : [.. item.Places.Select(_ => Place(default, item.Size))],
            createdWhenLoadScene = part["sign"] == null,
        });
        if (part["sign"] is { } sign)
            yield return ("ImageMeaning", new ImageMeaningData
            {
                meaning = new()
                {
                    referenceItem = part.Needed("with").Text,
                    type = signs.TryGetValue(sign.Text, out var type) ? type : throw sign.Fault($"the signs are: {string.Join(", ", signs.Keys)}"),
                },
            });
        if (item.Pieces != null) yield return ("Gameplay.CollectionItem", item.Pieces);

        // An item "with" another takes its number from that item's upgrades and never reaches the
        // capacity check below. An item with several places of its own must have one for each that
        // its best upgrade holds: capacity 4 with 3 places is a fault.
        if (part["with"] is { } with)
            yield return ("CreationConditions", new CreationConditionsData { quantityUpgradeIndexFromItemName = Upgraded(with, with.Text),
                disableAllIfThatReferenceItemIsNotUnlockedYet = true });
        else if (item.Places.Length > 1)
        {
            if (upgrades[Upgraded(part, item.Name)].Max(row => row.capacity) > item.Places.Length)
                throw part.Fault($"{item.Name} has fewer places than its upgrades hold");
            yield return ("CreationConditions", new CreationConditionsData());
        }
        // One entry for each upgrade level, counted from 0, all with the same resting state.
        if (!item.IsPicture)
            yield return ("CreationSpineState", new CreationSpineStateData
            {
                creationStates = [.. Enumerable.Range(0, upgrades.LevelsOf(item.Name)).Select(i => new SpineStateByUpgradeLevelInfo
                {
                    upgradeLevelIndex = i, animationName = item.Rest, isLoop = item.Play(item.Rest).loop,
                })],
            });
        // The link is written only at the machine, so the item that is poured into has to search
        // all items for machines that name it.
        foreach (var machine in items.Values)
            if (machine.Part["pours"]?["into"]?.Text == item.Name)
                yield return ("TriggerDrinkMachine", new TriggerDrinkMachineData { drinkMachineName = machine.Name });
        if (part["pours"] is { } pours) yield return ("DrinkMachine", Machine(item, pours));

        if (changes.Count > 0) yield return ("InteractToChangeState", new InteractToChangeStateData { interactions = [.. changes] });
        if (servings.Count > 0) yield return ("InteractToServe", new InteractToServeData { interactions = [.. servings] });
        if (part["tap"] is { } tap) yield return ("Gameplay.SoundMaster", new SoundMasterData { soundName = tap.Text });
        if (item.Cooks.Length > 0) yield return ("ShowFoodTimer", Cooking(item));
        List<AnimationMeaningInfo> meanings = [];
        // A third state in a cooking chain is the burnt one. Several chains may end in the same
        // burnt state, which is then listed once.
        foreach (var burnt in item.Cookings.Where(cooks => cooks.Length > 2).Select(cooks => cooks[2]).Distinct())
            meanings.Add(new() { animation = burnt, type = ANIMATION_MEANING_TYPE.IS_BURNT });
        if (item.Name == Bin) meanings.Add(new() { animation = BinOpens, type = ANIMATION_MEANING_TYPE.IS_TRASH });
        if (meanings.Count > 0) yield return ("AnimationMeaning", new AnimationMeaningData { meanings = [.. meanings] });
        if (item.Flows.Count > 0) yield return ("StateFlow", new StateFlowData { flows = [.. item.Flows] });
    }

    /// <summary>
    /// Gives the name back unchanged, so that the check can stand where the value is used.
    /// </summary>
    string Upgraded(JsonPart part, string item) => upgrades.Has(item) ? item : throw part.Fault($"{item} has no upgrades that say how many there are");

    /// <summary>Food cooks, stays good for a while if it can burn at all, and is burnt.</summary>
    ShowFoodTimerData Cooking(Item item)
    {
        var part = item.Part;
        if (Array.Exists(item.Cookings, cooks => cooks.Length is < 2 or > 3))
            throw part["cooks"]!.Fault("two or three states belong here: cooking, cooked and perhaps burnt");
        // One chain that burns is enough to require burn times of the upgrades and to put the item
        // into EndlessSpeeds.
        var burns = Array.Exists(item.Cookings, cooks => cooks.Length > 2);
        // "speed" names another item whose upgrades set the pace. In the records an empty name
        // stands for the item's own upgrades, so the own name is never written out.
        var clock = part["speed"]?.Text ?? item.Name;
        // Each upgrade row must give a cooking time above 0, and a burning time above 0 only where
        // something burns.
        if (!upgrades.Has(clock) || upgrades[clock].Any(row => row.cookTime <= 0 || burns && row.burnTime <= 0))
            throw part.Fault($"the upgrades of {clock} do not say how long {item.Name} takes");
        var ring = part.Needed("timer").Point();
        // Rings stand by so much, in world units, to the other side.
        Timers.list.Add(new() { name = item.Name, rects = [.. item.Places.Select(_ => Place(-ring / Screen.UnitsPerWorld, new(RingSize)))] });
        // Makes a new record on each call, so Speeds and EndlessSpeeds do not share one.
        SpineTimescaleByItem Speed() => new() { itemName = item.Name, upgradeIndexItem = clock == item.Name ? "" : clock };
        Speeds.Add(Speed());
        if (burns) EndlessSpeeds.Add(Speed());
        List<ShowFoodTimerInfo> rings = [];
        foreach (var cooks in item.Cookings)
        {
            // The finishing sound is left out where the item rests in its cooking state, that is,
            // where it cooks again by itself.
            rings.Add(new() { animName = cooks[0], cookingSoundName = part["sound"]?.Text ?? "",
                playSoundCookDone = item.Rest != cooks[0] });
            // A cooked state gets a ring of its own if it can burn. If it cannot, it gets a hiding
            // one unless its chain is the last. For "a > b" followed by "c > d > e" the rings are:
            // a, b hiding, c, d cooked. The comparison with item.Cooks is by reference, which
            // works because Cooks returns the very array from Cookings.
            if (cooks.Length > 2) rings.Add(new() { animName = cooks[1], type = FOOD_TIMER_TYPE.COOKED });
            else if (cooks != item.Cooks) rings.Add(new() { animName = cooks[1], type = FOOD_TIMER_TYPE.HIDING });
        }
        return new() { playTimeByItem = clock == item.Name ? "" : clock, configs = [.. rings] };
    }

    DrinkMachineData Machine(Item item, JsonPart pours)
    {
        pours.Only("into", "at");
        // The cups decide how many pouring places are needed: the nth entry of "at" belongs to the
        // nth place of the cups.
        var cups = Target(pours, pours.Needed("into").Text);
        var places = pours.Needed("at").List.Select(at => Place(at.Point(), item.Size)).ToArray();
        if (places.Length != cups.Places.Length) throw pours.Fault($"\"at\" needs a place for each {cups.Name}");
        // Animations and pouring places are the same at each level, but the records want an entry
        // per level, so both are repeated.
        var levels = upgrades.LevelsOf(item.Name);
        return new()
        {
            animations = [.. Enumerable.Range(0, levels)
                .Select(i => new DrinkMachineAnimation { upgradeIndex = i, idleState = item.Rest, pouringState = Known(item, "pouring", pours) })],
            pouringPositionsFromUpgradeIndexOfItem = item.Name, pouringPositionsOfUpgrades = [.. Enumerable.Repeat(places, levels)],
        };
    }

    Item Target(JsonPart part, string name) => items.GetValueOrDefault(name) ?? throw part.Fault($"there is no item \"{name}\"");

    // "press": what is always done, or { state: what is done then }

    [GeneratedRegex(@"^(?:serve(?: (?<dish>\S+))?|(?<bin>throw away)"
        + @"|(?<item>\w+): (?:(?<on>\S+) \+ (?<topping>\w)|(?<from>\S+) > (?<to>\S+))|(?<own>\w+))(?:, then (?<then>\w+))?$")]
    private static partial Regex Sentence();

    /// <summary>
    /// Reads one kind of press and appends to changes and servings; an item without that key adds
    /// nothing. Sentences given directly hold in any state, so they are read with a null state.
    /// Sentences under a state hold only there, and that needs an item with states.
    /// </summary>
    void ReadPresses(Item item, string kind, USER_INTERACTION_TYPE press, List<SpineStateByInteractionInfo> changes, List<InteractToServeInfo> servings)
    {
        if (item.Part[kind] is not { } part) return;
        if (!part.IsObject)
        {
            foreach (var text in part.OneOrMore()) Read(text, null);
            return;
        }
        if (item.IsPicture) throw part.Fault($"{item.Name} is a picture and has no states");
        // One key can stand for several states. The nth variant goes with menu.Choice(n), so that
        // the sentence can put the same toppings into its own names.
        foreach (var (states, texts) in part.Object)
            foreach (var (state, choice) in menu.Variants(states).Select((state, n) => (state, menu.Choice(n))))
                foreach (var text in texts.OneOrMore())
                {
                    // The state is checked against the item here; the one from MoveTo needs no
                    // check, as Look has already checked the states of all flows.
                    Read(text, Known(item, state, text), choice);
                    // Who presses again while the ladle still moves means the next bowl.
                    if (item.MoveTo(state) is { } move) Read(text, move, choice);
                }

        // The toppings go along to where the food goes.
        void Read(JsonPart text, string? state, string choice = "")
        {
            // The whole text must match. "Grill: empty > raw, then idle" gives item "Grill", from
            // "empty", to "raw" and then "idle". "serve" and "throw away" are tried before a state
            // of its own.
            var said = Sentence().Match(text.Text);
            if (!said.Success)
                throw text.Fault($"\"{text.Text}\" is not understood; there are: \"serve DISH\", \"throw away\", \"ITEM: STATE > STATE\", "
                    + "\"ITEM: STATE* + TOPPING\", or a state of its own, each also with \", then STATE\"");
            // Remembered with its text, so that the constructor can point at the sentence if
            // nothing leads to this state.
            if (state != null) used.Add((item, state, text));
            // Null for a group that took no part in the match; the branches below rely on this to
            // tell the sentences apart.
            string? Part(string group) => said.Groups[group] is { Success: true } found ? found.Value : null;
            // What it had is gone.
            var after = item.IsPicture ? null : item.Play(Part("then") is { } then ? Known(item, then, text) : item.Rest);
            // The state it falls back to counts as reachable, just like one that a press sets.
            if (after != null) made.Add((item, after.name));

            // An empty target means the item itself, and nothing is played afterwards, since the
            // new state is already the result.
            if (Part("own") is { } own) Change("", state ?? "", Known(item, own, text), item, null);
            else if (Part("bin") != null) Change(Bin, "", Known(Target(text, Bin), BinOpens, text), Target(text, Bin), after);
            else if (Part("item") is { } name)
            {
                var target = Target(text, name);
                if (target.IsPicture) throw text.Fault($"{name} is a picture and has no states");
                // One sentence can give many changes, and both ends of each are checked against
                // the target. If "from" holds Menu.Any, both patterns go to menu.Changes as
                // written. If only "to" holds it, the toppings of the pressed item's state are put
                // in first.
                foreach (var (from, to) in Part("topping") is { } topping ? menu.Additions(Part("on")!, Topping(text, topping))
                    : menu.Changes(Part("from")!, Part("from")!.Contains(Menu.Any) ? Part("to")! : Part("to")!.Replace(Menu.Any, choice)))
                    Change(name, Known(target, from, text), Known(target, to, text), target, after);
            }
            else
            {
                // A bare "serve" serves the dish named like the state: under "soup" it serves
                // "soup". Without a state there is nothing to go by, and the empty name is a fault
                // unless the menu has it.
                var dish = Part("dish")?.Replace(Menu.Any, choice) ?? state ?? "";
                if (!menu.Dishes.ContainsKey(dish)) throw text.Fault($"\"{dish}\" is no dish of the menu");
                Served.Add(dish);
                // Serving from the second state of a chain means that the item serves what it
                // cooked. The chain's first state is noted, and AutoCooking counts these per item.
                if (Array.Find(item.Cookings, cooks => Array.IndexOf(cooks, state) == 1) is { } cooking) servedAfter.Add((item.Name, cooking[0]));
                servings.Add(new()
                {
                    type = press, ownerAnimation = state == null ? null : new() { name = state }, hideOwnerWhenServe = false,
                    ownerPlayAnimationWhenServe = after, serveItemName = dish,
                });
            }

            // Records a change of state and marks the new state as made for the item that changes,
            // which need not be the pressed one. A null state leaves the owner's condition out, so
            // the change applies in any state.
            void Change(string target, string from, string to, Item changed, PlaySpine? then)
            {
                made.Add((changed, to));
                changes.Add(new()
                {
                    type = press, thisItemState = state == null ? null : new() { name = state }, targetItemName = target, targetAnim_From = from,
                    targetAniName_To = to,
                    isLoop = changed.Play(to).loop, ownerPlayAnimationAfter = then,
                });
            }
        }
    }

    /// <summary>
    /// The sentence pattern allows a single character here, so letter[0] is the whole topping.
    /// </summary>
    char Topping(JsonPart part, string letter) => menu.Toppings.ContainsKey(letter[0]) ? letter[0] : throw part.Fault($"the menu has no topping \"{letter}\"");
}
