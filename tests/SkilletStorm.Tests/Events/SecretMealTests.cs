using KD.Event.Common;
using SkilletStorm.Tests.Data;
using TsmEvent;
using Meals = TsmEvent.EventManager;

namespace SkilletStorm.Tests.Events;

/// <summary>The book of secret meals, without a server: a new meal every Monday.</summary>
public sealed class SecretMealTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;
    static DataTsmEvent Saved => GameStage.Data.dataTsmEvent;
    static UITsmBook Book => UITsmBook.Instance!;
    static BookView Leaves => Book.Node.GetBelow<BookView>()!;

    /// <summary>A player who is far enough, and whom the map has nothing else to tell.</summary>
    void Begin()
    {
        GameStage.Player.SetRestaurantLevels(1, 25);
        for (var level = 1; level <= 25; level++) GameStage.Player.SetLevelStage(1, level, 1);
        GameUtils.GetDataRest(1).Stars = 25;
        while (StarGiftBoxManager.GetDueBox(1) is { } box) StarGiftBoxManager.Claim(1, box);
        foreach (var gate in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(1, gate.level);
        GameStage.Data.tutorial.SetInt("next_level", 1);
        DailyBonusManager.Claim();
    }

    void GoToMap()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
    }

    static Node? Find(Node node, string name)
    {
        if (node.Name == name && node.ActiveInScene) return node;
        foreach (var child in node.Children)
            if (Find(child, name) is { } found) return found;
        return null;
    }

    /// <summary>Takes whatever boxes open, until there are none.</summary>
    void TakeGifts()
    {
        Stage.Advance(4);
        while (UIUtils.AnyGiftBoxActive())
        {
            Stage.Advance(4);
            GameRewardController.Instance?.OnClaimDone();
            Stage.Advance(4);
        }
    }

    [Fact]
    public void A_meal_from_the_first_page_to_its_gift()
    {
        Begin();
        Saved.SetInt("intro" + DataUtils.Key(Meals.eventID), 0);
        GoToMap();
        Stage.Until(() => UITsmBook.Instance.IsAlive(), 20, "opened by itself");
        Stage.Advance(1);
        Stage.Tap(Find(Book.Node, "btnDownload")!);
        Stage.Advance(1);
        Assert.Equal((1, 1, true), (Leaves.CurrentPaper, Meals.eventData!.bundle_id, Meals.IsReadyToPlay()));
        Stage.Tap(Book.btnClose!.Node);
        Stage.Advance(2);

        var atStake = DontGiveUpController.DontGiveUpData.OfEvents().tsmItemData!;
        Meals.OnGameWin();
        Assert.Equal(1, Saved.GetModel(Meals.eventID, atStake.item_id).score);
        GoToMap();
        Stage.Until(() => Meals.lastAddScore == 0, 20, "flown");
        Stage.Advance(4);
        Assert.True(UITopbarManager.Instance!.canTouchTopBar);

        for (var wins = 1; wins < 30; wins++) Meals.OnGameWin(); // more than there is to find
        Assert.All(Meals.eventData!.items, item => Assert.Equal(item.score, Saved.GetModel(Meals.eventID, item.item_id).score));
        var gems = GameStage.Data.currency.Gems;
        GoToMap();
        Stage.Until(() => UITsmBook.Instance.IsAlive(), 20, "opened for the gifts");
        TakeGifts();
        Assert.Equal(gems + 3, GameStage.Data.currency.Gems);
        Stage.Until(() => TutorialMapManager.Instance.IsShowingTut("tut_tsm"), 5);
        Stage.Advance(1);
        Stage.Tap(Find(Book.Node, "btnCook")!);
        Stage.Advance(6);
        TakeGifts();
        Assert.Equal((gems + 15, true), (GameStage.Data.currency.Gems, Saved.GetModelData(Meals.eventID).IsClaimFinishItem()));
        Book.OnClickBtnCook();
        Stage.Advance(6);
        Assert.False(UIUtils.AnyGiftBoxActive());
        Stage.Tap(Book.btnClose!.Node);
        Stage.Advance(2);

        // The next week there is another, and the player can turn back to the first one.
        Stage.Now = Stage.Now.AddDays(7);
        DailyBonusManager.Claim();
        GoToMap();
        Stage.Until(() => UITsmBook.Instance.IsAlive(), 20, "opened for the next meal");
        Stage.Advance(1);
        Stage.Tap(Find(Book.Node, "btnDownload")!);
        Stage.Advance(1);
        Assert.Equal((2, 4), (Leaves.CurrentPaper, Meals.eventData!.bundle_id));
        Stage.Drag(new(500, 500), new(1400, 500));
        Stage.Advance(1);
        Assert.Equal(1, Leaves.CurrentPaper);
    }
}
