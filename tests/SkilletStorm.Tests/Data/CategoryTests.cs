/*
 * Pins down the texts in which the save is kept and sent. Each category writes its values or
 * records to Settings as JSON and reports changed and deleted keys to a journal for synchronising.
 * The tests change data through the categories, or put older or damaged texts into Settings and
 * load them, and then compare the exact texts, so renaming a key or reordering fields shows up
 * here.
 */
namespace SkilletStorm.Tests.Data;

public sealed class CategoryTests : IDisposable
{
    readonly GameStage game = new();

    static string Journal => DataSyncUtils.ToJsonLite();

    /// <summary>
    /// The game is created first, by the field initialiser, so whatever its setup reported is
    /// dropped and the journal holds only the changes of the test.
    /// </summary>
    public CategoryTests() => DataSyncUtils.ClearSyncDatas();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_category_stores_each_kind_and_tells_the_journal()
    {
        var common = GameStage.Data.common;
        // Reading with a default stores it, so x is 5 in the save afterwards; reading without one
        // gives zero or an empty text and writes nothing.
        Assert.Equal((5, 0, "", 0f), (common.GetInt("x", 5), common.GetInt("y"), common.GetString("y"), common.GetFloat("y")));
        Assert.Equal("""{"x":5}""", Settings.GetText("common_i"));
        Assert.False(Settings.Has("common_s"));

        common.SetString("x", "é");
        common.SetFloat("z", 0.5f);
        Assert.True(common.HasKey("z"));
        // One name may exist among numbers and texts at once, and deleting removes it from both. A
        // name that does not exist leaves no trace in the journal.
        common.Delete("x");
        common.Delete("nowhere");
        Assert.Equal(("{}", "{}", """{"z":0.5}"""), (Settings.GetText("common_i"), Settings.GetText("common_s"), Settings.GetText("common_f")));
        Assert.Equal(
            """{"common_i":"{\"ch\":{},\"del\":[\"x\"]}","common_s":"{\"ch\":{},\"del\":[\"x\"]}","common_f":"{\"ch\":{\"z\":0.5}}"}""",
            Journal.Replace("\\u0022", "\\\""));
    }

    [Fact]
    public void Damaged_entries_are_left_out_and_the_others_stay()
    {
        GameStage.Data.tutorial.SetInt("combo", 1);
        // Only y can be read: x is a text, and z is beyond the range of an int, which ends at
        // 2147483647.
        Settings.Set("common_i", """{"x": "not a number", "y": 3, "z": 99999999999}""");
        Settings.Set("achi", "[]");
        GameStage.Data.LoadAllDatas();
        Assert.Equal((0, 3, 0, 1),
            (GameStage.Data.common.GetInt("x"), GameStage.Data.common.GetInt("y"), GameStage.Data.achievement.GetAchievementData(1).Score,
                GameStage.Data.tutorial.GetInt("combo")));
        // One error for each damaged text and not for each value, although common_i holds two bad
        // ones.
        Assert.Equal(2, game.Stage.Errors.Count);
        Assert.Contains("common_i", game.Stage.Errors[0].Text);

        // The category still works after the failed load and writes a sound record over the
        // damaged text.
        GameStage.Data.achievement.SetScore(1, 4);
        Assert.Equal("""{"1":{"id":1,"sc":4,"st":0,"cs":0,"rm":0}}""", Settings.GetText("achi"));
        game.Stage.Errors.Clear();
    }

