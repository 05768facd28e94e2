/*
 * Runs the game against a ServerStage and checks which event buttons the world map shows to whom.
 * The first test gives one player a little progress, fetches the events and clicks each button to
 * read its popup. The second moves one device between two players and counts the events that
 * remain on the map. Both set up the map managers and the socket node before the login, and load
 * the map scene only after it.
 */
using Social.Guild;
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
        // The game's idea of server time is set to the stage's clock before the events are
        // fetched, so that both agree on which events run.
        TimeUtils.SyncServerTime(stage.Now);
        GameSocketManager.Instance.InitSocket();
        EventRace1vs1.EventManager.FetchEvent();
        AnHourEvent.EventManager.GetEvent();
        TsmEvent.EventManager.GetEvent();
        // The answers come in while the stage runs, so the map is loaded only after the rush has
        // arrived.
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
            // The popup of the previous button is closed first, or its texts could satisfy the
            // check for this one.
            PopupManager.Instance.ClearAllPopWindows();
            Assert.True(button.Node.Active, name);
            button.Node.Get<Button>()!.Click();
            stage.Advance(1);
            // One and the same text must hold the translated name and a digit, so a bare title
            // does not pass.
            Assert.Contains(stage.Drawn.Texts, text => text.Text.Contains(I18nExtension.GetTextI18n(name), StringComparison.Ordinal) && text.Text.Any(char.IsDigit));
        }
    }

    /// <summary>The server tells a newcomer of none, and what the last player has heard is not for him. That one finds them all again.</summary>
    [Fact]
    public void Whoever_begins_anew_on_a_device_sees_no_event_before_his_time()
    {
        using var stage = new ServerStage();
        stage.Server.Files.AddShipped();
        GameStage.AddMapManagers();
        new Node("Socket").Add<GameSocketManager>();
        GameStage.WinFirst(20);
        DataManager.GetInstance().SetRestaurantLevels(2, 40);
        // The first player is known by this ID, and the last round below uses it to come back to
        // him.
        var device = DataLoginUtils.GetDeviceID();
        APIServerManager.Instance.DoLogin();
        stage.Until(() => ServerStage.IsAllPushed, 30, "pushed");
        Scenes.Load(SceneName.SCENE_MAP);
        stage.UntilHeard(() => ShownEvents() == 3, "all of them");

        foreach (var (player, events) in new[] { ("a new one", 0), (device, 3) })
        {
            EventRace1vs1.EventManager.canAutoPopupStartEventTrigger = 0; // the last player has had his invitation
            Settings.Set("SyncDeviceId", player);
            APIServerManager.Instance.LeaveAccount();
            stage.Advance(10);
            stage.UntilHeard(() => ShownEvents() == events, $"{events} of them");
            // The change of account must have reset the zero that was set above.
            Assert.NotEqual(0, EventRace1vs1.EventManager.canAutoPopupStartEventTrigger);
        }

        // Gives -1 while there is no map, so that waiting for 0 events cannot succeed in the
        // middle of a reload.
        static int ShownEvents() => WorldMapUIController.Instance is not { } map ? -1 : new[]
        {
            map.eventRaceController!.ButtonRace!.Node.Active, map.GetAnHourEventButton()!.Node.Active, GuildQuestManager.GetAvailableEvent() != null,
        }.Count(isThere => isThere);
    }
}
