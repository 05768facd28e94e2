namespace SkilletStorm;

/// <summary>Every quest brings a point. For some numbers of points there is a gift, until a new bar begins after some days.</summary>
public static class DailyQuestSegment
{
    const string KeyTime = "segment_time", KeyPoint = "segment_point", KeyTaken = "segment_", KeyHasNewLength = "npt";

    /// <summary>A new bar has begun.</summary>
    public static event Action? onResetSegmentEvent;

    static DailyQuestSegment() => StageHost.Stopped += () => onResetSegmentEvent = null;

    static DataDailyQuest Data => DataManager.GetDataModel().dataDailyQuest;
    static TableDailyQuest Table => GameConfigManager.Instance.tableDailyQuest;

    /// <summary>The gifts of the bar, without its beginning.</summary>
    public static List<DailyQuestDifficulty> Gifts => Table.diff_config.FindAll(row => row.segment > 0);

    public static int GetMaxPoint() => Gifts is [.., var last] ? last.point : 1;

    public static int GetPoint() => Data.GetInt(KeyPoint);

    public static bool IsSegmentClaimed(int segment) => Data.GetInt(KeyTaken + DataUtils.Key(segment)) == 1;

    public static bool IsClaimAllSegment() => Gifts.TrueForAll(gift => IsSegmentClaimed(gift.segment));

    static DateTime? End => Data.GetTime(KeyTime);

    public static TimeSpan GetTimeSegmentLeft() => End is { } end ? end - Clock.Local : TimeSpan.Zero;

    /// <summary>
    /// Begins a new bar when the time of the old one is over, and pays what that still owed. No bar lasts longer than it may, whatever the clock was.
    /// </summary>
    public static void Init()
    {
        ReCalculateSegmentTime();
        var length = TimeSpan.FromSeconds(Table.progressInterval);
        var isOver = GetTimeSegmentLeft() <= TimeSpan.Zero;
        if (!isOver && GetTimeSegmentLeft() <= length) return;
        Data.SetTime(KeyTime, Clock.Local + length);
        if (!isOver) return;
        while (GetDueGift() is { } gift) Claim(gift, isInBox: false);
        foreach (var gift in Gifts) Data.SetInt(KeyTaken + DataUtils.Key(gift.segment), 0);
        Data.SetInt(KeyPoint, 0);
        onResetSegmentEvent?.Invoke();
    }

    /// <summary>Once: a bar that began under the earlier length keeps its beginning and gets the present one.</summary>
    static void ReCalculateSegmentTime()
    {
        if (Data.GetInt(KeyHasNewLength) == 1) return;
        Data.SetInt(KeyHasNewLength, 1);
        if (End is { } end && end > Clock.Local)
            Data.SetTime(KeyTime, end.AddSeconds(Table.progressInterval - Table.progressIntervalOld));
    }

    public static void AddPoint()
    {
        Init();
        if (!IsClaimAllSegment()) Data.SetInt(KeyPoint, GetPoint() + 1);
    }

    /// <summary>The first gift that the points are enough for.</summary>
    public static DailyQuestDifficulty? GetDueGift() => Gifts.Find(gift => GetPoint() >= gift.point && !IsSegmentClaimed(gift.segment));

    /// <param name="isInBox">The counters wait until the player has taken it.</param>
    public static void Claim(DailyQuestDifficulty gift, bool isInBox = true)
    {
        if (GetDueGift() != gift) return;
        Data.SetInt(KeyTaken + DataUtils.Key(gift.segment), 1);
        GameUtils.SaveListGameRewardItem(gift.reward, null, !isInBox,
            new() { ["change_type"] = "DAILY_QUEST_SEGMENT_CLAIM", ["segment"] = gift.segment }, CURRENCY_CHANGE_TYPE.EARNED);
    }
}
