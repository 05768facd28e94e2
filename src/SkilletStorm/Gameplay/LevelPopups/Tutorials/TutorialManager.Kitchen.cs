/*
 * Prepares the kitchen for a step, as the last thing that Apply does. SetAlreadyItems places parts
 * and sets their animations, asking Choose where these depend on upgrades, and
 * CheckAndForceSpineTime then changes durations per item. Both find items through Item, which
 * throws on an unknown name, so wrong data stops the step there.
 */
namespace Gameplay;

// What a step puts into the kitchen.
public static partial class TutorialManager
{
    static HierachyItem Item(string name, string who) =>
        RestaurantController.Instance?.TryGetHierachyItem(name) ?? throw new InvalidDataException($"{who} not found item: {name}");

    static void SetAlreadyItems(TutorialStep.AlreadyItem[]? alreadyItems)
    {
        foreach (var already in alreadyItems ?? [])
        {
            var item = Item(already.itemName, "TutManager - SetAlreadyItems() error");
            var plays = already.partsWithConditions is { Length: > 0 } choices ? [.. choices.Select(Choose)] : already.parts ?? [];
            for (var i = 0; i < plays.Length; i++)
            {
                // An entry without a name still asks for a part, but brings no animation to set.
                var play = string.IsNullOrEmpty(plays[i].name) ? null : plays[i];
                var part = RestaurantController.Instance!.CreateItem(already.itemName, 1, play);
                if (part == null)
                {
                    // Nothing was created, so the existing part with the same index is used. The
                    // order of the entries therefore decides which part gets which animation.
                    part = item.GetPart(i);
                    if (play != null) item.CheckAndSetStateWithDelayAtCreateItem(play, part);
                }
                // With starts of [50] and two entries, the first part gets 50 and the second -1.
                if (already.startSpinePercentByParts is { Length: > 0 } starts)
                    item.SetStartSpinePercentWithFoodTimer(i < starts.Length ? starts[i] : -1, part);
            }
        }
    }

    /// <summary>The first animation whose upgrades the player has.</summary>
    static PlaySpine Choose(TutorialStep.PlaySpineWithConditions conditions)
    {
        const string who = "[TutStep - AlreadyItem - PlaySpineWithConditions]";
        foreach (var choice in conditions.cases ?? throw new InvalidDataException(who + " cases is null"))
        {
            if (string.IsNullOrEmpty(choice.animName)) throw new InvalidDataException(who + " animName is null");
            var items = choice.upgradeItemName ?? [];
            var isValid = items.Length == 0;
            // Stops at the first upgrade that fits, so one is enough: for items A and B with
            // levels 2 and 1, a player with A at 0 and B at 1 passes. A case without items fits at
            // once and belongs at the end.
            for (var i = 0; i < items.Length && !isValid; i++)
            {
                // Called for its check only: a misspelt name throws here instead of just not
                // matching.
                Item(items[i], who);
                isValid = RestaurantUpgradeManager.Instance.GetUpgradeIndex(items[i]) == (choice.upgradeIndex is { } levels && i < levels.Length
                    ? levels[i] : -1);
            }
            if (isValid) return new() { name = choice.animName };
        }
        return new();
    }

    static void CheckAndForceSpineTime(SpecificSpineTimeConfig[]? configs)
    {
        // Grouped so that an item gets its configs together in one call.
        foreach (var ofItem in (configs ?? []).GroupBy(static config => config.itemName))
            Item(ofItem.Key, "(CheckAndForceSpineTime) This rest").UpdateTimescaleDurationsFrom_Specific([.. ofItem]);
    }
}
