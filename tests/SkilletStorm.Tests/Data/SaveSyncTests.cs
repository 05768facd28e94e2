/*
 * Checks how progress is exchanged with a server as JSON. DataSyncUtils exports it whole or as the
 * changes that still wait, reads a save back in, and decides which of two saves is further ahead.
 * A save is a map from section names such as cr_i or res1_i to their contents, which may be an
 * object or JSON inside a string. The tests write through GameStage.Data and GameStage.Player,
 * pass the text through DataSyncUtils and read the same data again.
 */
namespace SkilletStorm.Tests.Data;

public sealed class SaveSyncTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_save_from_the_server_replaces_all_but_the_device()
    {
        // The device id, the user id and the download keys belong to this device. They are set
        // before the save comes in and must be the same after it.
        Settings.Set("SyncDeviceId", "this one");
        Settings.Set("SyncUserId", 12);
        GameStage.Data.currency.Gems = 5;
        GameStage.Data.downloadKey.SetInt("restaurant_2", 3);
        var told = false;
        DataSyncUtils.GameDatasReplaced += () => told = true;

        // The save mixes the forms that must be understood: a section as a string or as an object,
        // an upgrade as a list of four, a list of three or an object, and a section that is empty.
        Assert.True(DataSyncUtils.SaveData("""
            { "cr_i": "{\"pg\":70}", "res2_i": { "lvl": 4 }, "upgr_res3": "{\"5\":[5,2,1,0],\"6\":[6,2,1],\"7\":{\"id\":7,\"lvl\":3}}", "daily_bonus_i": "" }
            """));
        Assert.True(told);
        Assert.Equal((70, 4), (GameStage.Data.currency.Gems, GameStage.Player.GetRestaurantLevels(2)));
        // Item 4 is not in the save and reads as level 1. The others take the second number of
        // their list, or lvl: 2, 1 and 3.
        Assert.Equal([1, 2, 1, 3], new[] { 4, 5, 6, 7 }.Select(item => GameStage.Player.GetItemUpgradeData(3, item)));
        Assert.Equal(("this one", 12, 3), (Settings.GetText("SyncDeviceId"), Settings.GetInt("SyncUserId"), GameStage.Data.downloadKey.GetInt("restaurant_2")));
        // The save says nothing of restaurant 1, which must be open all the same, or the player
        // would have nowhere to play.
        Assert.Equal(1, GameStage.Player.GetDataRes(1).UnlockState);
    }

    /// <summary>
    /// A save is taken whole or not at all. In the last row cr_i can be read, yet the broken
    /// upgr_res1 beside it makes the whole save fail.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<html>")]
    [InlineData("{}")]
    [InlineData("""{ "cr_i": "{}" }""")]
    [InlineData("""{ "cr_i": "[1,2", "res1_i": "oops" }""")]
    [InlineData("""{ "cr_i": "{\"pg\":\"many\"}" }""")]
    [InlineData("""{ "cr_i": "{\"pg\":" }""")]
    [InlineData("""{ "cr_i": "{}", "upgr_res1": "nothing" }""")]
    public void A_save_that_cannot_be_read_changes_nothing(string save)
    {
        GameStage.Data.currency.Gems = 5;
        Assert.False(DataSyncUtils.SaveData(save));
        // Loading again shows that the storage was left alone too, not just the data in memory.
        GameStage.Data.LoadAllDatas();
        Assert.Equal(5, GameStage.Data.currency.Gems);
    }

    [Fact]
    public void The_whole_save_comes_back_from_its_export()
    {
        GameStage.Data.currency.Gems = 5;
        GameStage.Data.achievement.AddScore(3, 4);
        GameStage.Player.SetLevelStage(2, 7, 1);
        GameStage.Player.GetDataRes(2).dataUpgrade.SaveUpgradeData(new ModelUpgradeData(4, 3, 1) { timedv = "2030/05/17 13:00:00" });
        var export = DataSyncUtils.ExportAllDataToJson();
        Assert.Equal("""{"ch":"{\"4\":[4,3,1,0,\"2030/05/17 13:00:00\",0,0]}"}""",
            Json.Write(Json.Read<Dictionary<string, Dictionary<string, string>>>(DataSyncUtils.ToJson())!["upgr_res2"]));

        // The gems go to 0 first, so that the 5 found later can only come from the export.
        DataSyncUtils.SaveData("""{ "cr_i": { "pg": 0 } }""");
        Assert.Equal(0, GameStage.Data.currency.Gems);
        Assert.True(DataSyncUtils.SaveData(export));
        Assert.Equal((5, 4, 1), (GameStage.Data.currency.Gems, GameStage.Data.achievement.GetAchievementData(3).Score, GameStage.Player.GetLevelStage(2, 7)));
        Assert.Equal("2030/05/17 13:00:00", GameStage.Player.GetDataRes(2).dataUpgrade.GetUpgradeData(4).timedv);
    }

    [Fact]
    public void After_a_failed_push_only_what_the_whole_save_lacks_waits()
    {
        // Starts with nothing waiting, so that just the three changes below are in what is taken.
        DataSyncUtils.ClearSyncDatas();
        GameStage.Data.common.SetInt("a", 1);
        GameStage.Data.pnGeneral.SetInt("a", 1);
        GameStage.Data.pnGeneral.SetInt("b", 1);
        var sent = DataSyncUtils.TakeSyncDatas();
        Assert.False(DataSyncUtils.IsNeedSync());
        GameStage.Data.pnGeneral.SetInt("a", 2);
        // What was taken is merged under what came since: a keeps its newer 2, and b returns with
        // 1. The change to common does not wait again, because the whole save carries it.
        DataSyncUtils.PutBackSyncDatas(sent);
        Assert.Equal("""{"ch":{"a":2,"b":1}}""", Json.Read<Dictionary<string, string>>(DataSyncUtils.ToJsonLite())!["pn_general_i"]);
        Assert.DoesNotContain("common", DataSyncUtils.ToJsonLite());
    }

    [Fact]
    public void Another_account_brings_its_season_pass()
    {
        GameStage.Data.dataRoyalPass.CHEF_STAR = 9;
        Settings.Set("SyncUserId", 10);
        // Account 10 is remembered as the last one. While it is still signed in, the server's pass
        // is ignored and 9 stays; with account 20 the ids differ and the server's 2 is taken.
        DataSyncUtils.CacheLastUserId();
        DataSyncUtils.HandleDataForRoyalPassConflict("""{"royal_pass_i":"{\"chef_star\":2}"}""");
        Assert.Equal(9, GameStage.Data.dataRoyalPass.CHEF_STAR);
        Settings.Set("SyncUserId", 20);
        DataSyncUtils.HandleDataForRoyalPassConflict("""{"royal_pass_i":"{\"chef_star\":2}"}""");
        Assert.Equal(2, GameStage.Data.dataRoyalPass.CHEF_STAR);
    }

    /// <summary>What the device has is 1 open restaurant, level 5, 3 stars, an upgrade, 10 gems and 10 coins.</summary>
    [Theory]
    [InlineData("", "", "", false)]
    [InlineData("""{"unlock":1,"lvl":6}""", "", """{"pg":0,"pc":0}""", true)]
    [InlineData("""{"unlock":1,"lvl":4,"stars":9}""", "", """{"pg":99}""", false)]
    [InlineData("""{"unlock":1,"lvl":5,"stars":4}""", "", "", true)]
    [InlineData("""{"unlock":0,"lvl":9}""", "", "", false)]
    [InlineData("", """{"4":[4,3,0,0]}""", "", true)]
    [InlineData("", "{}", """{"pg":99}""", false)]
    [InlineData("", "", """{"pg":11,"pc":1}""", true)]
    [InlineData("", "", """{"pg":9,"pc":99}""", false)]
    [InlineData("", "", """{"pg":10,"pc":11}""", true)]
    [InlineData("", "", "[]", false)]
    public void The_save_that_is_further_ahead(string restaurant, string upgrades, string purse, bool isServers)
    {
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        for (var level = 1; level <= 5; level++) GameStage.Player.SetLevelStage(1, level, 1);
        (GameStage.Player.GetDataRes(1).Levels, GameStage.Player.GetDataRes(1).Stars) = (5, 3);
        GameStage.Player.GetDataRes(1).dataUpgrade.SaveUpgradeData(new ModelUpgradeData(4, 2, 1));
        (GameStage.Data.currency.Gems, GameStage.Data.currency.Coins) = (10, 10);
        // The server's save starts as a copy of the device's, and a row replaces just the sections
        // it names. The row with three empty texts therefore compares two equal saves, and equal
        // is not ahead.
        var server = Json.Read<Dictionary<string, string>>(DataSyncUtils.ExportAllDataToJson())!;
        if (restaurant != "") server["res1_i"] = restaurant;
        if (upgrades != "") server["upgr_res1"] = upgrades;
        if (purse != "") server["cr_i"] = purse;
        DataSyncUtils.ClearSyncDatas();
        game.Stage.ExpectsErrors = purse == "[]";
        // The first difference decides, in the order open restaurants, levels, stars, upgrades,
        // gems, coins. Level 4 loses to 5 in spite of 9 stars and 99 gems, and 11 gems with 1 coin
        // beat 10 with 10.
        Assert.Equal(isServers, DataSyncUtils.IsServerDataHigher(Json.Write(server)));
        // Comparing must only read: a change left waiting here would be sent as if the player had
        // made it.
        Assert.False(DataSyncUtils.IsNeedSync());
        Assert.Equal(GameStage.Player.GetNewestResId(), DataSyncUtils.GetServerStorageData(Json.Write(server), null).resId);
    }
}
