/*
 * Checks what settings fetched at the start change in the game, and that a silent server does no
 * harm. Fetch initializes the Firebase controller, waits for its one answer and returns the
 * seconds that took; the tests then look at the configuration and the player's data.
 */
namespace SkilletStorm.Tests.Net;

public sealed class RemoteConfigTests
{
    static double Fetch(ServerStage stage)
    {
        var answers = 0;
        var start = Clock.Real;
        FirebaseController.Instance.Initialize(() => FirebaseController.Instance.FetchDataAsync(() => answers++));
        stage.Until(() => answers > 0, 20, "fetched");
        var seconds = Clock.Real - start;
        // Runs on after the answer, so that a late reply or timeout that answers a second time is
        // caught.
        stage.Advance(20);
        Assert.Equal(1, answers);
        return seconds;
    }

    [Fact]
    public void It_changes_what_it_names_and_nothing_else()
    {
        using var stage = new ServerStage();
        // Only the level is named, so it becomes 30 while the seconds stay at 60. The "many" below
        // is no number, so the limit stays at 10.
        stage.Server.Files.Config["InterstitialCondition"] = """{ "min_level": 30 }""";
        stage.Server.Files.Config["AdsVideoReward"] = """{ "max_per_day": "many" }""";
        stage.Server.Files.Config["REMOTE_GLOBAL_CONFIG_LIVE"] = new { enable_gdpr_prompt = 0 };
        stage.Server.Files.Config["USER_PREDICTION"] = new { user_type = "collector" };
        Fetch(stage);
        var ads = GameConfigManager.Instance.adsConfig;
        Assert.Equal((30, 60, 10), (ads.InterstitialCondition_min_level, ads.InterstitialCondition_min_seconds, ads.VideoAdsButtonShowTimesPerDay));
        Assert.True(FirebaseController.Instance.GlobalRemoteConfig is { enable_gdpr_prompt: 0, enable_ask_push_permission: 1 });
        Assert.Equal("collector", DataManager.GetDataModel().currency.UserPrediction);
    }

    [Fact]
    public void A_silent_server_neither_holds_up_the_start_nor_changes_the_player()
    {
        using var stage = new ServerStage();
        DataManager.GetDataModel().currency.UserPrediction = "collector";
        // A delay of -1 stands for no answer at all. The fetch must still end within five seconds.
        stage.Server.Mischief.Delay("remote-config.json", -1);
        Assert.InRange(Fetch(stage), 0, 5);
        Assert.Equal("collector", DataManager.GetDataModel().currency.UserPrediction);
    }

    [Fact]
    public void Nor_do_the_popups_of_a_server_that_never_answers()
    {
        using var stage = new ServerStage(SceneName.SCENE_START_GAME) { IsSilent = true };
        DataLoginUtils.SyncUserId = 1; // from an earlier run
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 20, "ready to play");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        stage.Until(() => Gameplay.GameplayManager.LevelStarted, 40, "in the first level");
        stage.Advance(60); // now the list of popups fails
        Assert.Equal(SceneName.SCENE_BLANK, Scenes.Active);
    }
}
