using System.Globalization;

namespace SkilletStorm;

/// <summary>How every screen gets its texts.</summary>
public static class I18nExtension
{
    /// <summary>Hears what is shown as it was given, because it is no term.</summary>
    internal static Action<string>? NoTerm { get; set; }

    static I18nExtension() => StageHost.Stopped += () => NoTerm = null;

    /// <summary>The text in the player's language, with "{[name]}" replaced by the value of that name.</summary>
    public static string GetTextI18n(string term, IReadOnlyDictionary<string, string>? paramValues = null)
    {
        var text = Texts.Get(term);
        if (string.IsNullOrEmpty(text)) return AsGiven(term);
        if (paramValues != null)
            foreach (var (name, value) in paramValues) text = text.Replace($"{{[{name}]}}", value);
        return text;
    }

    /// <summary>The label then changes with the language. An unknown term is shown as it is.</summary>
    public static void SetTextI18n(this Label? label, string key, IReadOnlyDictionary<string, string>? paramValues = null,
        bool disableBestFit = false)
    {
        if (!label.IsAlive()) return;
        if (!CheckTermExist(key))
        {
            label!.Text = AsGiven(key);
            return;
        }
        if (disableBestFit) label!.BestFit = false;
        label!.Term = key;
        if (paramValues == null) return;
        foreach (var (name, value) in paramValues) label.SetValue(name, value);
    }

    /// <summary>With its thousands set apart as the player's language does it: "1,200" or "1.200".</summary>
    public static string ToShown(this int number) => number is >= 0 and < 1000
        ? number.ToString(CultureInfo.InvariantCulture) // the smallest of these are kept ready, and cost no memory
        : number.ToString("N0", CultureInfo.InvariantCulture).Replace(",", Texts.Get("Numbers/THOUSANDS") ?? ",");

    /// <summary>What a counter stands at, in whichever language it was written; 0 when it shows no number.</summary>
    public static int ShownNumber(this Label counter) =>
        int.TryParse(counter.Text.Replace(",", "").Replace(".", ""), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static bool CheckTermExist(string? term) => !string.IsNullOrEmpty(term) && Texts.Has(term);

    static string AsGiven(string text)
    {
        NoTerm?.Invoke(text);
        return text;
    }
}
