using System.Text.RegularExpressions;
using Hearthkit;

namespace SkilletStorm;

/// <summary>Cleans what players write to each other: bad words, addresses, shouting, and rows of the same mark.</summary>
public sealed partial class WordFilterManager : SingletonTiny<WordFilterManager>
{
    const int MostMarks = 3;

    static Regex? badWords;

    /// <summary>All languages count at once: a team can come from anywhere.</summary>
    public void Init() => badWords = GameConfigManager.Instance.tableSocial.badWords is { Count: > 0 } words
        ? new(@"(?<!\p{L})(" + string.Join('|', words.Select(Regex.Escape)) + @")(?!\p{L})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)
        : null;

    public static string Replace(string text)
    {
        text = Address().Replace(text, Stars);
        text = badWords?.Replace(text, Stars) ?? text;
        text = Capitals().Replace(text, found => found.Value.ToLowerInvariant());
        return Marks().Replace(text, found => found.Value[..MostMarks]);
    }

    static string Stars(Match found) => new('*', found.Length);

    // Who forgets the space after a full stop has written no address: what is also a word needs a path behind it.
    [GeneratedRegex(@"(https?://\S*\w|www\.\S*\w|\S+@\S+\.\p{L}{2,}"
        + @"|(?<![\p{L}\d.])[\p{L}\d-]+\.((com|net|org|fr|ru|gg|xyz)(?![\p{L}\d])(/\S*)?|(co|de|es|info|io|it|me)/\S*))", RegexOptions.IgnoreCase)]
    private static partial Regex Address();

    [GeneratedRegex(@"\p{Lu}[\p{Lu}\s]{8,}")]
    private static partial Regex Capitals();

    [GeneratedRegex(@"([!?.,;:#])\1{3,}")]
    private static partial Regex Marks();
}
