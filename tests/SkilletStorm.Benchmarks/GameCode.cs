using System.Diagnostics;
using Gameplay;

namespace SkilletStorm.Benchmarks;

/// <summary>What the game itself does in a frame of a full kitchen; nothing is drawn.</summary>
static class GameCode
{
    const int Frames = 600;

    /// <summary>Milliseconds, in the middle one of all frames: other programs disturb a few.</summary>
    public static double MeasureTime(int restaurant)
    {
        using var kitchen = new FullKitchen(restaurant);
        var times = new double[Frames];
        foreach (ref var time in times.AsSpan())
        {
            var start = Stopwatch.GetTimestamp();
            kitchen.Step();
            time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return times.Median();
    }

    /// <summary>The share of frames that allocate: those in which something begins, such as the next animation of a customer or the next second of a countdown.</summary>
    public static double MeasureAllocation(OpenScreen opened)
    {
        using var screen = opened;
        var allocating = 0;
        for (var i = 0; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            screen.Step();
            if (GC.GetAllocatedBytesForCurrentThread() > before) allocating++;
        }
        return (double)allocating / Frames;
    }

    /// <summary>Milliseconds of work from the map into a restaurant that was open before, while another one is.</summary>
    public static double MeasureReturn()
    {
        using var game = new OpenScreen($"level/1/{FullKitchen.Level}");
        game.Until(() => GameplayManager.LevelStarted);
        var times = new List<double>();
        for (var i = 0; i < 6; i++)
        {
            var start = Stopwatch.GetTimestamp();
            var isThere = false;
            LoadRestaurantManager.Instance.LoadGameplay(2 - i % 2, 1, 1, null, () => isThere = true);
            game.Until(() => isThere);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return times.Skip(2).Min();
    }
}
