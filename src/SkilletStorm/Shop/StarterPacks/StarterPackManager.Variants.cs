namespace SkilletStorm;

// Other ways to choose a pack, which can be tried in place of the ladder: by levels reached, or by the last pack alone.
public static partial class StarterPackManager
{
    const string ShownForLevel = "sh_ab";

    public static bool IsABTesting() => Table.ab_test_logic == 1;

    public static bool IsAvailable(int restaurantId, out STARTERPACK_TYPE type) => (type = GetNextPackType(restaurantId)) != STARTERPACK_TYPE.NONE;

    public static bool IsShowStarterPackAB(int resId, int level) => Data.GetInt(KeyOf(ShownForLevel, resId, level)) == 1;

    public static void SetShowStarterPackAB(int resId, int level) => Data.SetInt(KeyOf(ShownForLevel, resId, level), 1);

    /// <summary>The pack for the first listed level that is won and has not had it. Its time begins.</summary>
    public static StarterPackItemCfg? GetPackABTestingLogic(int resId)
    {
        var table = GameConfigManager.Instance.tableStarterPackAB;
        var due = Array.FindIndex(table.showLogic, level => DataManager.GetInstance().GetLevelStage(resId, level) > 0 && !IsShowStarterPackAB(resId, level));
        if (due < 0) return null;
        SetShowStarterPackAB(resId, table.showLogic[due]);
        SetCountDown(resId, table.count_down);
        ResetLevelWinCount(resId);
        ResetLevelPlayedCount(resId);
        return table.data.Find(row => row.resId == resId);
    }

    /// <summary>The first time starts the beginner pack's countdown.</summary>
    public static bool CanAutoPopupBeginnerNewLogic(int resId)
    {
        var shown = KeyOf(FirstShow, resId, STARTERPACK_TYPE.BEGINNER_PACK);
        if (GetInt(shown) != 0)
            return IsAvailable(resId, out _) && GetInt(Played + DataUtils.Key(resId)) >= GameConfigManager.Instance.tableGlobal.beginner_pack_show_count;
        Data.SetInt(shown, 1);
        SetCountDown(resId, Table.count_down);
        return true;
    }

    public static void OnLevelWinCount(int resId) => Add(Won, resId);

    public static int GetLevelWinCount(int resId) => Data.GetInt(Won + DataUtils.Key(resId));

    public static STARTERPACK_TYPE TryResolveTargetPack(int mapId) =>
        new[] { STARTERPACK_TYPE.BEGINNER_PACK, STARTERPACK_TYPE.MEGA_WELCOME, STARTERPACK_TYPE.GIANT }.Select(pack => TryResolve(mapId, pack))
            .FirstOrDefault(pack => pack != STARTERPACK_TYPE.NONE, STARTERPACK_TYPE.NONE);

    /// <summary>The pack while it runs, after it the one below.</summary>
    static STARTERPACK_TYPE TryResolve(int mapId, STARTERPACK_TYPE pack) => (int)pack < GetLastBoughtPack() || IsBoughtPackNew(mapId, pack)
        ? STARTERPACK_TYPE.NONE
        : GetTimeRemain(mapId, pack) > 0 ? pack : pack - 1;

    public static void SetKeyFallBackTo() => Data.SetInt(AnyFallBack, 1);

    public static bool HasKeyFallBack() => Data.GetInt(AnyFallBack) == 1;

    public static bool HasFallBackRestaurant(int id) => ReadOr(FallenBack + DataUtils.Key(id), -1) >= 0;
}
