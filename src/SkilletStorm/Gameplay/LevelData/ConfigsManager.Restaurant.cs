/*
 * Looks things up in the settings that GetRestConfig gives for the restaurant being played.
 * Searches for names and dishes take the first match, and the timescale methods pass speeds on to
 * an item's animation. The launch coroutine spreads over time, so the kitchen can vanish between
 * its steps. An optional table that is missing counts as empty, except that of the endless speeds,
 * which throws.
 */
using System.Collections;
using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

// Answers from the settings of the restaurant being played.
public sealed partial class ConfigsManager
{
    const float LaunchSeconds = 0.1f, NextLaunchSeconds = 0.08f;

    /// <summary>Whether the level has a tutorial.</summary>
    public bool CurrentHasTutorial
    {
        get
        {
            foreach (var level in GetRestConfig().tutorialLevels ?? [])
                if (level.value_1 == GameplayManager.CurrentLevel && level.value_2 == GameplayManager.CurrentClass) return true;
            return false;
        }
    }

    public string GetItemNameFromUpgradeName(string upgradeName)
    {
        foreach (var names in GetRestConfig().nameConventions ?? [])
            if (names.upgradeName == upgradeName) return names.itemName;
        return upgradeName;
    }

    /// <summary>
    /// The reverse of GetItemNameFromUpgradeName. Both hand back the name they were given when no
    /// convention has it, so only items whose two names differ need an entry.
    /// </summary>
    public string GetUpgradeNameFromItemName(string itemName)
    {
        foreach (var names in GetRestConfig().nameConventions ?? [])
            if (names.itemName == itemName) return names.upgradeName;
        return itemName;
    }

    /// <summary>
    /// Null means a dish without such settings; a dish that the restaurant does not list throws.
    /// </summary>
    public AutoCookingConfig? GetAutoCookingConfig(string servedFoodName)
    {
        foreach (var dish in GetRestConfig().serveItemIngredients)
            if (dish.serveItemName == servedFoodName) return dish.autoCookingConfig;
        throw new InvalidDataException($"GetAutoCookingConfig {servedFoodName}");
    }

    public void UpdateLevelsSpineTimescale(HierachyItem item, SpineController animation, string itemName)
    {
        foreach (var speeds in GetRestConfig().spineTimeScaleItems ?? [])
            if (speeds.itemName == itemName) speeds.UpdateLevels(null, item, animation);
    }

    /// <summary>Items without an entry never burn.</summary>
    public bool UpdateLevelsSpineTimescale_Endless(DataRowEndless[] rows, HierachyItem? item, SpineController? animation)
    {
        // Only a missing item gives false; one without an entry still gives true.
        if (item == null) return false;
        var items = GetRestConfig().spineTimeScaleItems_Endless
            ?? throw ExceptionMan.GetException_File(GetFilepath(), "UpdateLevelsSpineTimescale_Endless is null");
        foreach (var speeds in items)
        {
            if (speeds.itemName != item.Name) continue;
            speeds.UpdateLevels(rows, item, animation);
            break;
        }
        return true;
    }

    /// <summary>The items of the kitchen jump up one after the other when a level starts. Meanwhile nothing takes taps.</summary>
    public IEnumerator PlayLaunchEffect_CRT()
    {
        if (TutorialManager.HasTutorial() || GetRestConfig().launchEffectItems is not { Length: > 0 } names) yield break;
        // Remembers whether taps were on, so that taps which something else had turned off stay
        // off afterwards.
        var (kitchen, tookTaps) = (RestaurantController.Instance, Utilities.ActiveEventSystem);
        if (tookTaps) Utilities.ActiveEventSystem = false;
        // The finally block also runs on the early exit and when the enumerator is disposed, so
        // taps come back then too.
        try
        {
            yield return Wait.Seconds(LaunchSeconds);
            // Three items that all play take 0.1 + 3 × 0.08 = 0.34 seconds, as the last one is
            // waited for too. An item that is missing or does not play adds no wait.
            foreach (var name in names)
            {
                if (!kitchen.IsAlive()) yield break; // another save has ended the level
                if (kitchen.TryGetHierachyItem(name) is not { } item) StageLog.Error($"not found: {name}");
                else if (item.PlayLaunchEffect()) yield return Wait.Seconds(NextLaunchSeconds);
            }
        }
        finally
        {
            if (tookTaps) Utilities.ActiveEventSystem = true;
        }
    }
}
