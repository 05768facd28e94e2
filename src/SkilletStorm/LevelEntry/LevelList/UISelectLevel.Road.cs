namespace SkilletStorm;

// The levels beside the large button: those just won on its left, those to come on its right.
public sealed partial class UISelectLevel
{
    /// <summary>From the nearest to the farthest.</summary>
    [FromTemplate] List<LevelItem> levelsBefore = [], levelsAfter = [];

    void ShowRoad(int last)
    {
        int next = Math.Min(levelPlay, last + 1);
        for (int i = 0; i < levelsBefore.Count; i++) ShowLevel(levelsBefore[i], next - 1 - i, last);
        for (int i = 0; i < levelsAfter.Count; i++) ShowLevel(levelsAfter[i], next + 1 + i, last);
    }

    void ShowLevel(LevelItem item, int level, int last)
    {
        item.Node.Active = level >= 1 && level <= last;
        if (item.Node.Active) item.InitData(idCurrentRest, level);
    }
}
