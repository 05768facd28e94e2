using System.Globalization;

namespace SkilletStorm.Server.Routes;

public sealed class Member
{
    public const int Plain = 0, Moderator = 1, Leader = 2;

    public int Id { get; set; }
    public int Role { get; set; }
    /// <summary>How often this one helped others.</summary>
    public int Hearts { get; set; }
    public int Boosts { get; set; }
    public int Coins { get; set; }
    /// <summary>When this one came.</summary>
    public DateTime Since { get; set; }
}

/// <summary>What stands in the chat: a line, a request or a notice.</summary>
public sealed class Line
{
    public const int Chat = -1, Heart = 0, Boost = 1, AsksToJoin = 5, Joined = 6, Left = 7, Restaurant = 8, Upgraded = 9, NewModerator = 10, Coin = 11;

    public int Id { get; set; }
    public int Kind { get; set; } = Chat;
    public int From { get; set; }
    /// <summary>Of a made-up player it is a term, which the game shows in the player's language.</summary>
    public string Text { get; set; } = "";
    /// <summary>Whom the term names.</summary>
    public string Greeted { get; set; } = "";
    /// <summary>The booster or the restaurant that a request is about.</summary>
    public int About { get; set; }
    public int Sticker { get; set; }
    public int StickerPage { get; set; }
    public List<int> Helpers { get; set; } = [];
    public DateTime At { get; set; }
    public DateTime Until { get; set; }

    public int HelpsWanted => Kind switch { Heart => 5, Coin => 3, Boost => 1, _ => 0 };

    public bool IsOpen(DateTime now) => Helpers.Count < HelpsWanted && now < Until;

    /// <summary>Somebody waits for an answer. A made-up player can ask again.</summary>
    public bool IsAwaited(DateTime now) => Crowd.Find(From) == null && (Kind == AsksToJoin || IsOpen(now));

    public object AsRecord(GameServer server, string? msg = null)
    {
        var from = server.Accounts.Find(From);
        return new
        {
            msg = msg ?? Text, user_id = From, fullname = from?.Name ?? "", avatar_id = from?.AvatarId ?? 0, avatar_url = from?.AvatarUrl ?? "",
            request_id = Id, object_type = About, request_type = Kind, request_number = HelpsWanted, accepted_number = Helpers.Count,
            time_request = Team.Time(At), time_expired = Team.Time(Until),
            accepted_users = Json.Write(Helpers.Select(id => id.ToString(CultureInfo.InvariantCulture)).ToList()),
            sticker_id = Sticker, sticker_cate = StickerPage,
            dataExt = Kind switch
            {
                Restaurant or Upgraded => Json.Write(new { rest_id = About }),
                Chat when Crowd.Find(From) != null => Json.Write(new { name = Greeted }),
                _ => "",
            },
        };
    }
}

public sealed class Team
{
    public const int Largest = 50, Open = 0, Closed = 1;
    const int KeptLines = 60;

    public int Id { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    /// <summary>What a made-up team has in place of a description: a term, which the game shows in the player's language.</summary>
    public string Motto { get; set; } = "";
    public int AvatarId { get; set; }
    public int Kind { get; set; }
    public int RequiredStars { get; set; }
    public string Country { get; set; } = "";
    public List<Member> Members { get; set; } = [];
    public List<Line> Lines { get; set; } = [];
    /// <summary>The number of the latest line.</summary>
    public int LastId { get; set; }
    /// <summary>How many there were.</summary>
    public int LastLine { get; set; }
    /// <summary>Who was invited, and with which words.</summary>
    public Dictionary<int, string> Invited { get; set; } = [];
    /// <summary>Who was declined or removed. Made-up players among them come back only when they are invited.</summary>
    public HashSet<int> Unwanted { get; set; } = [];
    /// <summary>When something next happens by itself.</summary>
    public DateTime NextLife { get; set; }

    public string Room => $"team {Id}";

    public Member? Find(int player) => Members.Find(member => member.Id == player);

    /// <summary>Made-up leaders let the server decide.</summary>
    public bool IsLedByPerson() => Members.Exists(member => member.Role == Member.Leader && Crowd.Find(member.Id) == null);

    public bool IsWaiting(int player) => Lines.Any(line => line.Kind == Line.AsksToJoin && line.From == player);

    /// <summary>A long chat takes the oldest lines away.</summary>
    public Line Add(Line line)
    {
        LastLine++;
        line.Id = LastId = Numbers.After(LastId, line.At);
        Lines.Add(line);
        foreach (var old in Lines.FindAll(other => !other.IsAwaited(line.At)).SkipLast(KeptLines)) Lines.Remove(old);
        return line;
    }

    public int Score(GameServer server) => Members.Sum(member => server.Accounts.Find(member.Id)?.Stars ?? 0);

    /// <summary>As the player sees it.</summary>
    public Dictionary<string, object?> AsRecord(GameServer server, int player, string msg = "")
    {
        var leader = Members.Find(member => member.Role == Member.Leader) is { } found ? server.Accounts.Find(found.Id) : null;
        return new()
        {
            ["id"] = Id, ["name"] = Name, ["avatar_id"] = AvatarId, ["type"] = Kind, ["description"] = Description, ["motto"] = Motto,
            ["member"] = Members.Count, ["request"] = Lines.Count(line => line.Kind == Line.AsksToJoin), ["score"] = Score(server),
            ["require_star"] = RequiredStars, ["msg"] = msg,
            ["owner_id"] = leader?.Id ?? 0, ["owner_name"] = leader?.Name ?? "", ["owner_avatar_id"] = leader?.AvatarId ?? 0,
            ["owner_avatar_url"] = leader?.AvatarUrl ?? "", ["total_help_heart"] = Members.Sum(member => member.Hearts),
            ["total_help_boost"] = Members.Sum(member => member.Boosts), ["total_help_coin"] = Members.Sum(member => member.Coins),
            ["league_id"] = TeamQuest.At(server.Now).LeagueOf(server, this),
            ["join_status"] = Find(player) != null ? 0 : IsWaiting(player) ? 1 : -1, ["member_role"] = Find(player)?.Role ?? 0,
        };
    }

    public List<Dictionary<string, object?>> MemberRecords(GameServer server) =>
    [
        .. from member in Members
           let account = server.Accounts.Find(member.Id)
           where account != null
           orderby account.Stars descending
           select new Dictionary<string, object?>(account.AsMember(account.Stars))
           {
               ["team_id"] = Id, ["member_role"] = member.Role, ["leader"] = member.Role == Member.Leader ? 1 : 0, ["heart_point"] = member.Hearts,
               ["boost_point"] = member.Boosts, ["coin_point"] = member.Coins,
           },
    ];

    public static string Time(DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
}