    /// <summary>Older saves and the server hold the records in just these forms.</summary>
    [Fact]
    public void Records_are_stored_and_sent_in_their_forms()
    {
        var data = GameStage.Data;
        data.achievement.AddScore(7, 3);
        // Set on the record itself after the score was added, and it must still reach the stored
        // text, as st.
        data.achievement.GetAchievementData(7)._Step = 1;
        data.dataDailyQuest.SetScore(6, 3);
        data.dataDailyQuest.ClearModelData(6);
        data.eventCollect.AddScore(5, 3, 2);
        data.dataEvtFood.SetUnLockCard(7, 2);
        data.dataWorldTour.SetLevelStage(4, 7, 2);
        data.dailyTask.AddScore(3, 1);
        data.dataAppRequest.SaveData(new ModelAppRequestData("friend"));
        var upgrades = GameStage.Player.GetDataRes(3).dataUpgrade;
        upgrades.SaveUpgradeData(new ModelUpgradeData(9, 2, 1));

        Assert.Equal("""{"7":{"id":7,"sc":3,"st":1,"cs":0,"rm":0}}""", Settings.GetText("achi"));
        // The two event names are crossed: eventCollect is kept under evt_food and dataEvtFood
        // under evt_collect. Existing saves depend on it.
        Assert.Equal("""{"5":{"data":[{"score":2,"isClaim":0,"id":3}]}}""", Settings.GetText("evt_food"));
        Assert.Equal("""{"7":{"event_id":7,"level":0,"atp":0,"atp_dt":null,"clg":[],"ulc":[2]}}""", Settings.GetText("evt_collect"));
        Assert.Equal("""{"4":{"rest_id":4,"lvl1":0,"lvl2":0,"lvl3":2}}""", Settings.GetText("world_tour"));
        Assert.Equal("""{"9":{"id":9,"lvl":2,"eff":1,"effgp":0,"timedv":null,"claimdv":0,"forcedv":0}}""", Settings.GetText("upgr_res3"));
        // Stored with names but sent as a bare list in the same order, so the position of each
        // value is part of the format.
        Assert.Equal("""{"9":[9,2,1,0,null,0,0]}""", upgrades.UpgradeDataToJson());

        var sent = Json.Read<Dictionary<string, string>>(Journal)!;
        // World tour, daily goals and app requests were changed too but are not in this journal;
        // the world tour gives its changes through its own helper below.
        Assert.Equal(["achi", "dl_quest", "evt_food", "evt_collect", "upgr_res3"], sent.Keys);
        Assert.Equal("""{"ch":{},"del":["6"]}""", sent["dl_quest"]);
        Assert.Equal("""{"ch":{"9":[9,2,1,0,null,0,0]}}""", sent["upgr_res3"]);
        Assert.Equal("""{"ch":{"4":{"rest_id":4,"lvl1":0,"lvl2":0,"lvl3":2}}}""", WorldTourUserDataUtils.GetDataByCateDictChanged("world_tour"));
    }

    [Fact]
    public void Scores_filed_under_no_event_go_to_their_event()
    {
        Settings.Set("evt_food", """{"0":{"data":[{"score":3,"id":2},{"score":9,"id":8}]},"11":{"data":[{"score":5,"id":2},{"score":0,"id":4}]}}""");
        // The 3 points for item 2 under event 0 join the 5 under event 11 and make 8. Item 8 is
        // not among those of event 11, so its 9 points are not carried over, and event 0 ends up
        // empty.
        Assert.Equal((8, 0, 0),
            (GameStage.Data.eventCollect.GetScore(11, 2), GameStage.Data.eventCollect.GetScore(0, 2), GameStage.Data.eventCollect.GetScore(11, 8)));
        Assert.StartsWith("""{"0":{"data":[]},"11":""", Settings.GetText("evt_food"));
    }

    [Fact]
    public void Sign_in_tokens_are_no_texts_of_the_save()
    {
        Settings.Set("social_s", """{"fbName":"Ann","fbToken":"from an older save"}""");
        var social = GameStage.Data.social;
        // Loading takes the token out of the texts but keeps it readable through its own property.
        Assert.Equal("""{"fbName":"Ann"}""", social.StringValuesToJson());
        Assert.Equal("from an older save", social.fbToken);
        social.fbToken = "secret";
        social.LoadAllDatas();
        // Loading again must not lose the new token, although the category's text does not contain
        // it.
        Assert.Equal("secret", social.fbToken);
        Assert.DoesNotContain("secret", Settings.GetText("social_s"));
        social.ForgetCredentials();
        Assert.Equal("", social.fbToken);
    }
}
