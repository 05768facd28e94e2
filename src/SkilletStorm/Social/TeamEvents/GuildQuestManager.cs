namespace Social.Guild;

/// <summary>The quests of teams. None runs.</summary>
public static partial class GuildQuestManager
{
    /// <summary>Asks for the team's place, then goes on.</summary>
    public static void ForceGetTeamQuestMeLeaderBoard(Action? callback) => callback?.Invoke();
}
