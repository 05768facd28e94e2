using EventCT;

namespace SkilletStorm;

/// <summary>What a member, or a team, has done for a quest, and what it brings.</summary>
public sealed class GuildQuestRankingData
{
    public int user_id;
    public int team_id;
    public int score;
    public int rank;
    public int league_id; // a GuildQuestLeague
    public string reward = ""; // a list of rewards, as JSON
    public int has_all_boost;
    public int playable = 1; // 0: the member came too late to take part
    public int total_help_coin;
    public int total_help_boost;
    public int total_help_heart;

    List<GameRewardItem>? rewards;

    public int help_score => total_help_coin + total_help_boost + total_help_heart;

    public List<GameRewardItem> GetRewards() => rewards ??= GameRewards.Read(reward);

    public bool HasRewards() => GetRewards().Count > 0 || has_all_boost == 1;
}
