/*
 * Plays one game folder against two servers in turn and checks which letters wait for the player
 * each time and that the coins grow by an exact sum. Play is one visit: it logs in, joins a team,
 * causes help and a gift, lets two days pass and claims what has come. The test calls it twice,
 * the second time with records copied in the middle of the first visit, or with none.
 */
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net;

/// <summary>The game knows by number what it was paid, and may meet a server that knows nothing of it.</summary>
public sealed class ServerChangeTests : IDisposable
{
    readonly string game = Directory.CreateTempSubdirectory("skillet-game-").FullName, records = Directory.CreateTempSubdirectory("skillet-records-").FullName,
        older = Directory.CreateTempSubdirectory("skillet-older-").FullName;

    public void Dispose()
    {
        foreach (var folder in new[] { game, records, older }) Directory.Delete(folder, true);
    }

    static int Coins => DataManager.GetDataModel().currency.Coins;

    /// <summary>Somebody helps, a member opens a restaurant, and the days bring a letter.</summary>
    void Play(GameServer server, int day, Action? whenHelped, params string[] letters)
    {
        using var stage = new ServerStage(server: server, data: game, now: new DateTime(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc).AddDays(day));
        var me = stage.LogIn("Ada");
        // A server whose records already hold the player's team goes on with it, and any other
        // takes its first team.
        var team = TeamBook.In(server).Of(me.Id) ?? TeamBook.In(server).Teams.Values.First();
        var gift = new SkilletStorm.Server.Routes.Line { Kind = SkilletStorm.Server.Routes.Line.Restaurant, From = team.Members[0].Id, About = 2 };
        server.Do(() =>
        {
            if (team.Find(me.Id) == null) server.Join(team, me);
            TeamChat.Take(server, team, new() { Kind = SkilletStorm.Server.Routes.Line.Coin, From = me.Id }, team.Members[0].Id);
        });
        // The copy is taken here, so it holds the join and the help but not the gift that is said
        // next.
        whenHelped?.Invoke();
        server.Do(() => server.Say(team, gift));
        stage.Now = stage.Now.AddDays(2);

        List<EmailData>? found = null;
        EmailManager.GetEmailList(mails => found = mails.Or([]));
        stage.Until(() => found != null, 5, "the letters");
        var waiting = found!.FindAll(EmailManager.CanClaim);
        // The letters are sorted before they are compared, so callers must pass the expected ones
        // in ordinal-like alphabetical order.
        Assert.Equal(letters, waiting.Select(letter => letter.content).Order());
        // One answer is awaited for each letter and one for the restaurant: three letters make 4.
        var (coins, left) = (Coins, waiting.Count + 1);
        foreach (var letter in waiting) EmailManager.ClaimGift(letter, _ => left--);
        new NewRestaurantClaim { teamId = team.Id, requestId = gift.Id }.Send(_ => left--);
        stage.Until(() => left == 0, 5, "the gifts");
        // Both visits must bring the same sum, although the first claims three letters and the
        // second two.
        Assert.Equal(coins + 200 + GameConfigManager.Instance.tableSocial.restaurantUnlockRewards, Coins);
    }

    void KeepCopy()
    {
        foreach (var file in Directory.GetFiles(records)) File.Copy(file, Path.Combine(older, Path.GetFileName(file)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_comes_after_it_is_paid(bool hasOlderRecords)
    {
        // The first server must be closed before the second visit opens the same game folder.
        using (var first = new GameServer(records))
            Play(first, 0, KeepCopy, "Letters/NEIGHBOUR", "Letters/TEAM_HELP", "Letters/WELCOME");
        using var second = new GameServer(hasOlderRecords ? older : null);
        Play(second, 3, null, hasOlderRecords ? ["Letters/STORM", "Letters/TEAM_HELP"] : ["Letters/NEIGHBOUR", "Letters/TEAM_HELP"]);
    }
}
