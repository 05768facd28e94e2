using System.Globalization;
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>A player goes through all levels in a row without boosters, second chances and gifts, buys upgrades from what he earns, and moves on after six defeats.</summary>
sealed class Career
{
    const int MostTries = 6;

    /// <param name="IsHard">Marked so on the map.</param>
    /// <param name="Margin">How far the coins of a won level without a clock went beyond its goal: 0.2 for a fifth.</param>
    /// <param name="Bought">Upgrades after the level.</param>
    /// <param name="Purse">What is left after them.</param>
    /// <param name="Next">The price of the next one; 0 when there is none.</param>
    public readonly record struct Stop(int Restaurant, int Level, bool IsHard, bool IsWon, int Tries, double? Margin, int Bought, int Purse, int Next)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"{Restaurant}/{Level,-3}{(IsHard ? "hard" : ""),-5}{(!IsWon ? "not won" : Tries > 1 ? $"try {Tries}" : ""),-8}"
                + $"{Margin,6:+0%;-0%}{Bought,3} bought{Purse,6} coins, next {Next}");
    }

    public List<Stop> Stops { get; } = [];

    public Career(double seconds, double care, int seed, int restaurants)
    {
        using var game = new LevelStage();
        for (var restaurant = 1; restaurant <= restaurants; restaurant++)
            for (var level = 1; level <= APIItemMapSupport.GetMaxLevelRestaurant(restaurant); level++)
            {
                var isWon = false;
                int tries = 0, bought = 0;
                for (; !isWon && tries < MostTries; tries++)
                {
                    var evening = (seed * MostTries + tries) * 10 + restaurant;
                    game.Enter(restaurant, level, seed: evening);
                    isWon = new LevelPlayer(game.Stage) { Seconds = seconds, Care = care, Seed = (uint)(evening * 1000 + level) * 2654435761u }.Play();
                    // Who loses keeps half of it.
                    bought += game.Shop(restaurant, level, isWon ? GameplayManager.Coin : (GameplayManager.Coin + 1) / 2);
                }
                Stops.Add(new(restaurant, level, GameplayDataManager.Instance.CurrentGameplayDataRow!.hardLevel, isWon, tries,
                    isWon ? Margin() : null, bought, game.Purse, LevelStage.Cheapest(restaurant, level)?.costCoin ?? 0));
            }
    }

    static double? Margin()
    {
        var row = GameplayDataManager.Instance.CurrentGameplayDataRow!;
        return row.timeLevel > 0 || !GameplayManager.Instance.IsMode(MODE_GAMEPLAY.COIN) ? null
            : (GameplayManager.Coin - GameplayManager.CoinByWinStreak) / (double)row.winScore - 1;
    }
}
