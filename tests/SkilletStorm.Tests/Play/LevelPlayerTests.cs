using Gameplay;
using SkilletStorm.Tests.Kitchens;

namespace SkilletStorm.Tests.Play;

public sealed class LevelPlayerTests
{
    [Fact]
    public void The_computer_player_finds_out_how_a_kitchen_makes_its_dishes()
    {
        using var kitchen = new TestKitchen();
        kitchen.Orders.AddRange(["Burger", "Burger", "Burger"]);
        var player = new LevelPlayer(kitchen.Stage) { Orders = () => [[.. kitchen.Orders]] };
        player.Play(30);
        Assert.True(kitchen.Orders.Count == 0, string.Join("\n", player.Diary));
    }

    /// <summary>Tells whoever writes levels which are too hard or too easy, and by how much.</summary>
    [Theory]
    [InlineData(1)]
    public void Who_plays_well_wins_every_level_and_who_dreams_does_not(int restaurant)
    {
        using var game = new LevelStage();
        List<string> levels = [];
        for (var level = 1; level == 1 || GameplayDataManager.Instance.GetGameplayData(restaurant, level, 1) != null; level++)
        {
            foreach (var (good, player) in new[] { (true, new LevelPlayer(game.Stage)), (false, new LevelPlayer(game.Stage) { Seconds = 1.5, Care = 0.7 }) })
            {
                game.Enter(restaurant, level);
                levels.Add($"{(player.Play() == good ? "" : "WRONG ")}{level} {(good ? "good" : "bad")}: {player.Now:0} s, {GameplayManager.PreviousGameplayState}, {GameplayManager.ServedCusNumber} customers, "
                    + $"{GameplayManager.CusLeavedCount2} left, {GameplayManager.Instance.GetCoinByMode()} coins, goal {GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore}");
            }
        }
        Assert.DoesNotContain("WRONG", string.Join("\n", levels));
    }
}
