/*
 * Loads whole restaurants from their files and checks what stands afterwards: a kitchen that can
 * be played, the same kitchen used again, another restaurant in its place, or nothing after a
 * damaged file. Enter takes the game into a restaurant and level, Change rewrites one of its
 * files, and the results are read from the game's managers. xUnit makes a new instance for each
 * test and data row, so each has its own TestRestaurant, which Dispose ends.
 */
using Gameplay;

namespace SkilletStorm.Tests.Kitchens;

public sealed class LoadingTests : IDisposable
{
    readonly TestRestaurant game = new();

    /// <summary>
    /// Needs an empty grill and plate. The bun goes down while the patty cooks, because the cooked
    /// patty needs it on the plate before it can leave the grill.
    /// </summary>
    void CookAndServe()
    {
        game.Press("PattyTray");
        game.Press("BunTray");
        game.Stage.Advance(8);
        game.Press("Grill");
        game.Press("Plate");
    }

    [Fact]
    public void A_restaurant_loads_from_its_files_and_cooks()
    {
        game.Enter(1, 1);
        Assert.Equal([10, 30, 50, 60, 70, 80, 95, 100], game.Progress);
        Assert.Equal("empty", TestRestaurant.See("Grill"));
        Assert.Equal("Grill#1", LoadRestaurantManager.Instance.AtlasSpriteName(1, "GrillBody"));
        CookAndServe();
        Assert.Equal(["Burger"], game.Eaten);
        Assert.Equal(12, RestaurantUpgradeManager.Instance.CoinOfServeItem("Burger").coins);
        Assert.Equal("7", GameplayDataManager.Instance.GetGamePlayDBVersion());
    }

    [Fact]
    public void The_next_level_uses_the_kitchen_that_stands()
    {
        game.Enter(1, 1);
        var kitchen = RestaurantController.Instance;
        // Leaves a patty on the grill, so that the "empty" below proves that entering again clears
        // the kitchen without building a new one.
        game.Press("PattyTray");
        TestKitchen.BuyUpgrade(1, 2);
        RestaurantUpgradeManager.Instance.UpgradeItem(1, "Grill");
        game.Enter(1, 1);
        Assert.Same(kitchen, RestaurantController.Instance);
        Assert.Equal("empty", TestRestaurant.See("Grill"));
        Assert.True(kitchen!.TryGetHierachyItem("Grill")!.IsActive(1));
        Assert.True(kitchen.TryGetHierachyItem("GrillBody")!.IsActive(1));
        Assert.Equal("Grill#2", kitchen.TryGetHierachyItem("GrillBody")!.GetPart(0).go.Get<Image>()!.Sprite!.Name);
        // Equal to its own sorted copy, so the progress never goes backwards, whatever steps it
        // takes.
        Assert.Equal(game.Progress.Order(), game.Progress);
        Assert.Equal(100, game.Progress[^1]);
    }

    [Fact]
    public void Another_restaurant_takes_the_place_of_the_first()
    {
        game.Enter(1, 1);
        game.Enter(2, 1);
        Assert.False(LoadRestaurantManager.IsLoadedRestaurant(1));
        Assert.Equal("Rectaurant 2", TestRestaurant.Place.Child(0).Name);
        // Level 0 with a third argument enters the endless run, which counts its levels from 1.
        game.Enter(1, 0, 0);
        Assert.Equal((true, 1), (GameplayManager.IsEndless, GameplayManager.CurrentLevel));
        Assert.Equal(5, GameplayDataManager.Instance.CurrentGameplayDataRowEndless!.TimeBurn);
    }

    /// <summary>
    /// Each row gives a file, the text to replace, its replacement, and two texts that must occur
    /// together in one error. The cases range from a file that no longer parses to one that reads
    /// well but makes no sense, such as a level against the clock without any time.
    /// </summary>
    [Theory]
    [InlineData("Restaurant.json", "\"upgradesNumber\":3", "\"upgradesNumber\":0", "Restaurant_1/Restaurant.json", "GrillBody")]
    [InlineData("Restaurant.json", "kitchen1", "kitchen9", "[Graphic] Item: Trash", "kitchen9")]
    [InlineData("Items.json", "touchAreas", "touchAreos", "Restaurant_1/Items.json", "Grill")]
    [InlineData("Items.json", "\\\"datas\\\":[\\\"{", "\\\"datas\\\":[\\\"", "Restaurant_1/Items.json", "Wall")]
    [InlineData("Items.json", "{", "", "Restaurant_1/Items.json", "missing or damaged")]
    [InlineData("Timer.json", "Grill", "Gril", "Gril", "")]
    [InlineData("Customers.json", "Ada", "", "Restaurant_1/Customers.json", "")]
    [InlineData("DataFile.json", "{", "", "Restaurant_1/DataFile.json", "missing or damaged")]
    [InlineData("DataFile.json", "\"isFinish\":1", "\"isFinish\":2", "R: 1, L: 1, C: 1", "the time is 0")]
    public void A_damaged_file_leaves_nothing_and_can_be_mended(string file, string part, string bad, string told, string alsoTold)
    {
        game.Stage.ExpectsErrors = true;
        var good = "";
        // Keeps the undamaged text for the repair below and replaces the first match only. If the
        // text is not found, the slice throws, so a row cannot pass with its file intact.
        game.Change(file, text =>
        {
            good = text;
            var at = text.IndexOf(part, StringComparison.Ordinal);
            return text[..at] + bad + text[(at + part.Length)..];
        });
        game.Enter(1, 1);
        Assert.False(game.IsPlaying);
        Assert.Contains(game.Stage.Errors, error => error.Text.Contains(told) && error.Text.Contains(alsoTold));
        Assert.False(LoadRestaurantManager.IsLoadedRestaurant(1));
        game.Stage.Step();
        Assert.Equal(0, TestRestaurant.Place.ChildCount);

        game.Change(file, _ => good);
        // Drops the expected errors, so the check after the second load sees new ones only.
        game.Stage.Errors.Clear();
        game.Enter(1, 1);
        Assert.Equal([], game.Stage.Errors.Select(error => error.Text));
        CookAndServe();
        Assert.Equal(["Burger"], game.Eaten);
    }

    public void Dispose() => game.Dispose();
}
