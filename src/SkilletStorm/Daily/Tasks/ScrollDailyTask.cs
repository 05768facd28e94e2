using System.Globalization;

namespace SkilletStorm;

/// <summary>The goals of the day, and the bar that full days in a row fill.</summary>
public sealed class ScrollDailyTask : Component
{
    const float BarFills = 0.5f, BoxWaits = 1.2f;

    [FromTemplate] DailyTaskItem dailyTaskItem = null!;
    [FromTemplate] Image imgProcess = null!;
    [FromTemplate] Label txtDays = null!, txtTimer = null!;
    [FromTemplate] Node imgBox = null!;

    readonly List<DailyTaskItem> items = [];
    DateTime day;

    protected override void OnEnabled()
    {
        SetUIProcess(0);
        this.InvokeRepeatingSafe(UpdateTimer, 0, 1);
        if (DailyTaskManager.HasBox()) Tween.Delay(BoxWaits, CreateBoxReward).For(this).InRealTime();
    }

    /// <summary>At midnight the goals change before the player's eyes.</summary>
    void UpdateTimer()
    {
        txtTimer.ShowTime((int)(DateTimeUtils.GetTomorrowTimeStamp() - Clock.Local).TotalSeconds + 1, sentence: "DailyTask/NEXT");
        if (day != Clock.Local.Date) ReloadAllItem();
    }

    void ReloadAllItem()
    {
        day = Clock.Local.Date;
        items.ForEach(item => item.Node.Active = false);
        var today = DailyTaskSupport.CheckResetNewDay();
        for (var index = 0; index < today.Count; index++)
        {
            if (index == items.Count) items.Add(dailyTaskItem.Node.Copy(dailyTaskItem.Node.Parent).Get<DailyTaskItem>()!);
            items[index].InitData(today[index], this);
        }
    }

    void SetUIProcess(float seconds)
    {
        var days = DailyTaskManager.GetDays();
        txtDays.Text = string.Create(CultureInfo.InvariantCulture, $"{days}/{DailyTaskManager.DaysForBox}");
        Tween.Value(seconds, imgProcess.FillAmount, (float)days / DailyTaskManager.DaysForBox, fill => imgProcess.FillAmount = fill).For(this).InRealTime();
    }

    /// <summary>A goal was claimed. It may have been the last of the day.</summary>
    public void OnClaim()
    {
        SetUIProcess(BarFills);
        if (DailyTaskManager.HasBox()) Tween.Delay(BoxWaits, CreateBoxReward).For(this).InRealTime();
    }

    /// <summary>Paid as it opens, so that neither the box nor what is in it can be lost without the other.</summary>
    void CreateBoxReward()
    {
        if (!DailyTaskManager.HasBox() || UIUtils.AnyGiftBoxActive()) return;
        DailyTaskManager.ClaimBox();
        SetUIProcess(BarFills);
        UIUtils.CreateGiftBox(new(GameConfigManager.Instance.tableDailyTask.RewardBox!.config, "DAILY_TASK") { IsPaid = true, From = RewardBox.At(imgBox) });
    }
}
