/*
 * Plays the book of secret meals: a weekly event whose items are found by winning levels, whose
 * gifts are taken from boxes and whose meal is cooked at the end. SecretMealTests runs on a stage
 * with screens; Begin prepares a player who may see the book, and GoToMap loads the map, which
 * opens the book by itself when there is something to show. Progress is kept in the saved event
 * data by event id, so a past week can be rebuilt there and paid later. SecretMealFileTests uses a
 * server instead and fetches the files of a meal that the game does not have.
 */
using KD.Event.Common;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server;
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
        GameUtils.GetDataRest(1).Stars = 25;
        // The unlock point is set here, so the tests do not depend on the one in the table.
        GameConfigManager.Instance.tableTsmEvent.unlock_at = new(1, 28, 1);
        GameStage.WinFirst(27);
    }

    void GoToMap()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
    }

    /// <summary>
    /// Depth first, and hidden nodes do not match: a "btnCook" on a page that is not showing is
    /// passed over and the search goes on. Null when nothing visible has the name.
    /// </summary>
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
        // The box may close by itself during the wait, so the controller is allowed to be null.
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
        // Marks the introduction of this event as not yet seen, which makes the map open the book.
        Saved.SetInt("intro" + DataUtils.Key(Meals.eventID), 0);
        GoToMap();
        Stage.Until(() => UITsmBook.Instance.IsAlive(), 20, "opened by itself");
        Stage.Advance(1);
        Stage.Tap(Find(Book.Node, "btnDownload")!);
        Stage.Advance(1);
        Assert.Equal((1, 1, true), (Leaves.CurrentPaper, Meals.GetEventData()!.bundle_id, Meals.IsReadyToPlay()));
        Stage.Tap(Book.btnClose!.Node);
        Stage.Advance(2);

        // Read before the win, because the item shown as at stake is the one that the win must
        // raise.
        var atStake = DontGiveUpController.DontGiveUpData.AtStake(GAMEPLAY_POPUP_TYPE.LOST_HEART).tsmItemData!;
        Meals.OnGameWin();
        Assert.Equal(1, Saved.GetModel(Meals.eventID, atStake.item_id).score);
        GoToMap();
        // The map lets the new item fly to the book and sets lastAddScore back to 0; until then
        // the top bar is blocked.
        Stage.Until(() => Meals.lastAddScore == 0, 20, "flown");
        Stage.Advance(4);
        Assert.True(UITopbarManager.Instance!.canTouchTopBar);

        // Counts from 1 because one win is already in. Scores stop at what each item needs,
        // however many wins follow.
        for (var wins = 1; wins < 30; wins++) Meals.OnGameWin(); // more than there is to find
        Assert.All(Meals.GetEventData()!.items, item => Assert.Equal(item.score, Saved.GetModel(Meals.eventID, item.item_id).score));
        var gems = GameStage.Data.currency.Gems;
        GoToMap();
        Stage.Until(() => UITsmBook.Instance.IsAlive(), 20, "opened for the gifts");
        TakeGifts();
        // Noted after the wins: the gifts of the items bring 3 gems, and cooking adds another 12,
        // which makes the 15 below.
        Assert.Equal(gems + 3, GameStage.Data.currency.Gems);
        Stage.Until(() => TutorialMapManager.Instance.IsShowingTut("tut_tsm"), 5);
        Stage.Advance(1);
        Stage.Tap(Find(Book.Node, "btnCook")!);
        Stage.Advance(6);
        TakeGifts();
        Assert.Equal((gems + 15, true), (GameStage.Data.currency.Gems, Saved.GetModelData(Meals.eventID).IsClaimFinishItem()));
        // Cooking a second time must not open another box.
        Book.OnClickBtnCook();
        Stage.Advance(6);
        Assert.False(UIUtils.AnyGiftBoxActive());
        Stage.Tap(Book.btnClose!.Node);
        Stage.Advance(2);

        // The next week there is another, and the player can turn back to the first one.
        Stage.Now = Stage.Now.AddDays(7);
        // Claimed before the map loads, so that the daily bonus does not come up before the book.
        DailyBonusManager.Claim();
        GoToMap();
        Stage.Until(() => UITsmBook.Instance.IsAlive(), 20, "opened for the next meal");
        Stage.Advance(1);
        Stage.Tap(Find(Book.Node, "btnDownload")!);
        Stage.Advance(1);
        Assert.Equal((2, 4), (Leaves.CurrentPaper, Meals.GetEventData()!.bundle_id));
        // Dragging to the right turns back one paper, from 2 to 1.
        Stage.Drag(new(500, 500), new(1400, 500));
        Stage.Advance(1);
        Assert.Equal(1, Leaves.CurrentPaper);
    }

    [Fact]
    public void A_login_that_fails_leaves_the_book_open()
    {
        // No event has been loaded here; the listener has to cope with a login that brings no
        // data.
        new Node("Listener").Add<SupportListener>();
        EventManager.RaiseAfterLoginEvent(null, true);
        Assert.True(Meals.CanShowBtn());
    }

    [Fact]
    public void The_week_turns_while_the_map_is_open()
    {
        Begin();
        var week = Meals.eventID;
        DateTimeUtils.TryParseExactFormat(Meals.GetEventConfig()!.time_to, out var end);
        // Five seconds remain. GoToMap uses 2 of them and the wait goes on for 8, so the week ends
        // while the map is open, and the new event must take over without another load.
        Stage.Now = DateTime.SpecifyKind(end, DateTimeKind.Utc).AddSeconds(-5);
        GoToMap();
        Stage.Advance(8);
        Assert.Equal((week + 1, true), (Meals.eventID, WorldMapUIController.Instance!.tsmEventBtn!.Node.Active));
    }

    [Fact]
    public void The_screen_of_one_meal_cooks_and_pays_once()
    {
        Begin();
        var meal = Meals.FindMeal(1)!;
        // Saves a meal whose items are complete but not yet claimed, without playing the levels.
        Saved.SaveModelData(new(Meals.eventID) { bundle_id = 1, join = 1, items = [.. meal.items.Select(item => new ModelDataChild(item.item_id) { score = item.score })] });
        var gems = GameStage.Data.currency.Gems;
        PopupManager.Instance.OpenPopupWindows(TsmEvent.UIEvent.Template, popup => ((TsmEvent.UIEvent)popup!).Init(meal));
        // The gifts of the items come first, and the button for cooking shows once they are taken.
        TakeGifts();
        var screen = Scenes.First<TsmEvent.UIEvent>()!;
        Assert.NotNull(Find(screen.Node, "btnCook"));
        // The second try must leave the total at 15, which covers the items and the meal together.
        for (var tries = 0; tries < 2; tries++)
        {
            screen.OnClickBtnCook();
            Stage.Advance(4);
            TakeGifts();
            Assert.Equal(gems + 15, GameStage.Data.currency.Gems);
        }
    }

    /// <summary>What was complete when an event ended comes later, one gift at each visit, and the meal's with the first.</summary>
    [Fact]
    public void Gifts_of_a_past_event_are_not_lost()
    {
        Begin();
        var meal = Meals.FindMeal(1)!;
        // An id one below the current one makes the saved progress belong to last week.
        var (past, gems) = (Meals.eventID - 1, GameStage.Data.currency.Gems);
        Saved.SaveModelData(new(past) { bundle_id = 1, join = 1, items = [.. meal.items.Select(item => new ModelDataChild(item.item_id) { score = item.score })] });
        // The numbers are the items still unclaimed after each visit. The meal's own gift is
        // expected as claimed from the first visit on.
        foreach (var left in (int[])[3, 2, 1, 0])
        {
            var isOver = false;
            // The call returns an action that has to be run; it reports through the callback when
            // it is done, also when no gift is left.
            Meals.CanAutoPopupUnClaimItem(() => isOver = true)();
            TakeGifts();
            Assert.Equal((true, left, true), (isOver, meal.items.Count(item => !Meals.IsClaimed(past, item)), Meals.IsClaimed(past, meal.final_item)));
        }
        Assert.Equal(gems + 15, GameStage.Data.currency.Gems);
    }

    /// <summary>Events one after the other, with the newest restaurant in each of them, and the restaurants whose meals they bring.</summary>
    [Theory]
    [InlineData("1 1 1 1", "31 32 41 51")] // all of one restaurant, then those of the next
    [InlineData("1 2 3 3", "31 41 51 11")] // the player overtakes the book; after the last there is the first of all
    [InlineData("1 4 4 5", "31 11 31 32")] // at the end of the map the book begins anew
    [InlineData("1 2 3 3 4 4", "31 41 51 11 31 32")] // unless it has just done so
    public void Every_event_brings_another_meal(string newest, string expected)
    {
        // Six meals, with the restaurant as the tens digit: 32 belongs to restaurant 3. Meal 33 is
        // hidden and must be skipped, so in the first case 41 follows 32.
        GameConfigManager.Instance.tableTsmEvent.event_data =
            [.. ((int[])[11, 31, 32, 33, 41, 51]).Select(id => new EventData { bundle_id = id, map_id = id / 10, hide = id == 33 ? 1 : 0, final_item = new() })];
        Begin();
        List<int> meals = [];
        foreach (var restaurant in newest.Split(' ').Select(int.Parse))
        {
            // Restaurants open up to the newest one before the event is chosen, because the choice
            // depends on how far the player has come.
            for (var open = 1; open <= restaurant; open++) APIItemMapSupport.UpdateKeyUnlockForRest(open);
            Meals.InitializeData();
            meals.Add(Meals.GetEventData()!.bundle_id);
            // A week later the next InitializeData finds a new event and has to choose again.
            Stage.Now = Stage.Now.AddDays(7);
        }
        Assert.Equal(expected, string.Join(' ', meals));
    }

    [Fact]
    public void A_meal_that_an_older_save_has_forgotten_does_not_come_again_at_once()
    {
        Begin();
        Meals.InitializeData();
        var last = Meals.GetEventData()!;
        // Removes the restaurant of the last meal from the cache, as if it had not been noted. The
        // next choice must still differ from the meal just played.
        EventDictCache.RemoveMapIdFromDictEventCached(last.map_id);
        Stage.Now = Stage.Now.AddDays(7);
        Meals.InitializeData();
        Assert.NotEqual(last, Meals.GetEventData());
    }
}

