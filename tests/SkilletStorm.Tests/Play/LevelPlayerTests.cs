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
}
