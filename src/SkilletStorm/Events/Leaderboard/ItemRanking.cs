namespace EventCT;

/// <summary>A line on the board of an event: a player, a team, or the title of a group.</summary>
public sealed class ItemRanking
{
    public int rank, score, userId;

    /// <summary>On a board of teams.</summary>
    public int teamId;

    /// <summary>How often a team's members have helped each other, where the board tells it.</summary>
    public int helpScore;

    /// <summary>The player and his team, where the board itself tells all that its rows show of them.</summary>
    public MemberData? player;
    public TeamData? team;

    /// <summary>Groups share gifts. The first one is 1.</summary>
    public int groupId;

    /// <summary>The title above the group's players. A term, where the group has a name of its own.</summary>
    public bool isFirst;
    public string? title;

    /// <summary>On a board whose groups stand in frames: the piece behind this line, or no line but the gap between two frames.</summary>
    public SkilletStorm.FramePiece frame;
    public bool is_padding_item;

    /// <summary>For a frame that does not take the colour of its group.</summary>
    public Color? frameColor;

    /// <summary>What a player has won so far, where the board tells it.</summary>
    public int crowns;

    /// <summary>1: this place leads up to the next league, -1: down.</summary>
    public int move;

    /// <summary>What this place pays, and how many of every booster come with it.</summary>
    public List<GameRewardItem>? reward_gift_list;
    public int has_all_boost;

    /// <summary>Its picture.</summary>
    public Sprite? gift;

    /// <summary>In place of a box the row shows the first thing that would be in it.</summary>
    public bool isUnwrapped;

    /// <summary>Where the board itself tells who can be invited.</summary>
    public bool? isWithoutTeam;

    /// <summary>The player, or his team.</summary>
    public bool IsMe => !isFirst && (teamId > 0 ? SocialManager.Instance.IsJoinTeam() && teamId == SocialManager.GetMyTeamData2().id
        : userId == DataLoginUtils.SyncUserId);

    public bool HasReward => has_all_boost > 0 || reward_gift_list is { Count: > 0 };

    public static ItemRanking Gap() => new() { is_padding_item = true, rank = -1, userId = -1 };
}
