using Gameplay;

namespace EventSP;

/// <summary>A won level of the special event. It is played for its card: the coins are the level's result, and no pay.</summary>
public sealed class UIGameWin : EventWinScreen
{
    [FromTemplate] Node hardRoot = null!, superHardRoot = null!;

    protected override void Book()
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        GameAnalyticManager.SetLastLevelWin(restaurant, GameplayManager.CurrentClass, GameplayManager.CurrentLevel);
        var values = LevelReport.Summary(restaurant);
        foreach (var (name, value) in LevelReport.CoinSources()) values[name] = value;
        GameAnalyticManager.TrackEvent("LevelWin", values);
    }

    protected override void ShowLevel()
    {
        txtLevel.SetTextI18n("GamePlay/level_special", new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(GameplayManager.CurrentLevel) });
        var hardness = GameplayDataManager.Instance.CurrentGameplayDataRow?.hardLvl;
        (hardRoot.Active, superHardRoot.Active) = (hardness == 1, hardness == 2);
    }
}
