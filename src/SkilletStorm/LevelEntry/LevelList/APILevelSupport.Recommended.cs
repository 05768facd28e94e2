namespace SkilletStorm;

// The level to play next in each restaurant. The map leads from level to level by itself, so it fills no list.
public static partial class APILevelSupport
{
    public static List<LevelConfigure> LevelRecoment = [];

    public static void GetListLevelRecoment() { }

    public static LevelConfigure GetLevelRecoment(int idRest) => LevelRecoment.Find(level => level.RestID == idRest) ?? new();

    public static int GetClassRecoment(int idRest) => GetLevelRecoment(idRest).Class;

    /// <summary>Every level once, before any is played again for its next stage.</summary>
    public static void GetListLevelRecomentOld() => LevelRecoment =
        APIItemMapSupport.ListItemMap.ConvertAll(row => Unwon(row, row.num_level).MinBy(open => open.Class) ?? new(row.id_map, row.num_level, row.num_stage + 1));

    /// <summary>Among the levels before the next gate: keys first, then the lowest stage, then an encore.</summary>
    public static void GetListLevelRecomentOld2() => LevelRecoment = APIItemMapSupport.ListItemMap.ConvertAll(row =>
    {
        var unwon = Unwon(row, APIItemMapSupport.GetLevelShowByKey(row.id_map));
        return unwon.Find(open => APIItemMapSupport.CheckLevelHasKey(open.RestID, open.NumLevel, open.Class)) ?? unwon.MinBy(open => open.Class)
            ?? new(row.id_map, DataManager.GetInstance().GetRestaurantReplayLevelsWithCheck(row.id_map), tierLevelReplay);
    });

    /// <summary>The stages that are not won, level by level.</summary>
    static List<LevelConfigure> Unwon(ItemMapConfigure row, int lastLevel) =>
    [
        .. from level in Enumerable.Range(1, lastLevel)
           from tier in Enumerable.Range(1, row.num_stage)
           where tier > DataManager.GetInstance().GetLevelStage(row.id_map, level)
           select new LevelConfigure(row.id_map, level, tier),
    ];
}
