using System.Text.RegularExpressions;

namespace SkilletStorm;

// Texts that players type, and codes for the server.
public static partial class GameUtils
{
    static readonly (string Name, string Code)[] languages =
    [
        ("Afrikaans", "af"), ("Arabic", "ar"), ("Basque", "eu"), ("Belarusian", "be"), ("Bulgarian", "bg"), ("Catalan", "ca"), ("Chinese", "zh"),
        ("Czech", "cs"), ("Danish", "da"), ("Dutch", "nl"), ("English", "en"), ("Estonian", "et"), ("Faroese", "fo"), ("Finnish", "fi"),
        ("French", "fr"), ("German", "de"), ("Greek", "el"), ("Hebrew", "iw"), ("Hungarian", "hu"), ("Icelandic", "is"), ("Indonesian", "in"),
        ("Italian", "it"), ("Japanese", "ja"), ("Korean", "ko"), ("Latvian", "lv"), ("Lithuanian", "lt"), ("Norwegian", "no"), ("Polish", "pl"),
        ("Portuguese", "pt"), ("Romanian", "ro"), ("Russian", "ru"), ("SerboCroatian", "sh"), ("Slovak", "sk"), ("Slovenian", "sl"), ("Spanish", "es"),
        ("Swedish", "sv"), ("Thai", "th"), ("Turkish", "tr"), ("Ukrainian", "uk"), ("Vietnamese", "vi"),
    ];

    [GeneratedRegex(@"[\p{C}\p{So}\u20E3]")]
    private static partial Regex Emoji();

    public static string RemoveEmoji(string text) => Emoji().Replace(text, "");

    public static bool HasSpecialChars(string text) => QX.Utilities.QXUtils.HasSpecialChars(text);

    /// <summary>Letters, digits and blanks stay.</summary>
    public static string WithoutSpecialChars(string text) => string.Concat(text.Where(letter => char.IsLetterOrDigit(letter) || char.IsWhiteSpace(letter)));

    /// <summary>Some players use another address for a request; null for the common one.</summary>
    public static string? GetAPIUrlForAB(string apiUrl) =>
        GameConfigManager.Instance is { tableGlobal: { enable_api_server_url_ab: not 0, apiServerUrlAB: { } urls } }
            && urls.GetValueOrDefault(apiUrl) is { Length: > 0 } url ? url : null;

    /// <summary>Languages are numbered by their English names; what is not among them counts as English.</summary>
    public static string Get2LetterISOCodeFromSystemLanguage(int lang) => lang >= 0 && lang < languages.Length ? languages[lang].Code : "en";

    /// <summary>-1 for one without a number.</summary>
    public static int GetLanguageNumber(string name) => Array.FindIndex(languages, language => language.Name == name);
}
