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
    public string motto = ""; // a made-up team has this term in place of a description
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
    public int random_avatar; // 1: a new team, which gets any emblem

    public bool IsJoined => join_status == (int)JOIN_TEAM_STATUS.JOINED;

    public bool IsModerator() => member_role == MemberRole.Moderator;

    public bool IsJoinedTeamOrRequestJoinTeam() => join_status >= 0;

    /// <summary>How many are in it, and how many can be.</summary>
    public string GetMemberText() => $"{member}/{GameConfigManager.Instance.tableSocial.totalMemberInTeam}";

    public int GetTotalAssistPoints() => total_help_coin + total_help_boost + total_help_heart;

    /// <summary>With which words the team invites.</summary>
    public string GetMsg() => string.IsNullOrEmpty(msg) ? I18nExtension.GetTextI18n("Social/invite_message_default") : msg;

    public TeamData CloneObject() => (TeamData)MemberwiseClone();

    /// <summary>True when screens would show a difference.</summary>
    public static bool Compare(TeamData? one, TeamData? other) => one == null || other == null
        || (one.id, one.join_status, one.member, one.member_role) != (other.id, other.join_status, other.member, other.member_role);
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

    /// <summary>What the member did for the team's quest, where a list shows it.</summary>
    public GuildQuestRankingData? rankingData;

    public int help_point => coin_point + boost_point + heart_point;

    /// <summary>Who did nothing comes last.</summary>
    public int team_quest_rank => rankingData?.rank ?? 9999;

    public bool IsModerator() => member_role == MemberRole.Moderator;

    public bool IsLeader() => member_role == MemberRole.Leader;
}

public enum MESSAGE_TYPE
{
    CHAT = -1, // a line, or a sticker
    HEART = 0,
    BOOST = 1,
    GREEN_MSG = 2,
    YELLOW_MSG = 3,
    RED_MSG = 4,
    REQUEST_JOIN = 5,
    MEMBER_JOIN = 6,
    MEMBER_LEFT = 7,
    NEW_RESTAURANT = 8,
    UPGRADE_FULL = 9,
    MODERATOR_CHANGE = 10,
    COIN = 11,
    EVENT_VXK = 12,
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
    public int object_type; // the booster or the restaurant of a request
    public int request_type; // a MESSAGE_TYPE
    public int request_number;
    public int accepted_number;
    public string time_request = "";
    public string time_expired = "";
    public string accepted_users = ""; // who helped, as JSON
    public int msg_error; // 1: the player wanted to help and could not
    public int sticker_id;
    public int sticker_cate;
    public string dataExt = "";

    public MESSAGE_TYPE Kind => (MESSAGE_TYPE)request_type;

    /// <summary>The ids of the members who helped.</summary>
    public List<string> ParseAcceptedUsers() => string.IsNullOrEmpty(accepted_users) ? [] : Json.Read<List<string>>(accepted_users) ?? [];

    public DateTime GetExpiredTime() => DateTimeUtils.Read(time_expired) ?? DateTime.MinValue;

    public bool IsExpiredMsg() => GetExpiredTime() <= TimeUtils.GetStableServerTime();

    public MessageData Clone() => (MessageData)MemberwiseClone();
}
