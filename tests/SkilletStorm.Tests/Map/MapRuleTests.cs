/*
 * Checks the rules of progress on the map through direct calls, without opening the scene. The
 * constructor puts a table of three restaurants behind APIItemMapSupport, and each test writes
 * levels, keys, gifts or upgrades into the player's save and compares what the API derives from
 * both. The rows stand in travelling order 7, 3, 9, so an answer that sorted or counted by id
 * would fail.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Map;

/// <summary>Which restaurants and levels are open, on a small map of its own.</summary>
public sealed class MapRuleTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so the stage exists when the table is
    /// set. xUnit builds a new instance for each test case, and no case inherits another's
    /// progress.
    /// </summary>
    readonly GameStage game = new();

    public MapRuleTests() => APIItemMapSupport.GetConfigureMap(
    [
        new() { id_map = 7, num_level = 12, require_key = 5, unlock_data = [new() { level = 5, num_key = 2 }, new() { level = 10, num_key = 5 }] },
        new() { id_map = 3, num_level = 11, require_key = 4 },
        new() { id_map = 9, num_level = 20, require_key = 6 },
    ]);

    public void Dispose() => game.Dispose();

    /// <summary>Restaurants are known by ids, pages and gates by places; a mix-up sends the player to the wrong island.</summary>
    [Fact]
    public void TheJourneyFollowsTheTableNotTheIds()
    {
        // The two lookups count differently: id 7 has place 1, yet it is fetched with index 0. A
        // place must be lowered by one before it is used as an index.
        Assert.Equal((1, 7), (APIItemMapSupport.GetIndexResById(7), APIItemMapSupport.GetIdRestaurantByIndex(0)));
        Assert.Equal((3, 9, -1),
            (APIItemMapSupport.GetRestUnlockByIdRest(7), APIItemMapSupport.GetRestUnlockByIdRest(3), APIItemMapSupport.GetRestUnlockByIdRest(9)));
        Assert.Equal((-1, 7, 3), (APIItemMapSupport.GetIdPreviousRest(7), APIItemMapSupport.GetIdPreviousRest(3), APIItemMapSupport.GetIdPreviousRest(9)));
        // Id 1 is not in this table. Lookups answer -1 for it, but the level count answers 0.
        Assert.Equal((-1, -1, -1, 0), (APIItemMapSupport.GetIndexResById(1), APIItemMapSupport.GetRestUnlockByIdRest(1), APIItemMapSupport.GetIdPreviousRest(1),
            APIItemMapSupport.GetMaxLevelRestaurant(1)));
        Assert.False(APIItemMapSupport.IsFirstRest(1) || APIItemMapSupport.IsLastRest(1));
    }

    [Fact]
    public void ARestaurantOpensWhenTheOneBeforeIsFinished()
    {
        Assert.False(APIItemMapSupport.CheckCanToUnlockCurrentRest(7), "nothing comes before the first");
        // One level short of the 12 in the table, with far more keys than any row requires.
        GameStage.Player.SetRestaurantLevels(7, 11);
        GameStage.Player.SetRestaurantKeys(7, 99);
        Assert.False(APIItemMapSupport.CheckCanToUnlockCurrentRest(3), "keys do not replace levels");
        GameStage.Player.SetRestaurantLevels(7, 12);
        Assert.True(APIItemMapSupport.CheckCanToUnlockCurrentRest(3));
        Assert.False(APIItemMapSupport.CheckCanToUnlockCurrentRest(9));

        // Leaving 3 closed makes a gap that tells the two queries apart: one answers 7, before the
        // gap, the other 9, behind it.
        APIItemMapSupport.UpdateKeyUnlockForRest(7);
        APIItemMapSupport.UpdateKeyUnlockForRest(9);
        Assert.Equal((7, 9), (APIItemMapSupport.GetLastRestUnlocked(), APIItemMapSupport.GetNewestUnlockedRestData().restId));
    }

    /// <summary>A download may bring panels for a shape of the screen, and others to compare the usual ones with.</summary>
    [Theory]
    [InlineData(1620, 1000, "IphoneX")]
    [InlineData(1550, 1000, "Ipad")]
    [InlineData(1800, 1000, "")]
    [InlineData(1800, 1000, "AB")]
    [InlineData(2000, 1000, "IphoneX")]
    public void TheMapAsksForThePanelsOfItsScreen(int width, int height, string kind)
    {
        Screen.Fit(width, height);
        // The flag is on for the Ipad and IphoneX rows too, which shows that the shape goes first.
        // Only at 1800 to 1000 does it choose between the usual panels and AB.
        GameConfigManager.Instance.tableGlobal.ab_test_desgin_star_gift = kind == "" ? 0 : 1;
        Assert.Equal("Prefabs/UI/Map/UICanvasMap" + kind, MapController.PanelsForScreen);
    }

    /// <summary>How far the path is shown: levels won, keys, gifts taken behind the gates.</summary>
    [Theory]
    [InlineData(3, 0, "", 5, 10)]
    [InlineData(3, 1, "", 5, 10)]
    [InlineData(3, 2, "", 5, 10)]
    [InlineData(3, 2, "0", 5, 10)]
    [InlineData(7, 2, "0", 10, 10)]
    [InlineData(7, 5, "0", 10, 10)]
    [InlineData(11, 5, "01", 0, 10)]
    [InlineData(12, 0, "", 12, 12)]
    public void GatesEndThePath(int levels, int keys, string gifts, int byLevels, int byKeys)
    {
        game.Stage.ExpectsErrors = true;
        GameStage.Player.SetRestaurantLevels(7, levels);
        GameStage.Player.SetRestaurantKeys(7, keys);
        foreach (var gate in gifts) APILevelSupport.SetKeyClaimGiftState(7, gate == '0' ? 5 : 10);
        // The first number is the next gate above the levels won: 3 gives 5, 7 gives 10, and 11
        // gives 0 because no gate is left. The second stays at 10 until all 12 levels are won.
        Assert.Equal((byLevels, byKeys), (APIItemMapSupport.GetLevelShowByKey(7), APIItemMapSupport.GetLevelShowByKeyNew(7)));
    }

    [Fact]
    public void GatesThatAreNotThereStopNobody()
    {
        Assert.Equal((2, -1), (APIItemMapSupport.GetNumKeyRequireLevel(5, 7), APIItemMapSupport.GetNumKeyRequireLevel(6, 7)));
        Assert.False(APIItemMapSupport.IsInPreviousLastState(3));
        Assert.Equal(0, APIItemMapSupport.GetLevelShowByKeyNew(3));
        // No restaurant was opened here and the rows give no upgrade count. A bare 0 / 0 in floats
        // would be NaN.
        Assert.True(float.IsFinite(APIItemMapSupport.CalculateUpgradePercentageAllRest()));
    }

    /// <summary>An upgrade counts once it is there; one whose delivery is due but not taken is not.</summary>
    [Fact]
    public void UpgradesCountWhenTheyAreDelivered()
    {
        foreach (var item in APIItemMapSupport.ListItemMap) item.upgrade_item_count = 4;
        var upgrades = GameUtils.GetDataRest(7).dataUpgrade;
        upgrades.SaveUpgradeData(new(1, 3, 0));
        upgrades.SaveUpgradeData(new(2, 3, 0) { timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddHours(1)) });
        upgrades.SaveUpgradeData(new(3, 3, 0) { timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddHours(-1)) });
        Assert.Equal(0, APIItemMapSupport.CalculateUpgradePercentageAllRest());
        APIItemMapSupport.UpdateKeyUnlockForRest(7);
        // Only the first upgrade counts: 3 of 12. The second is due in an hour, the third is
        // overdue but not taken, and either would have made it 6. Closed restaurants stay out of
        // the divisor as well.
        Assert.Equal(3 / 12f, APIItemMapSupport.CalculateUpgradePercentageAllRest());
    }
}
