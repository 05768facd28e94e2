namespace SkilletStorm;

// The levels beside the large button: those just won on its left, those to come on its right.
public sealed partial class UISelectLevel
{
    const float Step = 112, Reach = 80;

    /// <summary>From the farthest to the nearest.</summary>
    [FromTemplate] List<LevelItem> levelsBefore = [], levelsAfter = [];
    [FromTemplate] Node? roadBefore, roadAfter;

    /// <summary>Where the level that was won last stands.</summary>
    public Node LastWon => levelsBefore is [.., { Node.Active: true } won] ? won.Node : btnNextLevel?.Node ?? Node;

    /// <summary>Nothing when it lies too far away.</summary>
    public LevelItem? GetItemWithLevel(int level) => levelsBefore.Concat(levelsAfter).FirstOrDefault(item => item.Node.Active && item.level == level);

    void ShowRoad(int last)
    {
        var next = Math.Min(levelPlay, last + 1);
        ShowSide(levelsBefore, roadBefore, next, -1, last);
        ShowSide(levelsAfter, roadAfter, next, 1, last);
    }

    void ShowSide(List<LevelItem> levels, Node? road, int next, int direction, int last)
    {
        var shown = 0;
        for (var i = 0; i < levels.Count; i++)
        {
            var level = next + direction * (levels.Count - i);
            levels[i].Node.Active = level >= 1 && level <= last;
            if (!levels[i].Node.Active) continue;
            levels[i].InitData(idCurrentRest, level);
            shown++;
        }
        if (road == null) return;
        road.Active = shown > 0;
        road.ExtraSize = road.ExtraSize with { X = Reach + Step * (shown - 1) };
    }
}
