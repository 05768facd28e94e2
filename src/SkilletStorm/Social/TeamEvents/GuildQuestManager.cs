namespace Social.Guild;

/// <summary>The quests of teams. None runs.</summary>
public static partial class GuildQuestManager
{
    /// <summary>Asks for the team's place, then goes on.</summary>
    public static void ForceGetTeamQuestMeLeaderBoard(Action? callback) => callback?.Invoke();

    /// <summary>Gives the members of the player's team what they have done for its quest, as their rankingData.</summary>
    public static void RankMembers(List<SkilletStorm.MemberData> members, Action onRanked) => onRanked();
}
