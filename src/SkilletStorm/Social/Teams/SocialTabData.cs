/*
 * Names the tabs of the social screen by fixed numbers and bundles one with an untyped payload,
 * which its reader must cast.
 */
namespace SkilletStorm;

public enum SOCIAL_TAB
{
    CREATE_TEAM = 0,
    JOIN_TEAM = 1,
    TOP_TEAM = 2,
    MY_TEAM = 3,
    LEADERBOARD = 4,
    CHAT = 5,
    SEARCH = 6,
    GUILD_QUEST = 7,
    DEFAULT = 8,
}

/// <summary>How the social screen opens.</summary>
public sealed class SocialTabData
{
    public object? data;
    public bool guildQuest;
    /// <summary>
    /// Unset, this is CREATE_TEAM, because that is 0; DEFAULT has to be assigned.
    /// </summary>
    public SOCIAL_TAB tab;
}
