using System.Text.RegularExpressions;

namespace SkilletStorm;

// Texts that players type, and codes for the server.
public static partial class GameUtils
{
    static readonly string[] languageCodes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "iw", "hu", "is",
        "in", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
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
    public static string Get2LetterISOCodeFromSystemLanguage(int lang) => lang >= 0 && lang < languageCodes.Length ? languageCodes[lang] : "en";
}
