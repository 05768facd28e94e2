/*
 * Plays the one-hour race from both ends: the tests drive the client through Rush, the socket and
 * the windows, and read or change the server's ShellBook directly. The constructor brings each
 * test to the same point, connected and with a race fetched but no group joined. Join takes a seat
 * and waits until the match is ready, and PassHour ends the race by moving the clock. Server state
 * is changed inside stage.Server.Do, and the client learns of it only with time, so the tests wait
 * with UntilHeard before they assert.
 */
using AnHourEvent;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server.Routes;
using Rush = AnHourEvent.EventManager;

namespace SkilletStorm.Tests.Events;

/// <summary>An hour against nine others, from the button on the map to the gift.</summary>
public sealed class ShellRushTests : IDisposable
{
    readonly ServerStage stage = new();
    readonly SkilletStorm.Server.Account me;

    /// <summary>
    /// xUnit builds a new instance for each test, so this runs before each of them. The race is
    /// asked for only once the socket is connected, and the last wait ensures that a container
    /// exists, which Match and Join use without a null check.
    /// </summary>
    public ShellRushTests()
    {
        GameStage.AddMapManagers();
        new Node("Socket").Add<GameSocketManager>();
        me = stage.LogIn("Ada");
        GameConfigManager.Instance.tableGlobal.an_hour_event_unlock = new(1, 5, 1);
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        GameStage.Data.dataRoyalPass.FIRST_TIME = 1;
        GameStage.WinFirst(14);
        ProfileManager.SetHaveShowPopup(true);
        stage.Step();
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        Rush.GetEvent();
        stage.UntilHeard(() => Rush.GetEventContainer() != null, "the race");
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Looked up again at each use, because a new connection can put another container in place of
    /// the old one; a match kept in a local variable could go stale. Needs a container to be there.
    /// </summary>
    static MatchData Match => Rush.GetEventContainer()!.GetMatchData()!;

    /// <summary>
    /// FindLast searches from the end, so a player who still has a seat in an earlier hour's group
    /// gets the one added last. It gives null before he has a seat, so call Join first.
    /// </summary>
    ShellGroup Group => stage.Server.State<ShellBook>().Groups.FindLast(group => group.Of(me.Id) != null)!;

    /// <summary>
    /// A group that has just been joined may still lack players. The match must reach Ready here
    /// before a test tracks points or lets the hour pass.
    /// </summary>
    void FillGroup()
    {
        stage.Advance(12);
        stage.UntilHeard(() => Match.GetMatchState() == MatchState.Ready, "the others");
    }

    /// <summary>
    /// Jumps the clock instead of stepping through the hour, then runs the stage briefly so that
    /// both sides can notice the new time. It does not wait for the results; callers do that
    /// themselves.
    /// </summary>
    void PassHour()
    {
        stage.Now = stage.Now.AddHours(1);
        stage.Advance(2);
    }

    /// <summary>
    /// Passes through two states in order: Join once the server has given a group, then Ready once
    /// the others are in. On return Group and Match can both be used.
    /// </summary>
    void Join()
    {
        SocketService.Instance.EmitJoinMatch(Rush.GetEventContainer()!.GetEventData()!.id);
        stage.UntilHeard(() => Match.GetMatchState() == MatchState.Join, "a group");
        FillGroup();
    }

    /// <summary>Closes whatever is in the way, as a player does.</summary>
    T Find<T>() where T : UIPopWindows
    {
        // Looks before it closes anything, so a T that is already open comes back untouched. One
        // obstacle is removed per round; after 60 rounds without a T the test fails with the name
        // of the window it missed.
        for (var tries = 0; ; tries++)
        {
            if (Scenes.First<T>() is { } found) return found;
            Assert.True(tries < 60, typeof(T).Name);
            stage.Advance(1);
            // A gift box is claimed before any window is closed. The check against T matters
            // because the window may have opened during the Advance just above; it must stay for
            // the next round to return.
            if (GameRewardController.Instance is { } box && box.IsAlive()) box.OnClaimDone();
            else if (Scenes.First<UIPopWindows>() is { } popup && popup is not T) popup.OnClickBtnClose();
        }
    }

    /// <summary>
    /// Goes through stage.Tap and not the click handler, so the button has to be reachable where it
    /// is drawn. The path is relative to the window's root node: "btnStart" is looked up as
    /// "root/btnStart".
    /// </summary>
    void TapIn(UIPopWindows popup, string button)
    {
        stage.Advance(2);
        stage.Tap(popup.Node.Find("root/" + button)!);
        stage.Advance(0.5f);
    }

    [Fact]
    public void An_hour_from_the_map_to_the_gift()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(3);
        // Windows that the map opens unasked would lie over the button, so all are closed first,
        // at most 30 of them.
        for (var tries = 0; Scenes.First<UIPopWindows>() is { } popup; tries++)
        {
            Assert.True(tries < 30, popup.Node.Name);
            popup.OnClickBtnClose();
            stage.Advance(1);
        }
        var button = WorldMapUIController.Instance!.GetAnHourEventButton()!;
        Assert.True(button.Node.ActiveInScene);
        // An active button can still lie outside the visible part of the map, where a tap would
        // miss it.
        WorldMapUIController.Instance.ScrollToAnHourEventButton();
        stage.Advance(1);
        stage.Tap(button.Node);
        var invitation = Find<UIIntro>();
        stage.Advance(1);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "20"); // gems for the first place
        TapIn(invitation, "btnStart");
        // Here the tap on the invitation has sent the request to join, so Join is not called; the
        // board appearing is the sign that a group was given.
        stage.UntilHeard(() => Scenes.First<UILeaderBoard>() != null, "the group");
        FillGroup();

