namespace QX.Tools;

/// <summary>Tells of each new day once, and shows the time until midnight.</summary>
public class NewDayCountDownTime : Component
{
    public string Key = "";
    public bool isShowTime;
    public Label? txtShowTime;
    public readonly Signal EventNewDay = new();
    int shown = -1;

    public virtual void SetKey(string key) => Key = key;

    protected override void OnEnabled() => CheckNewDay();

    /// <summary>Whether it is a day that was not seen yet.</summary>
    public bool CheckNewDay()
    {
        var today = Clock.Local.DayOfYear;
        if (Settings.GetInt(Key) == today) return false;
        Settings.Set(Key, today);
        EventNewDay.Raise();
        return true;
    }

    protected override void OnFrame()
    {
        if (!isShowTime || txtShowTime == null) return;
        var left = (int)(86400 - Clock.Local.TimeOfDay.TotalSeconds);
        if (left == shown) return;
        if (left > shown) CheckNewDay();
        shown = left;
        txtShowTime.Text = $"{TimeSpan.FromSeconds(left):hh\\:mm\\:ss}";
    }
}
