namespace SkilletStorm.Tests.Walks;

/// <summary>A few walks through the whole game each time. ./test --walk 1-500 does as many as one likes, ./test --walk 7 the same one again.</summary>
public sealed class WalkTests
{
    const int Steps = 200, AllWon = 9999, AloneEach = 5;

    static readonly int[] levels = [0, 15, 31, 62, 100, AllWon];

    public static TheoryData<string> Seeds
    {
        get
        {
            var wanted = (Environment.GetEnvironmentVariable("SEEDS") is { Length: > 0 } seeds ? seeds : "1-8").Split('-').Select(int.Parse).ToArray();
            return TestShare.Of(Enumerable.Range(wanted[0], wanted[^1] - wanted[0] + 1).Select(seed => $"{seed}"));
        }
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_he_does_there_is_a_way_on_and_nothing_is_lost(string seed)
    {
        var number = int.Parse(seed);
        using Walk walk = new(number, levels[number % levels.Length], hasServer: number % AloneEach != 0);
        walk.Go(Steps);
    }
}
