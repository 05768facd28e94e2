using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>The game's own restaurants without a window. A level takes as long as it takes to compute.</summary>
sealed class LevelStage : IDisposable
{
    readonly GameStage game = new();
    int purse;

    /// <summary>What has not been spent.</summary>
    public int Purse => purse;

    /// <summary>Under which it is noted that the warnings have been explained.</summary>
    public static string[] WarningLessons { get; } = ["nmt_tut", "nmc_tut", "nsc_tut", "nm_tut"];

    public LevelStage()
    {
        new Node("Helper").Add<Hearthkit.MonoManager>();
        new Node("Sounds").Add<AudioManager>();
        new Node("Bundles").Add<AssetBundleLoader>();
        new Node("Texts").Add<I18nManager>();
        new Node("Popups").Add<PopupManager>();
        new Node("Effects").Add<EffectManager>();
        new Node("Game").Add<GameManager>();
        new Node("Lessons").Add<TutorialMapManager>();
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
    }

    public TestStage Stage => game.Stage;

    /// <summary>From the map into a level, until its first customer may come. Level 0 is the endless mode.</summary>
    /// <param name="row">Other rules than those of the level.</param>
    /// <param name="boosters">Taken along.</param>
    public void Enter(int restaurant, int level, int tier = 1, int seed = 1, GameplayDataRow? row = null, bool withLesson = false, BOOST_TYPE[]? boosters = null)
    {
        LeaveEndScreen();
        foreach (var booster in boosters ?? []) GameplayManager.Instance.SetBoostFromMap(booster);
        Chance.Seed(seed * 1000 + level);
        if (!withLesson) GiveLessons(restaurant, tier);
        bool failed = false, loaded = false;
        LoadRestaurantManager.Instance.LoadGameplay(restaurant, level, level == 0 ? 0 : tier, percent => failed |= percent < 0, () => loaded = true,
            customGamePlayDataRow: row);
        Stage.Until(() => loaded || failed, 10, "loaded");
        if (level == 0) GameplayManager.Instance.OnStartGameplay(true);
    }

    /// <summary>Who plays here has had them all.</summary>
    public static void GiveLessons(int restaurant, int tier)
    {
        foreach (var warning in WarningLessons) GameStage.Data.tutorial.SetInt(warning, 1);
        foreach (var lesson in Enum.GetValues<TutorialEvent>()) APIManager.Instance.SetFinishedTutorial(lesson, restaurant, 999, tier, true);
    }

    /// <summary>Without the way over the map.</summary>
    void LeaveEndScreen()
    {
        foreach (var screen in new[] { "UIGameWin", "UIGameLose", "UIGameWinSpecial", "UIGameLoseSpecial" }) PopupManager.Instance.DestroyUIPopup("Prefabs/UI/GamePlay/" + screen);
        PopupManager.Instance.ClearAllPopWindows();
        Stage.Step();
    }

    /// <summary>Buys upgrades with the coins of a won level, the cheapest first, and says how many.</summary>
    public int Shop(int restaurant, int level, int coins)
    {
        var bought = 0;
        purse += coins;
        while (Cheapest(restaurant, level) is { } row && row.costCoin <= purse)
        {
            purse -= row.costCoin;
            GameStage.Player.GetDataRes(restaurant).dataUpgrade.SaveUpgradeData(new(row.id, row.level, 0));
            RestaurantUpgradeManager.Instance.UpgradeItem(restaurant, row.configName);
            bought++;
        }
        return bought;
    }

    /// <summary>The upgrade that a restaurant offers next; none when it has no more at this level.</summary>
    public static UpgradeData? Cheapest(int restaurant, int level)
    {
        var upgrades = GameStage.Player.GetDataRes(restaurant).dataUpgrade;
        return (GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restaurant) ?? [])
            .Where(row => row.level == upgrades.GetUpgradeData(row.id).lvl + 1 && row.unlockAt <= level).MinBy(row => row.costCoin);
    }

    public void Dispose() => game.Dispose();
}