        // Hearts for the hour, once.
        var board = Find<UILeaderBoard>();
        stage.Advance(2);
        board.OnClickBtnClose();
        stage.Advance(1);
        Assert.True(HeartController.CheckHasTimeInfinity());
        Assert.Equal(0, Rush.GetEventContainer()!.GetInfiniteHeartRewardDuration());

        // Each call is worth one point, so 30 calls must come back as a score of 30, enough for
        // the first place and its 20 gems.
        for (var i = 0; i < 30; i++) Rush.TrackGoldenStar();
        stage.UntilHeard(() => Match.Mine!.score == 30, "the points");
        Assert.Equal(1, Match.Mine!.rank);
        var isFlown = false;
        // The call returns an action for the map's chain of popups, and the second pair of
        // parentheses runs it. The callback passed in is called when the flight is over, which is
        // why the flying item is looked for before isFlown is awaited.
        Rush.CanAutoPlayAnimCollect(() => isFlown = true)();
        Assert.NotNull(Scenes.First<UIFlyItem>());
        stage.Until(() => isFlown, 10, "the shell has arrived");
        // Read before the hour ends, since the prize may be added at any moment afterwards.
        var gems = GameStage.Data.currency.Gems;
        PassHour();
        stage.UntilHeard(() => Scenes.First<UILeaderBoard>() != null, "the end");
        stage.Until(UIUtils.AnyGiftBoxActive, 10);
        stage.Advance(5);
        GameRewardController.Instance!.OnClaimDone();
        stage.Advance(3);
        Assert.Equal(gems + 20, GameStage.Data.currency.Gems);

