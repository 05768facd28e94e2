using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>The game's own restaurants without a window. A level takes as long as it takes to compute.</summary>
sealed class LevelStage : IDisposable
{
    readonly GameStage game = new();
    int purse;

    public LevelStage()
    {
        new Node("Helper").Add<Hearthkit.MonoManager>();
        new Node("Sounds").Add<AudioManager>();
        new Node("Bundles").Add<AssetBundleLoader>();
        new Node("Texts").Add<I18nManager>();
        new Node("Popups").Add<PopupManager>();
        new Node("Game").Add<GameManager>();
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
    }

    public TestStage Stage => game.Stage;

    /// <summary>From the map into a level, until its first customer may come.</summary>
    public void Enter(int restaurant, int level, int tier = 1, int seed = 1, bool withLesson = false)
    {
        Chance.Seed(seed * 1000 + level);
        if (!withLesson) APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, restaurant, 999, tier, true); // who plays here has had all lessons
        var failed = false;
        LoadRestaurantManager.Instance.LoadGameplay(restaurant, level, tier, percent => failed |= percent < 0, null);
        Stage.Until(() => GameplayManager.LevelStarted || failed, 10, "loaded");
    }

    /// <summary>Buys upgrades with the coins of a won level, the cheapest first.</summary>
    public void Shop(int restaurant, int level, int coins)
    {
        purse += coins;
        var upgrades = GameStage.Player.GetDataRes(restaurant).dataUpgrade;
        while (true)
        {
            UpgradeData? cheapest = null;
            foreach (var row in GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restaurant) ?? [])
                if (row.level == upgrades.GetUpgradeData(row.id).lvl + 1 && row.unlockAt <= level && row.costCoin < (cheapest?.costCoin ?? int.MaxValue)) cheapest = row;
            if (cheapest == null || cheapest.costCoin > purse) return;
            purse -= cheapest.costCoin;
            upgrades.SaveUpgradeData(new(cheapest.id, cheapest.level, 0));
            RestaurantUpgradeManager.Instance.UpgradeItem(restaurant, cheapest.configName);
        }
    }

    public void Dispose() => game.Dispose();
}
