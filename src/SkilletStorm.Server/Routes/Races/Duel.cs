using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>A match of two players.</summary>
public sealed class Duel
{
    public string Id { get; set; } = "";
    public int Race { get; set; }
    public List<Side> Sides { get; set; } = [];

    /// <summary>When a made-up player has won his next level.</summary>
    public DateTime Next { get; set; }

    public bool IsOver { get; set; }

    public sealed class Side
    {
        public int Player { get; set; }
        public int Score { get; set; }
        public DateTime Last { get; set; }

        /// <summary>The player has heard how it ended, and wants no more of this match.</summary>
        public bool IsTold { get; set; }
        public bool IsDone { get; set; }
    }

    public Side? Of(int player) => Sides.Find(side => side.Player == player);
    public Side Other(Side side) => Sides.First(other => other != side);
    public bool IsWonBy(Side side) => IsOver && side.Score > Other(side).Score;

    /// <summary>Whoever is made up takes no prize.</summary>
    public bool Owes(Side side) => IsWonBy(side) && !side.IsDone && Crowd.Find(side.Player) == null;
    internal bool IsSettled => IsOver && !Sides.Exists(Owes);

    /// <summary>Who was there first leads.</summary>
    public List<object> Rows()
    {
        var leader = Sides.OrderByDescending(side => side.Score).ThenBy(side => side.Last).First();
        return Sides.ConvertAll<object>(side => new
        {
            user_id = side.Player, score = side.Score, rank = side == leader ? 1 : 2, total_level = side.Score,
            last_time_update = side.Last.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture),
        });
    }
}

/// <summary>All matches, and who looks for one since when.</summary>
public sealed class DuelBook
{
    public int LastId { get; set; }
    public List<Duel> Duels { get; set; } = [];
    public Dictionary<int, DateTime> Searching { get; set; } = [];

    public static DuelBook In(GameServer server) => server.State<DuelBook>();

    /// <summary>The match that a player is in, or whose end he has not dealt with.</summary>
    public Duel? Of(int player) => Duels.FindLast(duel => duel.Of(player) is { IsDone: false });
}

/// <summary>How fast a player's rivals are: they fit those who have won and lost.</summary>
public sealed class DuelForm
{
    public int Seconds { get; set; } = 170;
}