        TapIn(Find<UILeaderBoard>(), "side/matchFinishedObj/btnContinue"); // to another hour
        Assert.NotNull(Find<UIIntro>());
    }

    [Fact]
    public void Levels_count_also_when_the_server_hears_of_them_later()
    {
        Join();
        // Both points are made while the client is offline, so it has to keep them. Cutting the
        // socket on the server's side forces a new connection, and with it the points arrive.
        stage.IsConnected = false;
        Rush.TrackGoldenStar();
        Rush.TrackGoldenStar();
        stage.Advance(1);
        stage.IsConnected = true;
        stage.Server.Do(stage.Server.Sockets.Cut);
        stage.UntilHeard(() => Group.Of(me.Id)!.Score == 2, "the points of later");
        // The third point shows whether the two kept ones were dropped after sending: 2 + 1 gives
        // 3, while sending them again would give 5.
        Rush.TrackGoldenStar();
        stage.Advance(5);
        Assert.Equal(3, Group.Of(me.Id)!.Score); // and once only

        // Points of an hour that is over do not count in the next one.
        stage.IsConnected = false;
        Rush.TrackGoldenStar();
        stage.Advance(1);
        stage.IsConnected = true;
        PassHour();
        stage.UntilHeard(() => Match.GetMatchState() == MatchState.Finished, "the end");
        // The finished match has to be cleared before Join, which waits for the state to become
        // Join again.
        Rush.GetEventContainer()!.ResetDefaultMatchData();
        Join();
        stage.Server.Do(stage.Server.Sockets.Cut);
        // Two waits are needed: without this one, the next could be satisfied by the old
        // connection before the cut is noticed. The new connection is the moment at which the
        // leftover point could be sent, and it must leave the score at 0.
        stage.UntilHeard(() => !GameSocketManager.Instance.IsConnected);
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        stage.Advance(5);
        Assert.Equal(0, Group.Of(me.Id)!.Score);
    }

    [Fact]
    public void A_board_that_is_open_while_the_line_breaks_pays_by_the_last_place()
    {
        Join();
        UILeaderBoard.Open(Rush.GetEventContainer()!);
        stage.Advance(1);
        var before = Rush.GetEventContainer();
        // Cut and new score happen in one step on the server, so the 500 points reach the client
        // through the new connection. A container other than the one in before shows that this
        // data has come.
        stage.Server.Do(() =>
        {
            stage.Server.Sockets.Cut();
            Group.Of(me.Id)!.Score = 500;
        });
        stage.UntilHeard(() => Rush.GetEventContainer() != before, "a new connection");
        // Read from the list that was opened before the cut, so the open board itself must have
        // taken over the new container.
        Assert.Equal(500, Scenes.First<RankingList>()!.Mine!.score);
        var gems = GameStage.Data.currency.Gems;
        PassHour();
        stage.UntilHeard(() => GameStage.Data.currency.Gems > gems, "paid");
        Assert.Equal(gems + 20, GameStage.Data.currency.Gems);
    }

    [Fact]
    public void A_full_group_takes_nobody_in_and_a_prize_waits_however_many_hours_begin()
    {
        stage.Server.Do(() =>
        {
            var groups = stage.Server.State<ShellBook>().Groups;
            // Three obstacles: a finished group that owes the player a prize, 300 finished groups
            // added after it, and a group of the current race whose ten seats are taken. A seat in
            // that last one would make eleven, and the prize must still be found behind the 300.
            groups.Add(new() { Id = "prize", IsOver = true, Seats = [new() { Player = me.Id, Score = 1 }] });
            groups.AddRange(Enumerable.Range(1, 300).Select(_ => new ShellGroup { IsOver = true }));
            groups.Add(new() { Race = Rush.GetEventContainer()!.GetEventData()!.id, Seats = [.. Enumerable.Range(1, 10).Select(_ => new ShellGroup.Seat())] });
        });
        Join();
        Assert.Equal(10, Group.Seats.Count);
        Assert.Equal(["prize"], stage.Post<APIGetRewardEventsResult>(new APIGetRewardEvents()).listEventID);
    }

    [Fact]
    public void The_group_can_be_asked_for_without_the_socket()
    {
        Join();
        // The key is checked on its own because the server reads the request by that name; the
        // answer must then name the same group that the socket gave.
        var request = new APIUserGetJoin(Group.Race);
        Assert.Equal("event_id", request.data[0].Key);
        Assert.Equal(Group.Id, stage.Post<APIUserGetJoinResult>(request).matchData!.group_id);
    }

    [Fact]
    public void Leaving_the_news_of_a_group_names_it()
    {
        // No group is joined here: the values are arbitrary, and only what the message carries is
        // checked.
        SocketService.Instance.EmitLeaveTopic(4, "g7");
        stage.UntilHeard(() => stage.Server.Heard("event_1hour_leave_topic").Count > 0);
        var heard = stage.Server.Heard("event_1hour_leave_topic")[0];
        Assert.Equal((4, "g7"), (heard.Int("event_id"), heard.Text("group_id")));
    }

    /// <summary>
    /// The text is put into the JSON as it stands, so the second case reads {"status":"0"} with a
    /// quoted zero. Number and text must both count as success, and "1" must not.
    /// </summary>
    [Theory]
    [InlineData("0", true), InlineData("\"0\"", true), InlineData("\"1\"", false)]
    public void The_status_of_news_may_be_a_text(string status, bool isSuccess) =>
        Assert.Equal(isSuccess, Json.Read<GameSocketResultData<MatchData>>($$"""{"status":{{status}}}""")!.IsSuccess());

    [Fact]
    public void Who_was_away_at_the_end_sees_his_place_and_is_paid_once()
    {
        Join();
        Rush.TrackGoldenStar();
        stage.UntilHeard(() => Match.Mine!.score == 1, "the point");
        // The connection is cut before the group is marked as over, so the client cannot hear of
        // the end through it and has to learn it from the list of owed prizes. A score of 50
        // secures the first place.
        stage.Server.Do(() =>
        {
            Group.Of(me.Id)!.Score = 50;
            stage.Server.Sockets.Cut();
            Group.IsOver = true;
        });
        stage.UntilHeard(() => Rush.listEventID.Count == 1, "what the server owes");
        var gems = GameStage.Data.currency.Gems;
        Scenes.Load(SceneName.SCENE_MAP);
        Find<UILeaderBoard>();
        stage.Until(UIUtils.AnyGiftBoxActive, 10);
        stage.Advance(5);
        GameRewardController.Instance!.OnClaimDone();
        stage.Advance(3);
        Assert.Equal(gems + 20, GameStage.Data.currency.Gems);
        // Asks the server once more after the payment. With nothing owed, the popup action must
        // call its callback at once, as there is no Advance between the call and the assertion.
        Rush.EmitUserGetJoinIfNeed();
        stage.Advance(2);
        var isDone = false;
        Rush.CanAutoPopupRewardEvent(() => isDone = true)();
        Assert.True(isDone);
    }
}
