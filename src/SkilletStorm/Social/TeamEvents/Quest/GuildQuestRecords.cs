using System.Text.Json.Serialization;
using EventCT;

namespace SkilletStorm
{
    /// <summary>Something that all teams do for a time, as the server tells it.</summary>
    public sealed class GuildQuestServerConfig
    {
        public int id;
        public string time_to = "";
        public string show_to = ""; // its results are shown until then
        public int count_by; // a GuildQuestType
        public int status; // 1: runs, or its results are being worked out. 2: they are there
        public int playable; // 1: the player's team can still add to it

        [JsonIgnore]
        public Social.Guild.GuildQuestType Type => (Social.Guild.GuildQuestType)count_by;

        [JsonIgnore]
        public bool IsFinished => status == 2;
    }

    /// <summary>A reward that the player has, or had, to claim.</summary>
    public sealed class GuildQuestRewardEvent
    {
        public int event_id;
        public int stage_id; // the milestone; 0 is the place in the league
        public string type_reward = "";
        public bool is_claimed;

        [JsonIgnore]
        public bool IsOfMember => type_reward == Social.Guild.GuildQuestReward.TopMember;

        [JsonIgnore]
        public bool IsOfLeague => !IsOfMember && stage_id == 0;
    }

    /// <summary>What the last level brought.</summary>
    public sealed class GuildQuestScore
    {
        public int customersServed, dishServed, starWon, coinEarned, dailyQuestCompleted, tipEarned;
        public int winLevelWithoutTrash, winLevelWithoutBurning, winLevelWithoutCusLeft, drinkServed;

        public int Get(Social.Guild.GuildQuestType type) => type switch
        {
            Social.Guild.GuildQuestType.Customers_Served => customersServed,
            Social.Guild.GuildQuestType.Dish_Served => dishServed,
            Social.Guild.GuildQuestType.Star_Won => starWon,
            Social.Guild.GuildQuestType.Coin_Earned => coinEarned,
            Social.Guild.GuildQuestType.Daily_Quest => dailyQuestCompleted,
            Social.Guild.GuildQuestType.Tips_Earned => tipEarned,
            Social.Guild.GuildQuestType.Win_Level_Without_Trash => winLevelWithoutTrash,
            Social.Guild.GuildQuestType.Win_Level_Without_Burning => winLevelWithoutBurning,
            Social.Guild.GuildQuestType.Win_Level_Without_Cus_Left => winLevelWithoutCusLeft,
            Social.Guild.GuildQuestType.Drink_Served => drinkServed,
            _ => 0,
        };
    }
}

namespace Social.Guild
{
    /// <summary>What a quest counts.</summary>
    public enum GuildQuestType
    {
        None = 0,
        Customers_Served = 1,
        Dish_Served = 2,
        Star_Won = 3,
        Coin_Earned = 4,
        Daily_Quest = 5,
        Tips_Earned = 6,
        Win_Level_Without_Trash = 7,
        Win_Level_Without_Burning = 8,
        Win_Level_Without_Cus_Left = 9,
        Drink_Served = 10,
    }

    public enum GuildQuestLeague { Wooden, Bronze, Silver, Gold, Emerald, Ruby, Royal }

    public enum GuildQuestRankChange { Down = -1, Remain = 0, Up = 1 }

    /// <summary>A rule for rewards: for places in a league, for the best members of a team, or for what a team reaches together.</summary>
    public sealed class GuildQuestReward
    {
        public const string Team = "TEAM", TopMember = "TOP_MEMBER";
        const int LeagueOfMembers = 9999;

        public int id; // of a milestone
        public int goal; // the score that a milestone needs; 0 in a league
        public string type_reward = "";
        public int league_id;
        public int rank_from, rank_to; // both included
        public int up_rank; // 1: these places go up a league. -1: they go down
        public string reward_gift = "";
        public int has_all_boost;
        public int gift_id; // a BoxTypeEvent

        List<GameRewardItem>? rewards;

        [JsonIgnore]
        public List<GameRewardItem> reward => rewards ??= GameRewards.Read(reward_gift);

        [JsonIgnore]
        public bool IsOfMember => type_reward == TopMember || league_id == LeagueOfMembers;

        [JsonIgnore]
        public bool IsMilestone => !IsOfMember && goal > 0;

        [JsonIgnore]
        public Sprite? Picture => Content.Get<Sprite>($"{AssetBundleDefine.FILE_BUNDLE_KR_EVENT}/{GiftBoxEventReward.GetBoxName((BoxTypeEvent)gift_id)}");

        public bool Holds(int rank) => rank >= rank_from && rank <= rank_to;

        /// <summary>It decides about this place of this league.</summary>
        public bool Holds(int league, int rank) => !IsOfMember && !IsMilestone && league_id == league && Holds(rank);
    }

    /// <summary>Points for a quest on their way to the server.</summary>
    public sealed class GuildQuestSendScoreModel : IScore
    {
        public int event_id;
        public int score;
        public int team_id;

        int IScore.Points { get => score; set => score = value; }

        object IScore.CountsFor() => (event_id, team_id);
    }
}
