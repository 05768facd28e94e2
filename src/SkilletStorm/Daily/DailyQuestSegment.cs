namespace SkilletStorm;


/// <summary>The days over which quests collect points.</summary>
public static partial class DailyQuestSegment
{
    public static TimeSpan GetTimeSegmentLeft() => TimeSpan.Zero;
}
