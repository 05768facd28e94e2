namespace SkilletStorm;

public enum MemberRole
{
    Member = 0,
    Moderator = 1,
    Leader = 2,
}

public enum TEAM_TYPE
{
    OPEN = 0,
    CLOSED = 1,
}

/// <summary>The player's standing toward a team.</summary>
public enum JOIN_TEAM_STATUS
{
    NONE = -1,
    JOINED = 0,
    WAITTING_FOR_ACCEPTION = 1,
}

public sealed class TeamData
{
    public int id;
    public string name = "";
    public int avatar_id;
    public string avatar_url = "";
    public int type;
    public string description = "";
    public int member;
    public int request;
    public int score;
    public int owner_id;
    public string owner_name = "";
    public int owner_avatar_id;
    public string owner_avatar_url = "";
    public int total_help_boost;
    public int total_help_heart;
    public int total_help_coin;
    public int join_status = (int)JOIN_TEAM_STATUS.NONE;
    public int require_star;
    public MemberRole member_role;
    public string msg = "";
    public int league_id;
    public int random_avatar;
}

/// <summary>Another player.</summary>
public sealed class MemberData
{
    public int id;
    public string name = "";
    public int star;
    public int avatar_id;
    public string avatar_url = "";
    public int leader;
    public int boost_point;
    public int heart_point;
    public int coin_point;
    public int score;
    public int team_id;
    public MemberRole member_role;
    public string username = "";
    public int rank;
    public int event_score;
}

/// <summary>A line of the team chat, or a request for help.</summary>
public sealed class MessageData
{
    public string msg = "";
    public int user_id;
    public string fullname = "";
    public int avatar_id;
    public string avatar_url = "";
    public int request_id;
    public int object_type;
    public int request_type;
    public int request_number;
    public int accepted_number;
    public string time_request = "";
    public string time_expired = "";
    public string accepted_users = "";
    public int msg_error;
    public int sticker_id;
    public int sticker_cate;
    public string dataExt = "";
}
