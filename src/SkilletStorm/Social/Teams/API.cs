namespace Social;

/// <summary>What the player does with teams on the server.</summary>
public static partial class API
{
    /// <summary>The teams that invite the player; nothing before they were asked for.</summary>
    public static List<TeamData>? currentTeamInviteData => null;

    public static void FetchTeamInviteData()
    {
    }
}
