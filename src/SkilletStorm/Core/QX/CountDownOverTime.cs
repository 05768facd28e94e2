using System.Collections;
using System.Globalization;
using QX.Utilities;

namespace QX.Tools;

/// <summary>Runs down again and again, and keeps its end in the settings.</summary>
public class CountDownOverTime : Component
{
    public string key = "";
    public float timeInit;
    public TimeType type;
    public Label? txtShow;
    public readonly Signal eventDoneCountDown = new();
    /// <summary>How many whole rounds were missed since the last session.</summary>
    public readonly Signal<int> eventDoneCountDownTimeOut = new();
    public bool isDone, isRun;
    public double countDownTime;
    /// <summary>What is left of the period that runs since an end that passed.</summary>
    public double remainingTime;

    double Period => timeInit * CountDown.SecondsOf(type);

    /// <summary>Without a key nothing happens; other values that are missing keep the component's own.</summary>
    public virtual void Init(string? key = null, float timeInit = 0, TimeType type = TimeType.None)
    {
        if (!string.IsNullOrEmpty(key)) this.key = key;
        if (timeInit > 0) this.timeInit = timeInit;
        if (type != TimeType.None) this.type = type;
        if (string.IsNullOrEmpty(key)) return;

        if (!DateTime.TryParse(Settings.GetText(key), CultureInfo.InvariantCulture, out var end)) RunFor(Period);
        else
        {
            var elapsed = (Clock.Local - end).TotalSeconds;
            if (elapsed > 0)
            {
                eventDoneCountDownTimeOut.Raise((int)(elapsed / Period));
                remainingTime = elapsed % Period;
            }
            else countDownTime = Math.Truncate(-elapsed);
        }
        (isDone, isRun) = (false, true);
    }

    void RunFor(double seconds)
    {
        countDownTime = seconds;
        Settings.Set(key, Clock.Local.AddSeconds(seconds).ToString(CultureInfo.InvariantCulture));
    }

    public virtual void RunRemainingTime() => RunFor(remainingTime);
    public virtual void ResetTime(float delay) => Run(Reset(delay));

    IEnumerator Reset(float delay)
    {
        yield return Wait.Seconds(delay);
        RunFor(Period);
        txtShow?.Node.Active = true;
        (isDone, isRun) = (false, true);
    }

    protected override void OnFrame()
    {
        if (!isRun) return;
        if (countDownTime <= 0)
        {
            isRun = false;
            if (isDone) return;
            isDone = true;
            eventDoneCountDown.Raise();
            return;
        }
        var before = Math.Truncate(countDownTime);
        countDownTime -= Clock.Delta;
        if (txtShow != null && before != Math.Truncate(countDownTime)) txtShow.Text = CountDownTimes.Format(countDownTime, "\\ mm\\\"");
    }

    /// <summary>One part of the time that is left; -1 for a unit that it is not split into.</summary>
    public int GetTime(TimeType type)
    {
        var left = TimeSpan.FromSeconds(countDownTime);
        return type switch
        {
            TimeType.Day => left.Days,
            TimeType.Hours => left.Hours,
            TimeType.Minutes => left.Minutes,
            TimeType.Seconds => left.Seconds,
            _ => -1,
        };
    }
}
