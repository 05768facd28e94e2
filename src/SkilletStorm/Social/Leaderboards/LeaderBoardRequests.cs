/*
 * Holds what is sent and read for the pages of best players and for reporting the player's stars.
 * Each request adds its fields in its constructor and gives its path through protocol. ResultOf
 * ties the three page paths to one result class, whose ReadData fills dataleader for
 * LeaderBoardManager to hand on.
 */
using LeaderBoard;

namespace LeaderBoard
{
    /// <summary>A player among all others, by the stars of all restaurants.</summary>
    public sealed class LeaderBoardData
    {
        /// <summary>
        /// The boards tell rows apart by this.
        /// </summary>
        public int user_id;
        public string fullname = "";
        /// <summary>
        /// For the player's own place, 0 or less is shown as a dash.
        /// </summary>
        public int rank;
        public int avatar_id; // below 0: the picture lies at avatar_url
        public string avatar_url = "";
        /// <summary>
        /// Becomes the score of the row on screen, while the field score below becomes its crowns.
        /// </summary>
        public int total_keys;
        public int score; // crowns
        public string country = "";
        public int team_id; // 0 or less: no team
        public int avatar_team_id;
        public string team_name = "";
    }

    /// <summary>A page. The own row comes also when it is not on the page.</summary>
    public sealed class DataLeaderBoard
    {
        public List<LeaderBoardData> data_leaderboard = [];
        /// <summary>
        /// Null when none could be read; the board then keeps the one from an earlier page.
        /// </summary>
        public LeaderBoardData? leaderboad_rank_me;
    }

    public sealed class APIGetLeaderBoard : SkilletStorm.APIBase
    {
        public APIGetLeaderBoard(int page)
        {
            AddField("user_id", SkilletStorm.DataLoginUtils.SyncUserId);
            // Counts from 1, so the board adds one to the number of pages it already has.
            AddField("page", page);
            AddField("score", "0");
        }

        public override string protocol => SkilletStorm.APIPath.USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_GLOBAL;
    }

    public sealed class APIGetLeaderBoardCountry : SkilletStorm.APIBase
    {
        public APIGetLeaderBoardCountry(int page)
        {
            AddField("user_id", SkilletStorm.DataLoginUtils.SyncUserId);
            AddField("page", page);
            AddField("country", SkilletStorm.DataLoginUtils.PlayerCountry);
        }

        public override string protocol => SkilletStorm.APIPath.USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_COUNTRY;
    }

    public sealed class APIPushScore : SkilletStorm.APIBase
    {
        /// <summary>
        /// PushTotalKeys sends this only when the player is logged in to the server; otherwise it
        /// reports a failure at once.
        /// </summary>
        public APIPushScore(int total_keys)
        {
            AddField("user_id", SkilletStorm.DataLoginUtils.SyncUserId);
            AddField("total_keys", total_keys);
            AddField("country", SkilletStorm.DataLoginUtils.PlayerCountry);
        }

        public override string protocol => SkilletStorm.APIPath.USER_TOP_TOTAL_KEYS_USER_UPDATE_TOTAL_KEYS;
    }
}

namespace SkilletStorm
{
    public sealed class APIGetLeaderBoardFriend : APIBase
    {
        public APIGetLeaderBoardFriend(int page)
        {
            AddField("page", page);
            AddUserInfoParams();
        }

        public override string protocol => APIPath.USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_FRIEND;
    }

    [ResultOf(APIPath.USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_GLOBAL, APIPath.USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_COUNTRY,
        APIPath.USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_FRIEND)]
    public sealed class APIGetLeaderBoardResult : APIResultBase
    {
        /// <summary>
        /// Stays null when the response has no data. LeaderBoardManager puts an empty page in its
        /// place, so whoever asked gets no rows rather than null.
        /// </summary>
        public DataLeaderBoard? dataleader;

        protected override void ReadData()
        {
            // One by one: what cannot be read takes nothing else along.
            if (dataResponse != null) dataleader = new()
            {
                data_leaderboard = ValueOf<List<LeaderBoardData>>("data_leaderboard") ?? [], leaderboad_rank_me = ValueOf<LeaderBoardData>("leaderboad_rank_me"),
            };
        }
    }
}
