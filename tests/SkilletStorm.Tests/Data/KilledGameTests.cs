/*
 * Checks that progress survives a process that is killed while it plays.
 * A_killed_game_keeps_every_level_with_all_that_it_brought starts Plays_until_it_is_killed in a
 * process of its own, has it killed, then opens a stage on the same folder and compares what was
 * stored. The folder is shared by all six rounds, so each round goes on from the level where the
 * one before it ended.
 */
using System.Diagnostics;

namespace SkilletStorm.Tests.Data;

public sealed class KilledGameTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("skillet-killed-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>A level won, and what it brings, in every frame until the process is killed. Run by the test below.</summary>
    [Fact(Explicit = true)]
    public void Plays_until_it_is_killed()
    {
        using var game = new GameStage(Environment.GetEnvironmentVariable("PROGRESS_FOLDER")!);
        int level = GameStage.Player.GetRestaurantLevels(1), first = level + 1;
        // Each pass wins one level and then steps the game, after a continue too. Only the first
        // pass flushes and reports; what later levels bring must reach the disk by itself.
        for (var time = Stopwatch.StartNew(); time.Elapsed.TotalSeconds < 20; game.Stage.Step())
        {
            level++;
            GameStage.Player.SetLevelStage(1, level, 1);
            GameStage.Player.SetRestaurantLevels(1, level);
            GameStage.Player.AddRestaurantCoins(1, 10, null, true);
            GameStage.Data.achievement.AddScore(1, 1);
            if (level > first) continue;
            Settings.Flush();
            Console.WriteLine("playing");
        }
        Assert.Fail("nobody killed it");
    }

    [Fact]
    public void A_killed_game_keeps_every_level_with_all_that_it_brought()
    {
        var last = 0;
        for (var kill = 0; kill < 6; kill++)
        {
            // The waits are 10, 33, 56, 79, 102 and 125, so the kill falls at different points of
            // the play.
            KilledProcess.Run<KilledGameTests>(nameof(Plays_until_it_is_killed), ("PROGRESS_FOLDER", folder), "playing", 10 + kill * 23);

            using var game = new GameStage(folder);
            var levels = GameStage.Player.GetRestaurantLevels(1);
            Assert.True(levels > last, $"level {levels} after {last}");
            // A level brings 10 coins and 1 point, so at level 7 there must be 70 coins and 7
            // points. Any other sum means that a level was stored without its rewards, or the
            // reverse.
            Assert.Equal((levels * 10, 1, levels),
                (GameStage.Data.currency.Coins, GameStage.Player.GetLevelStage(1, levels), GameStage.Data.achievement.GetAchievementData(1).Score));
            Assert.Empty(game.Complaints);
            last = levels;
        }
    }
}
