using Hearthkit;

namespace Gameplay;

// The rows of the level being played.
public sealed partial class GameplayDataManager
{
    /// <summary>Null in the endless mode.</summary>
    public GameplayDataRow? CurrentGameplayDataRow { get; private set; }
    public MenuDataRow? CurrentMenuDataRow { get; private set; }
    public GameplayDataRowEndless? CurrentGameplayDataRowEndless { get; private set; }

    /// <summary>The orders of a level against the clock begin again when they run out, with the same number of large ones.</summary>
    public bool NeedToKeepNumberOT3InLevelTime { get; private set; }

    public GameplayDataRow? GetCurrentGamePlayDataRow() => CurrentGameplayDataRow;

    /// <param name="isNotNextEndlessLevel">False: an endless run goes on to its next step. The last one never ends.</param>
    /// <param name="customRow">Instead of the one of the table; the menu is that of the table.</param>
    public void OnSetupLevel(bool isNotNextEndlessLevel = true, GameplayDataRow? customRow = null)
    {
        var (restaurant, level, tier) = (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);
        NeedToKeepNumberOT3InLevelTime = false;
        if (customRow != null)
        {
            (CurrentGameplayDataRow, CurrentMenuDataRow) = (customRow, NearestRowOf(Cached(restaurant)?.levels, level, tier)?.menu);
            return;
        }
        if (GameplayManager.IsEndless)
        {
            if (!CheckAndLoad(restaurant) || stuffs[restaurant].dataFileEndless!.rows is not { Length: > 0 } rows)
                throw new InvalidDataException($"{LoadRestaurantManager.GetFileId(restaurant, BroiloUtilities.DATA_FILE_ENDLESS_FILENAME)} has no steps");
            if (!isNotNextEndlessLevel) GameplayManager.CurrentLevel = Math.Clamp(level + 1, 1, rows.Length);
            (CurrentGameplayDataRow, CurrentMenuDataRow) = (null, null);
            CurrentGameplayDataRowEndless = rows[GameplayManager.CurrentLevel - 1].gameplay;
            return;
        }
        if (EventSP.SpecialEventManager.IsPlaySpecialEvent() && GetSpecialLevel(restaurant, level) is { } special)
            (CurrentGameplayDataRow, CurrentMenuDataRow) = (special.gameplay, special.menu);
        else if (APILevelSupport.IsLevelReplay() && APIItemMapSupport.IsUseNewDBReplay(restaurant) && GetGameplayDataReplay(restaurant, level, tier) is { } replay)
            (CurrentGameplayDataRow, CurrentMenuDataRow) = (replay, GetCurrentMenuDataRowReplay(restaurant, level, tier));
        else
            (CurrentGameplayDataRow, CurrentMenuDataRow) = (GetGameplayData(restaurant, level, tier), GetMenuDataRow(restaurant, level, tier));
        if (CurrentGameplayDataRow == null) throw new InvalidDataException($"Restaurant {restaurant} has no level {level} with a stage {tier}");
        ValidateDB();
    }

    /// <summary>Levels whose goals contradict their numbers cannot be played.</summary>
    public void ValidateDB()
    {
        if (CurrentGameplayDataRow is not { } row) return;
        if (row.IsModeTime)
        {
            if (row.timeLevel <= 0) BroiloCheatManager.ShowErrMsgCanvas("This is a level by time but the time is 0!");
            return;
        }
        if (row.IsModeLike && TotalCusCurrentLevel() is var customers && customers < row.winScore)
            BroiloCheatManager.ShowErrMsgCanvas($"Total cus of this level is {customers}, but the goal is {row.winScore}!");
        if (row.timeLevel > 0) BroiloCheatManager.ShowErrMsgCanvas("This is NOT a level by time but the time is greather than 0!");
    }

    public int TotalCusCurrentLevel()
    {
        if (CurrentGameplayDataRow is not { } row || CurrentMenuDataRow is not { } menu)
            throw new InvalidOperationException("TotalCusCurrentLevel can not get cus data null");
        return row.numCus >= 1 ? row.numCus : menu.TotalCusByOrdersColumn;
    }

    /// <summary>Gives an appliance, or without one all that have such times, the burning times of the endless steps.</summary>
    public void UpdateTimeBurnInEndless(HierachyItem? item, SpineController? animation)
    {
        if (stuffs.GetValueOrDefault(GameplayManager.CurrentRestaurant)?.dataFileEndless?.rows is not { } rows) return;
        if (item != null || RestaurantController.Instance is not { } kitchen || !kitchen.IsAlive())
        {
            ConfigsManager.Instance.UpdateLevelsSpineTimescale_Endless(rows, item, animation);
            return;
        }
        foreach (var speeds in ConfigsManager.Instance.GetRestConfig().spineTimeScaleItems_Endless ?? [])
        {
            if (kitchen.TryGetHierachyItem(speeds.itemName) is not { } own) break;
            ConfigsManager.Instance.UpdateLevelsSpineTimescale_Endless(rows, own, animation);
        }
    }
}
