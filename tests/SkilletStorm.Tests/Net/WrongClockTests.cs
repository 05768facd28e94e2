/*
 * Runs client and server on a simulated clock that is wrong. The first test starts requests,
 * searches, an upgrade and timers a year ahead, sets the clock back and expects that they end, run
 * normally or can be started again. The second starts in years that are far off and claims letters
 * until none is left.
 */
using SkilletStorm.Server.Routes;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Net;

/// <summary>The computer of somebody who plays at home, server and all, thought for a day that it was next year.</summary>
public sealed class WrongClockTests
{
    static readonly DateTime today = new(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void What_began_on_a_clock_that_ran_ahead_does_not_wait_for_that_day()
    {
        using var stage = new ServerStage(now: today.AddYears(1));
        var me = stage.LogIn("Ada");
        new Node("Socket").Add<GameSocketManager>();
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        stage.Post<APIResultBase>(new APICreateTeam(new("Night Owls", TEAM_TYPE.OPEN, "", 3, 0)));
        var (team, hours, duels) = (TeamBook.In(stage.Server).Of(me.Id)!, stage.Server.State<ShellBook>(), DuelBook.In(stage.Server));
        void Say(string what) => GameSocketManager.Instance.EmitIfConnectOrQueue(what, Json.Write(new { team_id = team.Id }));
        int Asked() => team.Lines.Count(line => line.From == me.Id && line.Kind == SkilletStorm.Server.Routes.Line.Heart);
        Say("team_send_request_heart");
        Say("user_search_event_1hour");
        Say("user_search_event_1vs1");
        stage.UntilHeard(() => duels.Searching.Count + duels.Duels.Count > 0);
        stage.Advance(30);
        Assert.Equal((1, 1, 1), (Asked(), hours.Groups.Count(hour => hour.Start != null), duels.Duels.Count));

        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        var bought = GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(1)!.datas.First(row => row is { waittingTime: > 0, hide: not 1 });
        UpgradeTill.Record(1, bought, null);
        var common = DataManager.GetDataModel().common;
        common.SetTime("rest", Clock.Local.AddHours(1));
        common.SetTime("start", Clock.Local);

        // Everything started above now lies 365 days in the future.
        stage.Now = today;
        var words = team.LastLine;
        stage.Advance(300);
        Assert.True(hours.Groups[0].IsOver);
        Assert.True(duels.Duels[0].IsOver);
        // The number of the last line has to grow even though the clock went back.
        Assert.True(team.LastLine > words);
        Say("team_send_request_heart");
        stage.UntilHeard(() => Asked() == 2, "a new request");
        // Both stored times are now about a year away, far more than the 3600 seconds given as the
        // wait, so neither may hold the player up.
        Assert.Equal((false, 0), (common.IsWaiting("rest", 3600), common.SecondsLeft("start", 3600)));
        UpgradeManager.FollowClock();
        // The upgrade still runs, but for no longer than its own full waiting time.
        Assert.InRange(UpgradeManager.GetMinTimeLeft(1), 1, bought.waittingTime);

        List<EmailData>? letters = null;
        EmailManager.GetEmailList(_ => { });
        stage.Advance(1);
        stage.Now = today.AddDays(2);
        // The answer to this second request alone fills letters, so the wait cannot end on the
        // earlier one.
        EmailManager.GetEmailList(mails => letters = mails.Or([]));
        stage.Until(() => letters != null);
        Assert.Contains(letters!, letter => letter.content == "Letters/NEIGHBOUR");
    }

    /// <summary>Without a battery a computer forgets the year. Also then letters have numbers of their own, and keep them.</summary>
    [Theory]
    [InlineData(1970)]
    [InlineData(2024)]
    [InlineData(2099)]
    public void Each_letter_is_paid_on_a_clock_that_is_years_off(int year)
    {
        using var stage = new ServerStage(now: new DateTime(year, 1, 5, 12, 0, 0, DateTimeKind.Utc));
        var me = stage.LogIn("Ada");
        // Both letters have the same content and the same time, so they can be told apart only by
        // numbers of their own.
        for (var letter = 0; letter < 2; letter++)
            stage.Server.Do(() => me.State<Mailbag>().Send(new(0, "A", "B", """[{"type":1,"quantity":2}]""", 1), stage.Server.Now));
        // left starts at -1 so that the wait below cannot end before the list has come. It then
        // holds the number of gifts and drops by one with each claim.
        var (gems, left) = (DataManager.GetDataModel().currency.Gems, -1);
        EmailManager.GetEmailList(found =>
        {
            var gifts = found.Or([]).FindAll(EmailManager.CanClaim);
            left = gifts.Count;
            foreach (var gift in gifts) EmailManager.ClaimGift(gift, _ => left--);
        });
        stage.Until(() => left == 0, 5, "the gifts");
        Assert.Equal(gems + 24, DataManager.GetDataModel().currency.Gems);
    }
}
