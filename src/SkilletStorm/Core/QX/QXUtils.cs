namespace QX.Utilities;

public static class QXUtils
{
    /// <summary>-1, 0 or 1. Versions have two to four parts, and 1.2 is lower than 1.2.0. Anything else throws.</summary>
    public static int VersionCompare(string strVerCurrent, string strVerTarget)
    {
        try
        {
            return Version.Parse(strVerCurrent).CompareTo(Version.Parse(strVerTarget));
        }
        catch (Exception e)
        {
            StageLog.Warning($" Version compare error: {e.Message}");
            throw;
        }
    }

    /// <summary>Whether both are of one type and written alike.</summary>
    public static bool CompareJsonEquals(object? obj, object? another) =>
        ReferenceEquals(obj, another) || obj != null && obj.GetType() == another?.GetType() && Json.Write(obj) == Json.Write(another);

    public static bool HasSpecialChars(string text) => text.Any(c => !char.IsLetterOrDigit(c) && !char.IsWhiteSpace(c));
    public static T RandomElement<T>(IReadOnlyList<T> list) => list.RandomElement();
}

public static class ListExtension
{
    /// <summary>Throws for an empty list.</summary>
    public static T RandomElement<T>(this IReadOnlyList<T> list) => list[Chance.Int(0, list.Count)];
}

public static class ProbCalculate
{
    /// <summary>An index, each as likely as its weight says; -1 without weights.</summary>
    public static int Choose(float[]? probs)
    {
        if (probs == null) return -1;
        var target = probs.Sum() * Chance.Float();
        for (var i = 0; i < probs.Length; i++)
        {
            if (target < probs[i]) return i;
            target -= probs[i];
        }
        return probs.Length - 1;
    }
}
