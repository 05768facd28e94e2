/*
 * Plays what the map itself offers: the prize wheel, the lollipop cart and the free boosters of
 * the shop lesson. EnterWithFirstFinished prepares a save in which island 1 is complete and its
 * gifts are taken, then loads the map, so nothing else opens in between. The cases press the real
 * buttons or call their handlers, move the stage's clock and compare the save with what is shown.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Map;

/// <summary>What there is to play on the map itself.</summary>
public sealed class MapGameTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    /// <summary>
    /// The order matters: everything is written to the save before the map is loaded, because the
    /// map decides on loading what to open.
    /// </summary>
    void EnterWithFirstFinished()
    {
        GameStage.Player.SetRestaurantLevels(1, 30);
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(1);
        foreach (var gate in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(1, gate.level);
        while (StarGiftBoxManager.GetDueBox(1) is { } box) StarGiftBoxManager.Claim(1, box);
        // Today's bonus is taken in advance, or its popup would lie over the map.
        DailyBonusManager.Claim();
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, 1);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(1);
    }

    /// <summary>Whatever the roll, one slot wins it, and the table's weights leave none out.</summary>
    [Fact]
    public void EveryRollOfTheWheelWinsSomething()
    {
        foreach (var row in GameConfigManager.Instance.tableSpinWheel.configs)
        {
            // The weights are running totals and not single shares: a slot wins the rolls above
            // the weight before it, up to and including its own. The last must reach 1000, or the
            // highest rolls would win nothing.
            Assert.Equal(1000, row.listRewardAll[^1][0].weight);
            // Distinct keeps the order of first appearance, so this also shows that the slots
            // follow one another as the roll rises and that none has an empty range.
            Assert.Equal(Enumerable.Range(0, row.listRewardAll.Count), Enumerable.Range(1, 1000).Select(roll => SpiningManager.SlotOf(row, roll)).Distinct());
        }
        var (first, bound) = (GameConfigManager.Instance.tableSpinWheel.configs[0], GameConfigManager.Instance.tableSpinWheel.configs[0].listRewardAll[0][0].weight);
        // The edge between two slots: if the first weight were 200, roll 200 would win slot 0 and
        // roll 201 slot 1.
        Assert.Equal((0, 1), (SpiningManager.SlotOf(first, bound), SpiningManager.SlotOf(first, bound + 1)));
    }

    /// <summary>The prize is safe from the first moment, though no counter tells it yet; nobody leaves the turning wheel, and when its turns are used up it goes.</summary>
    [Fact]
    public void TheWheelTurnsUntilItsTurnsAreUsedUp()
    {
        EnterWithFirstFinished();
        GameStage.Player.SetRestaurantCoins(1, 10000);
        // Whatever slot of the first row is rolled, it pays hearts, which the top bar shows. That
        // makes a counter that rises too early visible.
        foreach (var slot in GameConfigManager.Instance.tableSpinWheel.configs[0].listRewardAll) slot[0].type = (int)REWARD_TYPE.HEART;
        WorldMapUIController.Instance.OnClickBtnSpin();
        Stage.Advance(1);
        // The wheel is used up after one turn less than the table has rows, as the checks at the
        // end confirm.
        var turns = GameConfigManager.Instance.tableSpinWheel.configs.Count - 1;
        for (var turn = 0; turn < turns; turn++)
        {
            var wheel = PopupManager.Instance.GetActivePopup<SpiningManager>("Prefabs/UI/Map/UISpinWheel")!;
            var hearts = ShownHearts();
            Stage.Tap(Find("btnSpin")!);
            // The turn is counted at the tap and not when the wheel stops, so leaving the game
            // meanwhile wins no turn back.
            Assert.Equal(turn + 1, GameUtils.GetDataRest(1).GetInt("count_spin"));
            Stage.Advance(1.5);
            Assert.Equal(hearts, ShownHearts());
            // An attempt to leave while the wheel turns. It must have no effect, which is checked
            // once the prize is there.
            wheel.OnClickBtnClose();
            // A prize comes either with a collect button or as a gift box, depending on the roll,
            // so both ways are handled.
            Stage.Until(() => Find("btnCollect") is { ActiveInScene: true } || UIUtils.AnyGiftBoxActive(), 10);
            Assert.True(wheel.IsAlive());
            if (UIUtils.AnyGiftBoxActive()) TakeBox();
            else
            {
                Stage.Advance(1);
                Stage.Tap(Find("btnCollect")!);
            }
            Stage.Advance(2);
        }
        Assert.True(PopupManager.Instance.IsNoActivePopup());
        Assert.True(SpiningManager.IsMaxTimeSpin(1));

        Node? Find(string name) => Named(PopupManager.Instance.uiCanvas!.Node, name);
    }

    /// <summary>
    /// Joins all texts in the heart bar, so a change in the number or in the timer beside it is
    /// noticed.
    /// </summary>
    static string ShownHearts()
    {
        List<Label> labels = [];
        TopbarMap.Instance.Node.Find("rootRect")!.Child(0).Find("heartBar")!.AllBelow(labels);
        return string.Join(' ', labels.Select(label => label.Text));
    }

    void TakeBox()
    {
        Stage.Advance(4);
        GameRewardController.Instance!.OnClaimDone();
        Stage.Until(() => !UIUtils.AnyGiftBoxActive(), 15);
    }

    /// <summary>
    /// Searches depth first in the order of the children and returns the first match, or null. The
    /// starting node itself is not compared.
    /// </summary>
    static Node? Named(Node from, string name)
    {
        for (var index = 0; index < from.ChildCount; index++)
            if (from.Child(index) is var child && (child.Name == name ? child : Named(child, name)) is { } found) return found;
        return null;
    }

    /// <summary>Who does not want to wait pays the price that is shown; then the next wait begins.</summary>
    [Fact]
    public void TheLollipopCartMakesABatchInItsTime()
    {
        EnterWithFirstFinished();
        var currency = GameStage.Data.currency;
        currency.SetBooster(BOOST_TYPE.LOLLIPOP, 0);
        currency.SetGem(100);
        WorldMapUIController.Instance.btnLolliPop.Click();
        Stage.Advance(1);
        // The first batch is ready and costs nothing: one lollipop more, still 100 gems.
        UILollipop.Instance!.OnClickBtnCollectCheckCapacity(false);
        Assert.Equal((1, 100), (currency.LollipopBooster, currency.Gems));

        var wait = APILollipopSupport.GetCurrentLevelLollipopConfigure().time_wait;
        // About 3000 seconds of the wait are left. Skipping them costs 2 gems, from 100 to 98, and
        // the full wait starts anew.
        Stage.Now = Stage.Now.AddSeconds(wait - 3000);
        Stage.Advance(1.5);
        UILollipop.Instance.OnClickBtnCollectCheckCapacity(true);
        Assert.Equal((2, 98), (currency.LollipopBooster, currency.Gems));
        Assert.InRange(APILollipopSupport.GetTimeRemainingNextClaim(), wait - 2, wait);

        currency.AddBooster(BOOST_TYPE.LOLLIPOP, 3); // from the shop
        Stage.Advance(1.5);
        // Two from the cart and three added from outside make five. The open panel has to notice
        // the change by itself.
        Assert.StartsWith("Your lollipops: 5.", Named(UILollipop.Instance.Node, "txtYouHave")!.Get<Label>()!.Text);

        Stage.Now = Stage.Now.AddDays(-400); // a clock that was set right again
        // With the clock 400 days back, the end of the wait would lie more than a year ahead. The
        // remaining time is held to one full wait instead.
        Assert.Equal(wait, APILollipopSupport.GetTimeRemainingNextClaim());
        APILollipopSupport.SetTimeLollipop();
        Stage.Now = Stage.Now.AddSeconds(wait + 1);
        Stage.Advance(1.5);
        Assert.False(APILollipopSupport.HasTimeLollipop());
    }

    /// <summary>The chef shows the way to the shop once, and the boosters of the lesson cost nothing.</summary>
    [Fact]
    public void TheFirstBoostersOfTheShopAreFree()
    {
        EnterWithFirstFinished();
        var (currency, lessons) = (GameStage.Data.currency, GameStage.Data.tutorial);
        lessons.SetInt("cache_flashfry_2", 1);
        currency.SetGem(100);
        var owned = currency.GetBooster(BOOST_TYPE.FLASH_FRY);
        // Starts the pass that opens what is due on the map, here the shop lesson prepared by the
        // flag above.
        MapController.Instance.CanAutoPopLists();
        Stage.Advance(1.5);
        Stage.Tap(WorldMapUIController.Instance.btnShop.Node);
        Stage.Advance(2.5);
        // Up to eight taps without a pause, as long as the card is there. However many hit, the
        // gems stay at 100 and exactly three boosters are added.
        for (var click = 0; click < 8 && GetWorldPos.Find("boost_flash") is { } card; click++) Stage.Tap(Screen.FromWorld(card)); // in a hurry
        Stage.Advance(1);
        Assert.Equal((100, 1), (currency.Gems, lessons.GetInt("buy_flashfry")));
        Assert.Equal(owned + 3, currency.GetBooster(BOOST_TYPE.FLASH_FRY));
        Assert.False(TutorialMapManager.IsShowing);
    }
}
