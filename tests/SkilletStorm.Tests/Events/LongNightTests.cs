using SkilletStorm;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Events;

public sealed class LongNightTests
{
    /// <summary>A week: two nights count, the places show them, and after its end there are gifts and a new week.</summary>
    [Fact]
    public void What_a_player_earns_at_night_is_compared_and_rewarded()
    {
        using var stage = new ServerStage();
        stage.Now = new DateTime(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc); // a Monday
        var account = stage.LogIn();
        var week = Load(stage);
        Assert.Equal(ModelEvent.Runs, week.status);
        APIEventManager.HighScoreSend(1, 6000);
        stage.Advance(90);
        APIEventManager.HighScoreSend(1, 5000);
        stage.Advance(1);
        Load(stage);
        var mine = APIEventManager.GetScoreMe(1);
        Assert.Equal((1, 6000, 11000), (mine.rank_best, mine.best_score, mine.total_score));
        Assert.Equal((6000, 0), (APIEventManager.GetBestScore(1), APIEventManager.GetScoreMe(2).best_score));

        stage.Now = stage.Now.AddDays(7);
        stage.Step();
        var ended = Load(stage);
        Assert.Equal((week.id, ModelEvent.Ended), (ended.id, ended.status));
        Assert.Equal(0, APIEventManager.GetTimeRemainingEvent(out _));
        Assert.Equal((WeeklyBoard.Best, 1), DataLeaderEvent.GetTabShowLeader());
        List<DataItemEvent>? places = null;
        APIEventManager.GetHighScore(WeeklyBoard.Best, 1, 0, found => places = found.Or([]));
        stage.Advance(1);
        Assert.Equal(account.Id, places![0].user_id);
        Assert.Equal((week.id + 1, ModelEvent.Runs), (Load(stage).id, APIEventManager.eventModel!.status));
        Assert.Equal(["Letters/NIGHT0", "Letters/NIGHT1"], account.State<Mailbag>().Own.Select(letter => letter.Text));
    }

    static ModelEvent Load(ServerStage stage)
    {
        var isLoaded = false;
        APIEventManager.GetEventData(() => isLoaded = true);
        stage.Until(() => isLoaded, 5, "loaded");
        return APIEventManager.eventModel!;
    }

    [Fact]
    public void An_event_without_a_server_or_a_score_holds_nothing_up()
    {
        using var stage = new ServerStage();
        var answers = "";
        APIEventManager.GetEventData(() => answers += "loaded ", () => answers += "failed ");
        stage.IsConnected = false;
        APIEventManager.GetEventData(() => answers += "loaded ", () => answers += "failed ");
        stage.Advance(60);
        Assert.Equal("failed failed ", answers);
        Assert.DoesNotContain(APIEventManager.dicScoreMe.Values, mine => mine.total_score > 0);
    }

    /// <summary>From the map's button to the kitchen that the player chose.</summary>
    [Fact]
    public void The_map_leads_to_the_night()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        GameStage.AddMapManagers();
        foreach (var (restaurant, levels) in new[] { (1, 30), (2, 10) })
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            DataManager.GetInstance().SetRestaurantLevels(restaurant, levels);
        }
        APIEventManager.SetKeyTutorial();
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(2);
        var button = WorldMapUIController.Instance!.WeeklyEventButton!;
        stage.Until(() => button.Node.Active, 10, "shown");
        stage.Until(() => !PopupManager.Instance.IsNoActivePopup(), 30, "telling its news");
        PopupManager.Instance.ClearAllPopWindows();
        UIEvent.Open();
        stage.Advance(1);
        List<ItemRestaurant> nights = [];
        PopupManager.Instance.uiCanvas!.Node.AllBelow(nights);
        stage.Tap(nights.Single(night => night.resID == 1).Node);
        List<Button> buttons = [];
        Scenes.First<UIEvent>()!.Node.AllBelow(buttons);
        stage.Tap(buttons.Single(found => found.Node.Name == "btnPlay").Node);
        stage.Advance(1);
        Assert.Equal(1, EventControler.currentRestPlay);
        Assert.NotNull(LevelGoalEventController.Instance);
        List<DescriptionIcon> rules = [];
        LevelGoalEventController.Instance!.Node.AllBelow(rules);
        stage.Tap(rules[1].Node);
        stage.Advance(0.2);
        Assert.Contains(stage.Drawn.Texts, text => text.Text.Contains("burns", StringComparison.Ordinal));
    }
}
