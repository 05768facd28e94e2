/*
 * Plays the fortnightly special event through its real screens: intro, card overview, level goal,
 * level, result, card, gift and closing letter. The constructor runs before each test and leaves
 * the map open with the event unlocked and a known set of cards. The helpers carry the player
 * along: WaitFor clears the map's other popups, PlayNextLevel enters a level, TakeCard and
 * TakeGift collect what it brought. Progress lives in the static SpecialEventManager, so tests can
 * jump ahead by setting its level, card and gift keys together.
 */
using EventSP;
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Events;

/// <summary>The special event, from the map to its levels and back, as the player taps.</summary>
public sealed class PostcardTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    /// <summary>
    /// The cards and levels change with the fortnight, so the clock is first moved on until Voyage
    /// is 1. The winning scores that the tests expect, such as 14 and 18, hold for that set.
    /// </summary>
    public PostcardTests()
    {
        while (GameConfigManager.Instance.tableSpecialEvent.data!.Voyage != 1) NextFortnight();
        SpecialEventManager.SetEventData(GameConfigManager.Instance.tableSpecialEvent.data);
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, 1, 999, 1, true);
        for (var level = 1; level <= 29; level++) GameStage.Player.SetLevelStage(1, level, 1);
        // Marks the level gifts of restaurant 1 as claimed, so that a gift box seen in a test
        // comes from the event.
        foreach (var gift in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(1, gift.level);
        GameStage.Player.SetRestaurantLevels(1, 29);
        GameStage.Player.SetRestaurantLevels(3, 9);
        SpecialEventManager.eventData!.unlockLevel = SpecialEventManager.eventData.unlockBtn = new(3, 5, 1);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(3);
    }

    /// <summary>
    /// The clock alone is not enough: the loop in the constructor reads Voyage from the table's
    /// data, which Renew brings up to the new date.
    /// </summary>
    void NextFortnight()
    {
        Stage.Now = Stage.Now.AddDays(14);
        GameConfigManager.Instance.tableSpecialEvent.data!.Renew();
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    /// <summary>
    /// Fails if no such component is in the scene. The false allows derived types as well.
    /// </summary>
    static T Popup<T>() where T : Component => Assert.IsType<T>(Scenes.First<T>(), false);

    void Press(Component screen, string button)
    {
        TestStage.ButtonIn(screen, button).Click();
        Stage.Advance(1);
    }

    /// <summary>Closes what else the map has to say, and comes back to it, as it invites to one thing at a time.</summary>
    T WaitFor<T>() where T : UIPopWindows
    {
        // Makes at most twenty attempts, three seconds apart. If the screen has not come by then,
        // Popup below fails the test.
        for (var news = 0; news < 20 && Scenes.First<T>() == null; news++)
        {
            // An open gift box is dealt with first, then any other popup. With neither in the way,
            // the map is loaded again so that it can issue its next invitation, but not while a
            // special level is marked as being played.
            if (UIUtils.AnyGiftBoxActive()) GameRewardController.Instance?.OnClaimDone();
            else if (Scenes.First<UIPopWindows>() is { } other) other.OnClickBtnClose();
            else if (!SpecialEventManager.IsPlaySpecialEvent()) Scenes.Load(SceneName.SCENE_MAP);
            Stage.Advance(3);
        }
        return Popup<T>();
    }

    /// <summary>
    /// Expects the card overview to be open, and returns only when the level really runs, as its
    /// data is not to be relied on earlier.
    /// </summary>
    void PlayNextLevel()
    {
        Press(Popup<UISpecialEvent>(), "btnPlay");
        Press(Popup<EventSP.UILevelGoal>(), "btnPlay");
        Stage.Until(() => GameplayManager.LevelStarted, 20, "playing");
    }

    /// <summary>Back from a won level: its card is turned over and goes to its place.</summary>
    void TakeCard()
    {
        Press(Popup<EventSP.UIGameWin>(), "btnGreat");
        WaitFor<UISpecialEvent>();
        Stage.Advance(4);
        Press(Popup<UISpecialEvent>(), "blurBtn");
        Stage.Advance(6);
    }

    /// <summary>
    /// Asserts the gift box first, so a missing gift fails here and not later in a sum of gems.
    /// </summary>
    void TakeGift()
    {
        Assert.True(UIUtils.AnyGiftBoxActive());
        GameRewardController.Instance!.OnClaimDone();
        Stage.Advance(4);
    }

    [Fact]
    public void From_the_first_card_to_the_letter()
    {
        Press(WaitFor<UIIntroSpecialEvent>(), "btnPlay");
        Stage.Advance(2);
        PlayNextLevel();
        Assert.Equal((1, 1, 14), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore));
        Assert.True(RestaurantController.Instance!.IsUnlocked("Fryer", APIManager.Instance.GetUpgradeDatas()));
        var (coins, hearts) = (GameStage.Data.currency.Coins, HeartController.GetCurrentHeart());
        // These coins belong to the event level. The purse, the hearts and the 29 levels of
        // restaurant 1 must be the same after the win.
        GameplayManager.Coin = 130;
        GameplayManager.Instance.OnLevelCompleted(true);
        Stage.Advance(4);
        TakeCard();
        // The first card brings no gift, so no box may be open.
        Assert.Equal((1, true, false), (SpecialEventManager.GetLevel(), SpecialEventManager.IsShowUnlockCard(1), UIUtils.AnyGiftBoxActive()));
        Assert.Equal((coins, hearts, 29), (GameStage.Data.currency.Coins, HeartController.GetCurrentHeart(), GameStage.Player.GetRestaurantLevels(1)));
        Popup<UISpecialEvent>().OnClickBtnClose();
        Stage.Advance(2);

        // Jumps to the last level but one. Card 7 is marked as shown too, or it would be turned
        // over before card 8.
        SpecialEventManager.SetLevel(7);
        SpecialEventManager.SetKeyUnlockCard(7);
        WorldMapUIController.Instance!.specialEventButton.OnClickBtnEvent(null);
        Stage.Advance(2);
        PlayNextLevel();
        var gems = GameStage.Data.currency.Gems;
        GameplayManager.Instance.OnLevelCompleted(true);
        Stage.Advance(4);
        TakeCard();
        TakeGift();
        // The eighth win completes the event, and its gift is worth 25 gems.
        Assert.Equal((gems + 25, true), (GameStage.Data.currency.Gems, SpecialEventManager.IsCompleteEvent()));

        // A fortnight later there are other cards, but first comes the letter of these.
        var last = SpecialEventManager.GetCard(8);
        // The time moves on while the overview is still open; closing it must then bring the
        // letter before any new cards.
        Stage.Now = Stage.Now.AddDays(14);
        Popup<UISpecialEvent>().OnClickBtnClose();
        Stage.Advance(2);
        Popup<UILetter>().OnClickBtnClose();
        Stage.Advance(2);
        Assert.Equal((0, false, true), (SpecialEventManager.GetLevel(), SpecialEventManager.IsCompleteEvent(), SpecialEventManager.IsShowEventPopup()));
        // The same number has to give another card now, which shows that the set was exchanged.
        Assert.True(SpecialEventManager.GetCard(8) is { } other && other != last);
    }

    [Fact]
    public void Gifts_of_won_levels_outlive_the_event()
    {
        SpecialEventManager.SetLevel(8);
        // Gift 3 has been claimed already, so it must not be among the late gifts.
        SpecialEventManager.SetKeyClaimGift(3);
        // While the event runs there are no late gifts, as the player can still collect them
        // there.
        Assert.Empty(SpecialEventManager.TakeLateGifts());
        SpecialEventManager.CachePlaySpecialEvent();
        Stage.Now = Stage.Now.AddDays(14);
        Assert.Empty(SpecialEventManager.TakeLateGifts()); // the event still shows what the level has brought
        // With the mark of a played level gone, nothing else will show these gifts, so the map has
        // to hand them out.
        SpecialEventManager.ResetCacheSpecialEvent();
        PopupManager.Instance.ClearAllPopWindows();
        var gems = GameStage.Data.currency.Gems;
        Scenes.Load(SceneName.SCENE_MAP);
        for (var news = 0; news < 10 && !UIUtils.AnyGiftBoxActive(); news++)
        {
            Scenes.First<UIPopWindows>()?.OnClickBtnClose();
            Stage.Advance(3);
        }
        TakeGift();
        // The gifts still open add up to 35 gems. A further call returns nothing, so they cannot
        // be given twice.
        Assert.Equal((gems + 35, true), (GameStage.Data.currency.Gems, SpecialEventManager.TakeLateGifts().Count == 0));
    }

    /// <summary>A rush hour shows no combos.</summary>
    [Fact]
    public void The_coins_of_a_rush_hour_add_up()
    {
        // With five levels done, the next one is the rush hour.
        SpecialEventManager.SetLevel(5);
        Press(WaitFor<UIIntroSpecialEvent>(), "btnPlay");
        Stage.Advance(2);
        PlayNextLevel();
        (GameplayManager.Coin, GameplayManager.CoinByTips, GameplayManager.CoinByCombo) = (260, 10, 15);
        GameplayManager.Instance.OnLevelCompleted(true);
        Stage.Advance(6);
        List<Label> labels = [];
        Popup<EventSP.UIGameWin>().Node.GetBelow<WinCoins>()!.Node.AllBelow(labels);
        // The first figure is what remains without the tips: 260 - 10 = 250. The 15 coins by combo
        // are shown as 0 and stay within the 250, so that 250 + 10 + 0 gives the total of 260.
        // Hidden labels and those without digits are left out.
        Assert.Equal(["250", "10", "0", "+260"], labels.Where(label => label.Node.ActiveInScene && label.Text.Any(char.IsDigit)).Select(label => label.Text));
    }

    /// <summary>Another event's screen comes first on the map, and its button leads to the card of an ordinary level.</summary>
    [Fact]
    public void The_card_of_a_won_level_comes_after_a_look_at_the_next_level()
    {
        WaitFor<UIIntroSpecialEvent>().OnClickBtnClose();
        Stage.Advance(2);
        PopupManager.Instance.ClearAllPopWindows();
        TutorialMapManager.ListTutorial.Clear(); // the chef would speak on that card
        // Together with level 1 this leaves the state after a won level whose card has not been
        // shown yet.
        SpecialEventManager.CachePlaySpecialEvent();
        SpecialEventManager.SetLevel(1);
        GameConfigManager.Instance.tableTsmEvent.unlock_at = new(1, 28, 1);
        GameStage.Data.dataTsmEvent.SetInt("intro" + DataUtils.Key(TsmEvent.EventManager.eventID), 0);
        Scenes.Load(SceneName.SCENE_MAP);
        var book = WaitFor<TsmEvent.UITsmBook>();
        Press(book, "btnDownload");
        Press(book, "btnFind");
        Stage.Advance(2);
        // Closing the goal of the ordinary level returns to the map, where the card has to be
        // shown at last.
        Popup<LevelGoalController>().OnClickBtnClose();
        WaitFor<UISpecialEvent>();
        // The card counts as shown, and the mark of a played level is gone, so the card will not
        // come again.
        Assert.Equal((true, false), (SpecialEventManager.IsShowUnlockCard(1), SpecialEventManager.IsPlaySpecialEvent()));
    }

    [Fact]
    public void A_lost_level_can_be_played_again_and_left()
    {
        Press(WaitFor<UIIntroSpecialEvent>(), "btnPlay");
        Stage.Advance(2);
        SpecialEventManager.SetLevel(3);
        SpecialEventManager.SetKeyUnlockCard(3);
        SpecialEventManager.SetKeyClaimGift(3);
        // The overview is already open and has read the old progress; showing it again makes it
        // take up level 3.
        Popup<UISpecialEvent>().OnShow();
        PlayNextLevel();
        // The first round loses and plays the level again. The second loses too, but stops at the
        // goal popup, which is then closed to leave the level.
        for (var tries = 0; tries < 2; tries++)
        {
            GameplayManager.Instance.OnLevelCompleted(false);
            Stage.Advance(3);
            Press(Popup<EventSP.UIGameLose>(), "btnRetry");
            if (tries == 1) break;
            Press(Popup<EventSP.UILevelGoal>(), "btnPlay");
            Stage.Until(() => GameplayManager.LevelStarted, 20, "playing again");
            // After three won levels the fourth is played, and a retry must load that same level
            // with its winning score of 18.
            Assert.Equal((4, 18), (GameplayManager.CurrentLevel, GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore));
        }
        Popup<EventSP.UILevelGoal>().OnClickBtnClose();
        WaitFor<UISpecialEvent>();

        var hearts = HeartController.GetCurrentHeart();
        PlayNextLevel();
        GameplayManager.Instance.OnPausePopupButtonPressed_Back();
        WaitFor<UISpecialEvent>();
        // Leaving through the pause popup costs no heart, and the progress stays at level 3.
        Assert.Equal(hearts, HeartController.GetCurrentHeart());
        Assert.Equal((3, false), (SpecialEventManager.GetLevel(), SpecialEventManager.IsPlaySpecialEvent()));
    }
}
