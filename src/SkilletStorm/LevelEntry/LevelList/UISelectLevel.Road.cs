using Gameplay;

namespace SkilletStorm;

// The levels beside the large button: those just won on its left, those to come on its right.
public sealed partial class UISelectLevel
{
    const float Step = 112, Reach = 80;

    /// <summary>From the farthest to the nearest.</summary>
    [FromTemplate] List<LevelItem> levelsBefore = [], levelsAfter = [];
    [FromTemplate] Node roadBefore = null!, roadAfter = null!;

    /// <summary>The road has a chest at each gate, so this one stays hidden until somebody shows it.</summary>
    public LevelItem itemLevelKey = null!;

    /// <summary>The last level before the next gate, and the last one that is drawn at all.</summary>
    public int NumLevelShow { get; private set; }
    public int NumLevelShowNew { get; private set; }

    /// <summary>The level of the road that was clicked last; 0 for none.</summary>
    public int LevelChoose { get; private set; }

    /// <summary>The level of this restaurant that the player has just lost or left; -1 for none.</summary>
    public int LevelGameLoseOrBackMap => GameplayManager.PreviousGameplayState is not (PREVIOUS_GAMEPLAY_STATE.WON or PREVIOUS_GAMEPLAY_STATE._COUNT)
        && GameplayManager.LastPlayRestaurant == GameplayManager.CurrentRestaurant ? GameplayManager.CurrentLevel : -1;

    /// <summary>Where the level that was won last stands.</summary>
    public Node LastWon => levelsBefore is [.., { Node.Active: true } won] ? won.Node : btnNextLevel.Node ?? Node;

    /// <summary>The key item stands for every level that lies too far away.</summary>
    public LevelItem GetItemWithLevel(int level) => levelsBefore.Concat(levelsAfter).FirstOrDefault(item => item.Node.Active && item.level == level) ?? itemLevelKey;

    public void SetStarRequest() => itemLevelKey.SetStarRequest();

    public void RunEffectAddKey2() => itemLevelKey.SetKeyRequire();

    public void Choose(int level)
    {
        LevelChoose = level;
        foreach (var item in levelsBefore.Concat(levelsAfter))
            if (item.Node.Active) item.InitData(item.level - 1);
    }

    void ShowRoad(int last)
    {
        LevelChoose = 0;
        (NumLevelShow, NumLevelShowNew) = (APIItemMapSupport.GetLevelShowByKey(idCurrentRest), APIItemMapSupport.GetLevelShowByKeyNew(idCurrentRest));
        itemLevelKey.Node.Active = false;
        ShowSide(levelsBefore, roadBefore, Math.Min(levelPlay, last + 1), -1, last);
        // Behind the last level lies the note about the encores.
        ShowSide(levelsAfter, roadAfter, Math.Min(levelPlay, last), 1, enableReplayLevel && idCurrentRest != 1 ? last + 1 : last);
    }

    void ShowSide(List<LevelItem> levels, Node road, int next, int direction, int last)
    {
        var shown = 0;
        for (var i = 0; i < levels.Count; i++)
        {
            var level = next + direction * (levels.Count - i);
            levels[i].Node.Active = level >= 1 && level <= last;
            if (!levels[i].Node.Active) continue;
            levels[i].InitData(level - 1);
            shown++;
        }
        road.Active = shown > 0;
        road.ExtraSize = road.ExtraSize with { X = Reach + Step * (shown - 1) };
    }
}
