/*
 * Checks when an upgrade is offered, and what giving a restaurant the lot leaves behind. The
 * constructor puts a small table into the game for restaurant 1; the tests then set levels or
 * money on the stage's player and ask UpgradeUtils. The field initializers run first, so the stage
 * stands before the table is filled. xUnit makes a new instance for each case, so a price written
 * into a row does not reach the next one.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Upgrades;

/// <summary>A grill of three levels, whose trays follow it, and a hidden oven.</summary>
public sealed class UpgradeTests : IDisposable
{
    readonly GameStage game = new();
    readonly UpgradeData[] rows =
    [
        new() { id = 1, configName = "Grill", level = 1, unlockAt = 1 },
        new() { id = 1, configName = "Grill", level = 2, unlockAt = 4, costCoin = 100, tab = UpgradeTab.Machine },
        new() { id = 1, configName = "Grill", level = 3, unlockAt = 4, costCoin = 500, targetIds = [3] },
        new() { id = 2, configName = "Oven", level = 1, hide = 1 },
        new() { id = 2, configName = "Oven", level = 2, hide = 1 },
        new() { id = 3, configName = "Tray", level = 1, hide = 1 },
        new() { id = 3, configName = "Tray", level = 3, hide = 1 },
    ];

    public UpgradeTests() => GameConfigManager.Instance.tableUpgrade.Set(1, new() { datas = rows });

    static DataRestaurant Rest => GameStage.Player.GetDataRes(1);

    [Theory]
    [InlineData(3, 100, 0, 0, true)]
    [InlineData(2, 100, 0, 0, false)] // one level too early
    [InlineData(3, 75, 0, 0, false)] // 25 coins are half a gem, and at least one
    [InlineData(3, 75, 1, 0, true)]
    [InlineData(3, 25, 1, 0, false)] // 75 coins are one and a half
    [InlineData(3, 25, 2, 0, true)]
    [InlineData(3, 999, 2, 3, false)] // the price in gems must be there
    [InlineData(3, 25, 4, 3, false)]
    [InlineData(3, 25, 5, 3, true)]
    public void An_upgrade_is_offered_to_who_can_pay(int won, int coins, int gems, int gemPrice, bool can)
    {
        // Row 1 is the grill's level 2, at 100 coins. With 25 coins and a gem price of 3, the
        // missing 75 make 1.5, rounded up to 2 gems: 5 are needed, and 4 fail.
        rows[1].costGem = gemPrice;
        Rest.Levels = won;
        Rest.Coins = coins;
        GameStage.Data.currency.SetGem(gems);
        Assert.Equal(can, UpgradeUtils.CanMakeUpgrade(1));
        // Without the purse only the levels count: three won open what unlocks at 4.
        Assert.Equal(won == 3, UpgradeUtils.CanMakeUpgrade(1, checkCurrency: false));
    }

    [Fact]
    public void A_restaurant_can_be_given_all_its_upgrades()
    {
        Rest.Levels = 5;
        Assert.Equal((3, 0), (UpgradeUtils.CanMakeUpgradeItemCount(out _), UpgradeUtils.CalculateUpgradePercentRest(1)));
        Assert.True(UpgradeUtils.FindResIdNotFullUpgradeAllItemUnlocked(1));
        var told = 0;
        EventManager.onUpgradeItem += () => told++;
        Rest.dataUpgrade.SaveUpgradeData(new(1, 2, 0) { timedv = "2040/01/01 00:00:00" });
        UpgradeUtils.ForceUpgradeRestId(1);
        // The oven stays at 1, as no row targets it, while the tray follows the grill to 3. The
        // event comes once, not once per item.
        Assert.Equal((3, 1, 3, 1),
            (GameStage.Player.GetItemUpgradeData(1, 1), GameStage.Player.GetItemUpgradeData(1, 2), GameStage.Player.GetItemUpgradeData(1, 3), told));
        Assert.Equal((100, false, false),
            (UpgradeUtils.CalculateUpgradePercentRest(1), UpgradeUtils.CanMakeUpgrade(1, checkCurrency: false),
                UpgradeUtils.FindResIdNotFullUpgradeAllItemUnlocked(1)));
    }

    public void Dispose() => game.Dispose();
}
