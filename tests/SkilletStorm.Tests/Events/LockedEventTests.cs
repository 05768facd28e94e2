using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Events;

public sealed class LockedEventTests
{
    [Fact]
    public void Events_show_long_before_their_gates_and_tell_where_they_open()
    {
        using var stage = new ServerStage();
        GameStage.AddMapManagers();
        new Node("Socket").Add<GameSocketManager>();
        stage.LogIn("Ada");
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        GameStage.WinFirst(6);
        stage.Step();
        TimeUtils.SyncServerTime(stage.Now);
        GameSocketManager.Instance.InitSocket();
        EventRace1vs1.EventManager.FetchEvent();
        AnHourEvent.EventManager.GetEvent();
        TsmEvent.EventManager.GetEvent();
        stage.UntilHeard(() => AnHourEvent.EventManager.GetEventContainer() != null, "the rush");
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(3);

        var map = WorldMapUIController.Instance!;
        foreach (var (button, name) in new (Component, string)[]
        {
            (map.eventRaceController!.ButtonRace!, "Event/race1vs1_name"), (map.GetAnHourEventButton()!, "Event/1hour_event_intro_popup_title"),
            (map.WeeklyEventButton!, "Event/night_week"), (map.tsmEventBtn!, "TSMEvent/event_title"),
        })
        {
            PopupManager.Instance.ClearAllPopWindows();
            Assert.True(button.Node.Active, name);
            button.Node.Get<Button>()!.Click();
            stage.Advance(1);
            Assert.Contains(stage.Drawn.Texts, text => text.Text.Contains(I18nExtension.GetTextI18n(name), StringComparison.Ordinal) && text.Text.Any(char.IsDigit));
        }
    }
}
