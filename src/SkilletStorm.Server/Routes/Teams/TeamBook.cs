/*
 * Holds the teams by number and finds the one a player is in. In hands out the book from the
 * server's state and, on the first call, fills it with thirty teams of made-up players from Crowd.
 * Add numbers a new team; Leave takes a member out and then removes the empty team or names a new
 * leader. Go through In, for a book taken straight from the state may still be empty.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>All teams. Most of them are made up, with room for people.</summary>
public sealed class TeamBook
{
    const int MadeUp = 30, Emblems = 12;

    static readonly string[] names =
    [
        "Harbour Forks", "Night Shift", "Butter Side Up", "The Whisk Takers", "Salt and Storm", "Seven Spoons", "Hot Pans", "Island Bakers",
        "Golden Crust", "Pepper Pirates", "Slow Simmer", "The Big Boil", "Lemon Zest", "Captain's Table", "Sunday Roast", "Rolling Pins",
        "Bread and Breeze", "Two Left Mitts", "Extra Cheese", "Low Tide Diner", "The Dishwashers", "Sugar Rush", "Onion Tears", "Grill Seekers",
        "Five More Minutes", "Soup Troopers", "Lighthouse Kitchen", "Cinnamon Crew", "Don't Burn It", "Early Birds",
    ];
    static readonly string[] mottos = ["Talk/TEAM_HEARTS", "Talk/TEAM_RELAXED", "Talk/TEAM_STARS", "Talk/TEAM_EVENING", "Talk/TEAM_HELP", ""];

    public Dictionary<int, Team> Teams { get; set; } = [];
    public int LastId { get; set; }

    public Team? Find(int id) => Teams.GetValueOrDefault(id);

    public Team? Of(int player) => Teams.Values.FirstOrDefault(team => team.Find(player) != null);

    public Team Add(Team team)
    {
        team.Id = ++LastId;
        return Teams[team.Id] = team;
    }

    /// <summary>
    /// Takes a player out. A team goes with its last member. A leader is followed by a person, for made-up players decide nothing; then the rank counts,
    /// and how long somebody was there.
    /// </summary>
    public void Leave(Team team, int player)
    {
        // Read before the removal, for afterwards the role cannot be looked up.
        var wasLeader = team.Find(player)?.Role == Member.Leader;
        team.Members.RemoveAll(member => member.Id == player);
        // True ranks above false, so a plain person (true, Plain) goes before a made-up moderator
        // (false, Moderator). On a tie MaxBy takes the first in the list.
        if (team.Members.Count == 0) Teams.Remove(team.Id);
        else if (wasLeader) team.Members.MaxBy(member => (Crowd.Find(member.Id) == null, member.Role))!.Role = Member.Leader;
    }

    public static TeamBook In(GameServer server)
    {
        var book = server.State<TeamBook>();
        // Leave does not lower LastId, so a book that was filled once is not filled again, however
        // many teams have gone.
        if (book.LastId > 0) return book;
        var players = new Queue<Account>(Crowd.For("teams", Crowd.Size * 4 / 5));
        for (var i = 0; i < MadeUp; i++)
        {
            var team = book.Add(new()
            {
                Name = names[i], Motto = mottos[i % mottos.Length], AvatarId = 1 + i % Emblems, Kind = i % 4 == 3 ? Team.Closed : Team.Open,
                RequiredStars = i % 3 == 0 ? 0 : i % 5 * 20,
            });
            // A roll of 0.5 gives 6 + 9 = 15 members. Once the queue is empty, the teams after
            // that get nobody.
            for (var left = 6 + (int)(Crowd.Dice("size", i) * 19); left > 0 && players.Count > 0; left--)
            {
                var id = players.Dequeue().Id;
                team.Members.Add(new()
                {
                    Id = id, Role = team.Members.Count switch { 0 => Member.Leader, 1 => Member.Moderator, _ => Member.Plain },
                    Hearts = (int)(Crowd.Dice("hearts", id) * 60), Coins = (int)(Crowd.Dice("coins", id) * 30),
                });
            }
        }
        return book;
    }
}
