using System.Collections;
using System.Globalization;
using QX.Utilities;

namespace QX.Tools;

/// <summary>One countdown whose end is kept in the settings.</summary>
[Serializable]
public sealed class CountDown
{
    public string keyName = "";
    public TimeType type;
    /// <summary>Whether time goes on while the game is closed.</summary>
    public bool runOffGame;
    public float initTime;
    public Label? txtCountDownTime;
    public bool isRun, isDone;
    public double countDownTime;
    public readonly Signal DoneCountDown = new();

    internal double Length => initTime * SecondsOf(type);

    /// <summary>Without a unit it counts seconds.</summary>
    internal static double SecondsOf(TimeType type) => type == TimeType.None ? 1 : TimeConvert.Seconds(type);
    internal string FrozenKey => keyName + "On";

    /// <summary>Keeps the end; null when there is none, or none that can be read.</summary>
    internal DateTime? End
    {
        get => DateTime.TryParse(Settings.GetText(keyName), CultureInfo.InvariantCulture, out var end) ? end : null;
        set => Settings.Set(keyName, value!.Value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>What was left when the game was closed, as a negative time.</summary>
    internal TimeSpan? Frozen
    {
        get => TimeSpan.TryParse(Settings.GetText(FrozenKey), CultureInfo.InvariantCulture, out var span) ? span : null;
        set => Settings.Set(FrozenKey, value!.Value.ToString());
    }

    /// <summary>How long ago it ended; negative while time is left.</summary>
    internal TimeSpan Elapsed => (runOffGame ? null : Frozen) ?? Clock.Local - (End ?? Clock.Local);

    internal void ShowText(bool show) => txtCountDownTime?.Node.Active = show;
}

/// <summary>Countdowns that survive the game being closed.</summary>
public class CountDownTimes : Component
{
    public List<CountDown> countDowns = [];

    public virtual void Init(bool runOffGame) => Run(IEInit(runOffGame));

    IEnumerator IEInit(bool runOffGame)
    {
        foreach (var countDown in countDowns)
        {
            if (countDown.End == null) Reset(countDown);
            yield return Wait.Seconds(0.2f);
            countDown.runOffGame = runOffGame;
            var elapsed = countDown.Elapsed;
            countDown.isDone = elapsed > TimeSpan.Zero;
            countDown.isRun = true;
            countDown.ShowText(!countDown.isDone);
            if (countDown.isDone) countDown.DoneCountDown.Raise();
            else countDown.countDownTime = -Math.Truncate(elapsed.TotalSeconds);
        }
    }

    protected override void OnFrame() => CountDowUpdate();

    protected virtual void CountDowUpdate()
    {
        foreach (var countDown in countDowns)
        {
            if (!countDown.isRun) continue;
            var before = countDown.countDownTime;
            if (before > 0) countDown.countDownTime -= Clock.Delta;
            else if (!countDown.isDone)
            {
                countDown.ShowText(false);
                countDown.DoneCountDown.Raise();
                (countDown.isRun, countDown.isDone) = (false, true);
            }
            else continue;

            if (Math.Truncate(before) == Math.Truncate(countDown.countDownTime) && countDown.isRun) continue;    // once a second
            if (countDown.isRun) Show(countDown);
            if (!countDown.runOffGame) countDown.Frozen = TimeSpan.FromSeconds(-countDown.countDownTime);
        }
    }

    static void Show(CountDown countDown) => countDown.txtCountDownTime?.Text = Format(countDown.countDownTime, "");

    /// <summary>"05:07:09" within a day, otherwise "2d 05h" and what else is wanted.</summary>
    internal static string Format(double seconds, string afterHours)
    {
        var left = TimeSpan.FromSeconds(Math.Max(0, Math.Truncate(seconds)));
        if (left.Days < 1) return left.ToString("hh\\:mm\\:ss");
        return $"{left.Days}d {left.Hours:D2}h" + (afterHours == "" ? "" : left.ToString(afterHours));
    }

    static void Reset(CountDown countDown)
    {
        countDown.End = Clock.Local.AddSeconds(countDown.Length);
        countDown.ShowText(true);
        countDown.isDone = false;
        countDown.countDownTime = countDown.Length;
        if (!countDown.runOffGame) countDown.Frozen = TimeSpan.FromSeconds(-countDown.Length);
    }

    public virtual void ResetAllTime(float delay) => Run(ResetAll(delay));

    IEnumerator ResetAll(float delay)
    {
        yield return Wait.Seconds(delay);
        foreach (var countDown in countDowns)
        {
            Reset(countDown);
            countDown.isRun = true;
        }
    }

    CountDown? At(int index) => index >= 0 && index < countDowns.Count ? countDowns[index] : null;

    // An index that is none does nothing, and answers false or 0.

    /// <summary>Begins anew; one that stands goes on standing.</summary>
    public virtual void ResetTime(int index)
    {
        if (At(index) is { } countDown) Reset(countDown);
    }

    public virtual void SetInitTime(int index, float value, TimeType type)
    {
        if (At(index) is not { } countDown) return;
        countDown.initTime = value;
        if (type != TimeType.None) countDown.type = type;
    }

    public virtual void SetKeyName(int index, string key)
    {
        if (At(index) is { } countDown) countDown.keyName = key.Trim();
    }

    public virtual bool GetDoneWithIndex(int index) => At(index) is { } countDown && countDown.Elapsed > TimeSpan.Zero;
    public virtual double GetCurrentTotalSeconds(int index) => At(index) is { } countDown ? Math.Truncate(countDown.countDownTime) : 0;

    /// <summary>Stops it where it stands.</summary>
    public virtual void SetDone(int index)
    {
        if (At(index) is not { } countDown) return;
        countDown.ShowText(true);
        Show(countDown);
        countDown.isRun = countDown.runOffGame = false;
    }

    public void SetTimePauseOrQuitGame(int index, TimeSpan span)
    {
        if (At(index) is { } countDown) countDown.Frozen = span;
    }
}
