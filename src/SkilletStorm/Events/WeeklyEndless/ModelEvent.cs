using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>The endless event of a week: long nights in a few restaurants, whose earnings are compared.</summary>
public sealed class ModelEvent
{
    public const int Runs = 1, Ended = 2;

    public int id;
    public string time_to = "";
    public int status; // Ended: the places are final
    public string rest_ids = "[]"; // JSON inside, as are the leaders
    public string? lead_0, lead_1, lead_2;

    /// <summary>The restaurants that this game has a kitchen for, in the order of their slots.</summary>
    [JsonIgnore]
    public List<int> list_res { get; } = [];

    /// <summary>For each of them the player who earned most there.</summary>
    [JsonIgnore]
    public List<ModelBestPlayer?> best_player { get; } = [];

    /// <summary>Reads the texts inside.</summary>
    public void Complete()
    {
        foreach (var (restaurant, lead) in (Json.Read<List<int>>(rest_ids) ?? []).Zip([lead_0, lead_1, lead_2]))
        {
            if (!APIItemMapSupport.IsValidRestID(restaurant) || APIItemMapSupport.IsStillToCome(restaurant)) continue;
            list_res.Add(restaurant);
            best_player.Add(GetBestPlayer(lead));
        }
    }

    /// <summary>A leader who cannot be read is none: the week goes on without him.</summary>
    static ModelBestPlayer? GetBestPlayer(string? lead)
    {
        try
        {
            return string.IsNullOrEmpty(lead) ? null : Json.Read<ModelBestPlayer>(lead);
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"A leader of the week cannot be read: {exception.Message}");
            return null;
        }
    }
}

/// <summary>Who leads in a restaurant.</summary>
[JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
public sealed class ModelBestPlayer
{
    public int score;
    public string? fullname, avatar_url;

    /// <summary>Servers write them as texts, and not each of those is a number.</summary>
    public object? user_id, avatar_id;

    /// <summary>Null when nothing is known but the score.</summary>
    public MemberData? ToMember() => int.TryParse($"{user_id}", out var id) && int.TryParse($"{avatar_id}", out var avatar)
        ? new() { id = id, name = fullname ?? "", avatar_id = avatar, avatar_url = avatar_url ?? "" } : null;
}

/// <summary>The player and his team in one restaurant. A place of 0 is none.</summary>
public sealed class ModelEventScoreMe
{
    public int rank_best, best_score, rank_total, total_score, team_rank, team_score;

    public (int Rank, int Score) On(WeeklyBoard board) => board switch
    {
        WeeklyBoard.Best => (rank_best, best_score),
        WeeklyBoard.Total => (rank_total, total_score),
        _ => (team_rank, team_score),
    };
}

/// <summary>What is compared: the best night, all nights together, or those of a whole team.</summary>
public enum WeeklyBoard { Best, Total, Team }

/// <summary>What some places on a board win.</summary>
public sealed class ModelRewardEvent
{
    const int Endless = 99999;

    public int rank_from, rank_to; // both included
    public int trophy_type; // a row of the trophy table
    public string reward_gift = "";
    public int has_all_boost; // how many of every booster

    public bool Has(int rank) => rank >= rank_from && rank <= rank_to;

    public bool NoRewardGift() => reward_gift is null or "" or "[]";

    public string GetPlaces() => rank_from == rank_to ? DataUtils.Key(rank_from) : $"{rank_from} - {(rank_to == Endless ? "∞" : DataUtils.Key(rank_to))}";
}

/// <summary>A line on a board: a player, or a team.</summary>
public sealed class DataItemEvent
{
    public int rank, score, user_id, team_id;
}
