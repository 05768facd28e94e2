/*
 * Passes the events of a level on to the items of the kitchen: setup, start, endless steps,
 * boosters and upgrades. Most methods walk hierachyItems_s and let each item do the work, while
 * those that need the records of an item walk rawContainers_s and look up the built item by name.
 * Speeds are always worked out from the config first and from the booster second. The kitchen has
 * to be built before these calls, as they reach only items that are already in hierachyItems_s.
 */
namespace Gameplay;

// What happens to the whole kitchen: levels, boosters, upgrades.
public sealed partial class RestaurantController
{
    /// <param name="cleanPreviousPlay">The kitchen was played in; what was made there goes.</param>
    public void OnSetupLevel(bool cleanPreviousPlay)
    {
        // Only items that are made during play are cleared; those with createdWhenLoadScene stay.
        // This comes before the items' own setup, which then starts from a cleared kitchen.
        if (cleanPreviousPlay)
            foreach (var (name, container) in rawContainers_s)
                if (container.restaurantItemData is { createdWhenLoadScene: false }) TryGetHierachyItem(name)?.SetActiveAll(false, true);
        UpdateTimescalesDurationsFrom_BoostTime(false);
        var upgrades = APIManager.Instance.GetUpgradeDatas();
        // Only logged: the setup goes on and the items receive the null or empty list.
        if (upgrades is not { Length: > 0 }) StageLog.Error("OnSetupLevel of RestController - GetUpgradeDatas null");
        foreach (var (_, item) in hierachyItems_s) item.OnSetupLevel(upgrades);
    }

    /// <summary>
    /// Runs apart from OnSetupLevel, so items take their creation state when play begins and not
    /// while the level is being prepared.
    /// </summary>
    public void OnStartGameplay()
    {
        foreach (var (_, item) in hierachyItems_s) item.CheckAndSetCurrentCreationSpineState();
    }

    /// <summary>The same restaurant goes on in the other mode, endless or not.</summary>
    public void SwitchModeInSameRest() => UpdateTimescalesDurationsFrom_BoostTime(false);

    /// <summary>The next step of the endless mode burns sooner.</summary>
    /// <param name="pre">The step is only about to begin.</param>
    public void OnNextEndlessLevel(bool pre)
    {
        if (pre) return;
        // Only items listed with endless speeds need their config read again; a restaurant without
        // such a list skips this.
        foreach (var speeds in ConfigsManager.Instance.GetRestConfig().spineTimeScaleItems_Endless ?? [])
            TryGetHierachyItem(speeds.itemName)?.CheckAndUpdateTimescaleDurationsFrom_Config(true);
        // The config values have just been read anew, so a running Flash Fry has to be applied
        // over them again.
        if (GameplayManager.Instance.IsUsingBoost_FlashFry) UpdateTimescalesDurationsFrom_BoostTime(true);
        // Food timers are rerun only for items whose UpdateCookTime returns true; the others run
        // on undisturbed.
        foreach (var (_, item) in hierachyItems_s)
            if (item.UpdateCookTime()) GeneralResourcesManager.Instance.CheckAndReRunAllFoodTimers(item.Name);
    }

    /// <param name="instant">Also for what is cooking.</param>
    public void UpdateTimescalesDurationsFrom_BoostTime(bool instant)
    {
        foreach (var (_, item) in hierachyItems_s)
        {
            // The config comes first, so the booster works on plain values and not on those of an
            // earlier boost.
            item.CheckAndUpdateTimescaleDurationsFrom_Config(true);
            item.UpdateTimescaleDurationsFrom_BoostTime(instant);
            if (instant) item.ConvertToBoostTimeOrBackToNormal();
        }
    }

    public void CheckAndHideAllTimersWhenUsingBoostNoBurnt()
    {
        foreach (var (_, item) in hierachyItems_s) item.CheckAndHideAllTimersWhenUsingBoostNoBurnt();
    }

    /// <summary>A second chance after something burned.</summary>
    public void ResetAllItemsToCookedAnimation(bool resetBurnt)
    {
        foreach (var (_, item) in hierachyItems_s) item.ResetAllPartsToCookedAnimation(resetBurnt);
    }

    public void UpdateTimeCombo()
    {
        if (UIManager.IsInstanced) UIManager.Instance.UpdateBoostCombo(true, true);
    }

    /// <summary>Signs in the kitchen that a booster is on.</summary>
    public void PerformBoostIcons(IMAGE_MEANING_TYPE type, bool active)
    {
        foreach (var (name, container) in rawContainers_s)
        {
            // Passes over items without a meaning, signs of another booster and items that were
            // left out of the build.
            if (container.imageMeaningData?.meaning is not { } meaning || meaning.type != type || TryGetHierachyItem(name) is not { } icon) continue;
            if (!active) icon.SetActiveAll(false, true);
            else if (GameplayManager.IsEndless ? GetActiveCount(meaning.referenceItem) > 0 : IsUnlockedItem(meaning.referenceItem))
                icon.SetActive(true, GetMaxNumberCanCreateNow(name, icon.CurrentQuantity), true);
        }
    }

    // Upgrades bought between two levels

    public void UpdateUpgrade(string itemName, bool isAtlas, bool hasUpgradeSkins) => TryGetHierachyItem(itemName)?.UpgradeAll(isAtlas, hasUpgradeSkins);

    /// <summary>Without a sprite the item keeps its picture.</summary>
    public void UpdateUpgrade(string itemName, Sprite? sprite)
    {
        if (sprite == null || TryGetHierachyItem(itemName) is not { } item) return;
        var container = rawContainers_s[itemName];
        var before = container.object_s;
        // The container is changed along with the parts, since it is the source of the item's
        // picture. The old sprite is destroyed last, after the parts have received the new one.
        container.object_s = sprite;
        item.UpgradeAll(sprite);
        before.Destroy();
    }

    public void OnAfterUpgradeAll()
    {
        foreach (var (_, item) in hierachyItems_s)
        {
            item.CheckAndUpdateTimescaleDurationsFrom_Config(true);
            item.UpdatePositions(false);
            item.UpdateSpritesForCollection();
            item.UpdateRectsForCollection();
        }
        RestaurantUpgradeManager.Instance.UpdateCoinOfServeItemList();
        // Has to follow the loop above, because UpdatePositions may have moved the parts to which
        // the timers belong.
        GeneralResourcesManager.Instance.UpdateTimersPosition();
        if (CachingFoodOrder.IsInstanced) CachingFoodOrder.Instance.ClearCacheFoodOrder(false);
    }
}