/// <summary>
/// Follows a meal's file from the server to the page of the book, including a failed download.
/// </summary>
public sealed class SecretMealFileTests
{
    /// <summary>A meal that is newer than the game: its pictures come from the server, at the second try.</summary>
    [Fact]
    public void A_new_meal_is_fetched_when_the_book_is_opened()
    {
        const string file = "event_tsm9";
        using var stage = new ServerStage();
        stage.LogIn();
        // A known bundle is served under a new name, so the content is valid but not among the
        // game's own files.
        stage.Server.Files.AddMeal(file, File.ReadAllBytes(Path.Combine(Content.FindFolder(), "bundles", "event_tsm1")));
        // Both mirrors fail at first, which makes the first tap end in the window about the
        // connection.
        foreach (var mirror in (string[])["files/a/", "files/b/"]) stage.Server.Mischief.Answer(mirror + file, Reply.Http(500));
        var isKnown = false;
        Cores.ServiceContainer.Instance.FileService.FetchRemoteFileMetasFirtTime(isReady => isKnown = isReady,
            Json.Write(new { version = 999_999, url = stage.Server.Url + "/files/remote_metas.txt" }));
        stage.Until(() => isKnown, 30);
        var table = GameConfigManager.Instance.tableTsmEvent;
        // The new meal borrows its items from meal 1. The right side is evaluated before the
        // assignment, so meal 1 can still be found although the table holds just meal 9
        // afterwards.
        table.event_data = [new() { bundle_id = 9, map_id = 3, items = Meals.FindMeal(1)!.items, final_item = Meals.FindMeal(1)!.final_item }];
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        // Puts the player exactly at the point where the table unlocks the event.
        DataManager.GetInstance().SetRestaurantLevels(table.unlock_at!.RestID, table.unlock_at.NumLevel);
        TimeUtils.SyncServerTime(stage.Now);
        Meals.GetEvent();
        stage.Until(Meals.CanShowBtn, 10);
        Assert.Equal(MealCalendar.Current.time_to, Meals.GetEventConfig()!.time_to); // whoever played without a server finds the same event there

        PopupManager.Instance.OpenPopupWindows(Meals.Book, popup => ((UITsmBook)popup!).Init());
        stage.Advance(1);
        var start = UITsmBook.Instance!.Node.GetBelow<UITsmDownloadAllPage>()!.Node.Find("panel/notDownloadedRoot/btnDownload")!;
        stage.Tap(start);
        // A failed download shows in two signs together: the button is back and the window about
        // the connection is open.
        stage.Until(() => start.ActiveInScene && PopupManager.Instance.IsActivePopup("Prefabs/UI/Map/UIMsgBoxno_internet"), 120, "failed");
        Assert.False(Meals.IsReadyToPlay());
        // The window has to be closed first, since it lies over the button that is tapped again.
        PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/UIMsgBoxno_internet")!.OnClickBtnClose();
        stage.Advance(1);
        stage.Tap(start);
        stage.Until(Meals.IsReadyToPlay, 120, "there");
        stage.Advance(1);
        Assert.Equal(9, UITsmBook.Instance!.GetCurrentIntroPage()!.eventData.bundle_id);
    }
}
