namespace SkilletStorm;

/// <summary>Where and how often interstitial ads may show, as remote configuration tells it.</summary>
public sealed class AdsRemoteConfig
{
    public Dictionary<string, LevelConfigure>? list_inter_show_place;
    public Dictionary<int, AdsBreakCount>? ad_break_counts_by_level;
    public LevelConfigure? levelUnlockNoAds;
}

/// <summary>Levels to be started between two interstitials.</summary>
public sealed class AdsBreakCount
{
    public int mapId;
    public int level;
    public int threshold;
}
