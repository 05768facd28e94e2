namespace SkilletStorm;

public enum TabAchievementOpen
{
    TabDaily = 0,
    TabAchievement = 1,
}

public static class AchievementSupport
{
    /// <summary>The tab with which the next opening of the achievements begins. Without one it is the tab that has something to claim.</summary>
    public static TabAchievementOpen? TabOpen { get; set; }

    static AchievementSupport() => StageHost.Stopped += () => TabOpen = null;
}
