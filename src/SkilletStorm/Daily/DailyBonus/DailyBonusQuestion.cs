/*
 * Asks one question with two answers and reports the showing and the answer. Init has to be called
 * first, since it brings the day, its price and what to do for either answer. Starting over is
 * free; keeping the progress costs gems, which are taken here before the caller's action runs. The
 * two classes at the end differ only in the names of their events.
 */
namespace SkilletStorm;

/// <summary>Lies over the calendar and asks: keep it for gems, or start over?</summary>
public abstract class DailyBonusQuestion(string showEvent, string eventPrefix) : Component
{
    [FromTemplate] Button btnStartOver = null!, btnSaveProgress = null!;
    [FromTemplate] Label txtPrice = null!;

    DailyBonusData data = null!;
    Action onStartOver = null!, onKeep = null!;

    protected override void OnCreated()
    {
        btnStartOver.Clicked.Add(OnClickBtnStartOver);
        btnSaveProgress.Clicked.Add(OnClickBtnSaveProgress);
    }

    public void Init(DailyBonusData row, Action startOver, Action keep)
    {
        (data, onStartOver, onKeep) = (row, startOver, keep);
        Node.Active = true;
        txtPrice.Text = row.miss_day_cost.ToShown();
        Track(showEvent);
    }

    void OnClickBtnStartOver()
    {
        AudioManager.Instance.PlaySoundBtn();
        Node.Active = false;
        onStartOver();
        Track(eventPrefix + "START_OVER");
    }

    void OnClickBtnSaveProgress()
    {
        AudioManager.Instance.PlaySoundBtn();
        var purse = DataManager.GetDataModel().currency;
        // Too few gems leave the question open, so the player can answer again after the shop.
        // With a price of 50 and 30 gems, the shop is opened for the missing 20.
        if (purse.Gems < data.miss_day_cost)
        {
            UIUtils.OpenSmallIAP(data.miss_day_cost - purse.Gems);
            return;
        }
        // Paid before onKeep, so the progress is kept only after the gems are taken.
        purse.CostGem(data.miss_day_cost, new() { ["change_type"] = eventPrefix + "SAVE_PROGRESS", ["day"] = data.day }, true);
        Node.Active = false;
        onKeep();
        Track(eventPrefix + "SAVE_PROGRESS");
    }

    /// <summary>
    /// Each event carries the day from the row given to Init, so nothing can be tracked before it.
    /// </summary>
    void Track(string name) => GameAnalyticManager.TrackEvent(name, new() { ["day"] = data.day });
}

/// <summary>For a day that was missed.</summary>
public sealed class DailyBonusMissOut() : DailyBonusQuestion("DAILYBONUS_MISS_A_DAY", "DAILYBONUS_");

/// <summary>For the last day, whose gift is the biggest.</summary>
public sealed class DailyBonusSaveLastDay() : DailyBonusQuestion("DAILYBONUS_D7_SAVE_SHOW", "DAILYBONUS_D7_");
