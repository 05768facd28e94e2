/*
 * Helpers for dates, marks in the settings, the keyboard, the clipboard, scenes and labels. The
 * "was it done today" checks turn the local clock into a text, Today or ThisHour, and WasMarked
 * compares it with what Settings holds under the caller's key. A mark thus runs out by itself once
 * the clock gives another text. The rest passes straight through to App, Input, Scenes and
 * TextMan.
 */
using System.Globalization;

namespace Hearthkit;

public static partial class Utilities
{
    // Dates

    public static DateTime UnixTimeToDateTime(long milliseconds) => new DateTime(1970, 1, 1).AddSeconds(milliseconds / 1000);
    /// <summary>
    /// ISO weeks start on Monday, so the first days of January can belong to week 52 or 53.
    /// </summary>
    public static int GetWeekOfYear(DateTime time) => ISOWeek.GetWeekOfYear(time);
    /// <summary>The Monday of this week.</summary>
    public static DateTime FirstDateOfWeek() => Clock.Local.Date.AddDays(-(((int)Clock.Local.DayOfWeek + 6) % 7));

    /// <summary>"1d 2h 5m" or "5m 10s": seconds only within a day. A flag shows its part, and those below it, even when it is 0.</summary>
    public static string GetTimeSpanString(TimeSpan timeSpan, bool showDays = false, bool showHours = false, bool showMinutes = false)
    {
        // Parts that are 0 are left out unless a flag asks for them: 3605 seconds give "1h 5s",
        // and 5 seconds with showHours give "0h 0m 5s".
        var text = "";
        if (timeSpan.Days > 0 || showDays) text += $"{timeSpan.Days}d ";
        if (timeSpan.Hours > 0 || showDays || showHours) text += $"{timeSpan.Hours}h ";
        if (timeSpan.Minutes > 0 || showDays || showHours || showMinutes) text += $"{timeSpan.Minutes}m ";
        if (timeSpan.Days == 0 && timeSpan.Seconds > 0) text += $"{timeSpan.Seconds}s ";
        return text == "" ? "0s" : text.Trim();
    }

    public static string GetTimeSpanString(int seconds, bool showDays = false, bool showHours = false, bool showMinutes = false) =>
        GetTimeSpanString(TimeSpan.FromSeconds(seconds), showDays, showHours, showMinutes);

    /// <summary>
    /// The year matters only when the format prints it; below 1 it becomes the current one. A month
    /// outside 1 to 12 is logged and gives null.
    /// </summary>
    public static string? GetMonthName(int month, int year, string format)
    {
        if (month is >= 1 and <= 12)
            return new DateTime(year < 1 ? Clock.Local.Year : year, month, 1).ToString(format, CultureInfo.InvariantCulture);
        StageLog.Error("(GetMonthName) error!");
        return null;
    }

    // Marks in the settings

    public static bool GetPlayerPrefsBool(string key, bool defaultValue = false) => Settings.GetInt(key, defaultValue.ToInt()) == 1;
    /// <summary>
    /// Here defaultValue is the value to store, not a fallback. The reader takes only 1 as true.
    /// </summary>
    public static void SetPlayerPrefsBool(string key, bool defaultValue) => Settings.Set(key, defaultValue.ToInt());

    /// <summary>
    /// The invariant culture keeps the text the same when the device language changes; otherwise a
    /// mark set earlier today would no longer match.
    /// </summary>
    static string Today => Clock.Local.ToString("d", CultureInfo.InvariantCulture);
    /// <summary>
    /// Holds the date too, so the same hour tomorrow is a different mark.
    /// </summary>
    static string ThisHour => $"{Today} {Clock.Local.Hour}h";

    public static bool WasPrefToday(string key, bool setToday) => WasMarked(key, Today, setToday);
    public static void SetPrefToday(string key) => Settings.Set(key, Today);
    public static bool WasPrefToday_Hour(string key, bool setToday) => WasMarked(key, ThisHour, setToday);
    public static void SetPrefToday_Hour(string key) => Settings.Set(key, ThisHour);

    /// <summary>
    /// Tells the state before the call: with set, the first call of the period returns false and
    /// stores the mark, the next returns true. Day and hour marks never equal each other, so they
    /// need separate keys.
    /// </summary>
    static bool WasMarked(string key, string mark, bool set)
    {
        if (Settings.GetText(key) == mark) return true;
        if (set) Settings.Set(key, mark);
        return false;
    }

    // Device and scene

    public static string Clipboard { get => App.Clipboard; set => App.Clipboard = value; }
    public static bool IsPressed_Space => Input.KeyPressed(Key.Space);
    public static bool IsPressed_Return => Input.KeyPressed(Key.Enter);
    public static bool IsPressed_Escape => Input.KeyPressed(Key.Escape);
    /// <summary>
    /// Counts on from the key for 0, so i must be 0 to 9.
    /// </summary>
    public static bool IsPressed_Num(int i) => Input.KeyPressed(Key.D0 + i);

    /// <summary>The smallest digit whose key went down, else -1.</summary>
    public static int IsPressed_Num()
    {
        for (var i = 0; i < 10; i++)
            if (IsPressed_Num(i)) return i;
        return -1;
    }

    public static string ActiveScene => Scenes.Active;
    public static bool IsScene(string name) => ActiveScene == name;

    /// <summary>Whether the interface takes input.</summary>
    public static bool ActiveEventSystem { get => Input.Enabled; set => Input.Enabled = value; }

    public static void SetLocalText(Label text, string idText) => text.Text = TextMan.Get(idText);
}
