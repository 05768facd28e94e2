using System.Globalization;

namespace SkilletStorm.Tests;

/// <summary>The rows of a long table that this process runs: ./test spreads them over several, and TEST_ROWS picks some by a part of their names.</summary>
static class TestShare
{
    public static TheoryData<string> Of(IEnumerable<string> rows)
    {
        var wanted = (Environment.GetEnvironmentVariable("TEST_ROWS") ?? "").Split(',');
        var share = (Environment.GetEnvironmentVariable("TEST_SHARE") ?? "0/1").Split('/').Select(part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        List<string> chosen = [.. rows.Where(name => wanted.Any(name.Contains))];
        if (chosen.Count == 0) throw new ArgumentException($"Nothing here has \"{string.Join("\" or \"", wanted)}\" in its name");
        // The runner fails a table without rows, so with fewer rows than processes some run twice.
        return [.. chosen.Where((_, row) => row % share[1] == share[0] % chosen.Count)];
    }
}
