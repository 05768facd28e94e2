namespace SkilletStorm;

// The two questions over the calendar. Nothing asks them while missed days cost nothing.
public sealed partial class DailyBonusController
{
    public DailyBonusMissOut dailyBonusMissOut = null!;
    public DailyBonusSaveLastDay dailyBonusSaveLastDay = null!;

    public void SaveProgress()
    {
        DailyBonusManager.SaveProgress();
        CheckShowTut();
    }

    public void SaveProgressD7()
    {
        DailyBonusManager.SaveProgressD7();
        CheckShowTut();
    }

    /// <summary>The first day is today's again, also for what a claim pays.</summary>
    public void ResetProgress()
    {
        DailyBonusManager.ResetIndex();
        dayReward = 1;
        ShowDays();
        CheckShowTut();
    }
}
