using System.Globalization;
using System.Text.RegularExpressions;

namespace Hearthkit;

/// <summary>The small helpers of the house.</summary>
public static partial class Utilities
{
    public static readonly Vector3 VECTOR_1 = Vector3.One, VECTOR_0 = Vector3.Zero;
    public static readonly char[] SPLIT_CHAR_TAB = ['\t'], SPLIT_CHAR_SPACE = [' '], SPLIT_CHAR_COMMA = [','], SPLIT_CHAR_NEW_LINE = ['\n'];

    public static bool IsNullOrEmpty(this string? item) => string.IsNullOrEmpty(item);
    public static bool IsValid(this string? item) => !string.IsNullOrEmpty(item);
    public static bool IsTrue(this BOOL_EXTRA value) => value == BOOL_EXTRA.TRUE;
    public static bool IsNotUseless(this BOOL_EXTRA value) => value is BOOL_EXTRA.TRUE or BOOL_EXTRA.FALSE;
    public static int ToInt(this bool value) => value ? 1 : 0;
    public static bool ToBool(this int value) => value != 0;

    public static int Parse(string? value, int defaultValue) =>
        int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var parsed) ? parsed : defaultValue;
    public static float Parse(string? value, float defaultValue) =>
        float.TryParse(value, CultureInfo.InvariantCulture, out var parsed) ? parsed : defaultValue;
    public static DateTime Parse(string? value, DateTime defaultValue) =>
        DateTime.TryParse(value, CultureInfo.InvariantCulture, out var parsed) ? parsed : defaultValue;

    /// <summary>Reads "(1, 2.5, 3)", with or without the brackets.</summary>
    public static Vector3 StringToVector3(string sVector)
    {
        if (sVector.StartsWith('(') && sVector.EndsWith(')')) sVector = sVector[1..^1];
        var parts = sVector.Split(',');
        if (parts.Length != 3) throw new FormatException($"This is not a Vector3 string: {sVector}");
        return new(Axis(0), Axis(1), Axis(2));
        float Axis(int i) => float.Parse(parts[i], CultureInfo.InvariantCulture);
    }

    public static Vector3 MergeIfHasValue(Vector3 owner, Vector3 value) =>
        new(Or(value.X, owner.X), Or(value.Y, owner.Y), Or(value.Z, owner.Z));
    public static Vector2 MergeIfHasValue(Vector2 owner, Vector2 value) => new(Or(value.X, owner.X), Or(value.Y, owner.Y));
    static float Or(float value, float otherwise) => value != 0 ? value : otherwise;
    public static bool HasAnyValue(Vector3 value) => value != Vector3.Zero;
    public static bool HasAnyValue(Vector2 value) => value != Vector2.Zero;
    public static Vector3 ZeroZ(this Vector3 value, int z = 0) => value with { Z = z };
    public static float Angle360(float angle) => angle % 360 + (angle < 0 ? 360 : 0);

    public static bool RandomBool => Chance.Int(0, 2) == 1;
    /// <summary>0.25 is one time in four.</summary>
    public static bool RandomBoolWithTruePercent(float truePercent) => Chance.Float() <= truePercent;

    public static float Average(List<int>? list) =>
        list.IsValid() ? list!.Sum(i => (float)i) / list!.Count : throw new ArgumentException("Average - List is null / empty!");

    /// <summary>1234 is "1.2K" with one decimal place, 2500000 is "2M" with none.</summary>
    public static string MoneyShorter(int num, int fraction)
    {
        var (divisor, unit) = num switch
        {
            >= 1_000_000_000 => (1_000_000_000, "B"),
            >= 1_000_000 => (1_000_000, "M"),
            >= 1000 => (1000, "K"),
            _ => (1, ""),
        };
        return fraction < 1 || divisor == 1 ? $"{num / divisor}{unit}" : $"{Math.Round((double)((float)num / divisor), fraction)}{unit}";
    }

    /// <summary>"lose 3 of 12, x7" gives 3, 12 and 7.</summary>
    public static List<int> SplitPositiveIntNumbersInString(string text) =>
        [.. Regex.Split(text, @"\D+").Select(run => Parse(run, -1)).Where(number => number >= 0)];

    public static string RemoveSpecialCharacters(string str) => string.Concat(str.Where(char.IsAsciiLetterOrDigit));
    public static char[] GetSplitCharArray(char c) => [c];

    /// <summary>Breaks a text after so many words. Two blanks in a row count as two.</summary>
    public static string[] SplitWordsInStringToLines(string text, int wordsPerLine, char replacebleChar)
    {
        var characters = text.ToCharArray();
        var blanks = 0;
        for (var i = 0; i < characters.Length; i++)
        {
            if (!char.IsWhiteSpace(characters[i]) || ++blanks != wordsPerLine) continue;
            characters[i] = replacebleChar;
            blanks = 0;
        }
        return new string(characters).Split(replacebleChar, StringSplitOptions.RemoveEmptyEntries);
    }

    public static int CountWords(string test) => test.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Length;
}
