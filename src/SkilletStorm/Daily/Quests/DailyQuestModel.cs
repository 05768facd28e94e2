namespace SkilletStorm;

/// <summary>The state of a daily quest that the player was given.</summary>
public sealed class DailyQuestModel
{
    public int id;
    public string? time; // end of the quest's day
    public int claim;
    public int score;
    public int task_param;
    public int res_id;
    public int rw_type = -1;
    public int notify;
    public int prev_score;
    public int ck_time;

    public DailyQuestModel()
    {
    }

    public DailyQuestModel(int id, int score, int state, string time)
    {
        this.id = id;
        this.score = score;
        this.time = time;
        claim = state;
        ck_time = 1;
    }

    /// <summary>Without a readable end it lasts for ever.</summary>
    public DateTime? GetEnd() => DateTimeUtils.Read(time);

    /// <summary>
    /// The last second still belongs to the day. An end beyond today comes from a clock that ran ahead, unless the record is older than the rule
    /// that quests end at midnight.
    /// </summary>
    public bool IsExpried() => GetEnd() is { } end && DailyQuestManager.GetTimeEndOfDay() is var lastSecond
        && (end < lastSecond ? end <= Clock.Local : ck_time == 1 && end > lastSecond);
}
