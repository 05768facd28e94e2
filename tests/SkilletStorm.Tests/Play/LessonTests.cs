/*
 * Plays levels with their lessons switched on and checks that a player who obeys, dawdles or taps
 * at random gets through. LevelStage enters a level, TutorialManager runs its lesson, and the
 * helpers at the end stand in for the player: Follow answers the current focus and Asked finds the
 * node that the lesson wants touched. Because lessons wait for the player, the tests alternate
 * between passing time and answering, with a limit on the rounds so that a stuck lesson fails
 * instead of hanging. LevelPlayer then plays the rest of a level where its end matters.
 */
using Gameplay;

namespace SkilletStorm.Tests.Play;

public sealed class LessonTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Who_does_as_the_chef_says_gets_through_every_lesson_and_wins(int restaurant)
    {
        // Failures are collected over the whole restaurant, so one run names all the levels that
        // go wrong.
        List<string> stuck = [];
        foreach (var level in LevelsWithLessons(restaurant))
        {
            // The stage is disposed at the end of each round, also on continue, before the next
            // level opens its own.
            using var game = new LevelStage();
            game.Shop(restaurant, level - 1, 200 * (level - 1)); // what the levels before paid
            game.Enter(restaurant, level, withLesson: true);
            if (!TutorialManager.HasTutorial()) stuck.Add($"level {level} teaches nothing");
            // Gives the lesson at most 120 half seconds, which is one minute of game time.
            for (var wait = 0; wait < 120 && TutorialManager.HasTutorial(); wait++)
            {
                game.Stage.Advance(0.5);
                Follow();
            }
            if (TutorialManager.HasTutorial())
            {
                stuck.Add($"the lesson of level {level} does not end");
                continue;
            }
            // Other lessons come the first time that something happens.
            var player = new LevelPlayer(game.Stage);
            // Plays one second at a time, for at most 300, until Play reports that it is done.
            // Follow goes in between because a late lesson would otherwise block the player.
            for (var second = 0; second < 300 && !player.Play(1); second++) Follow();
            // A level that merely ended is not enough. The last five diary entries tell what the
            // player was doing when it went wrong.
            if (GameplayManager.PreviousGameplayState != PREVIOUS_GAMEPLAY_STATE.WON)
                stuck.Add($"level {level} is not won after its lesson: {string.Join("; ", player.Diary.TakeLast(5))}");
        }
        Assert.True(stuck.Count == 0, string.Join("\n", stuck));
    }

    [Fact]
    public void Neither_food_nor_a_combo_suffers_while_the_chef_speaks()
    {
        using var game = new LevelStage();
        game.Enter(1, 1, withLesson: true);
        var grill = RestaurantController.Instance!.TryGetHierachyItem("Grill")!.GetPart(0);
        FollowUntil(() => grill.AnimationName == "cooked");
        // Nobody answers the lesson during these 30 seconds, so the chef is still speaking and
        // time in the kitchen has to stand.
        game.Stage.Advance(30);
        Assert.Equal("cooked", grill.AnimationName);
        // The cooked animation leads on to burning, so it may have moved by a twentieth at most.
        Assert.InRange(grill.SpinePercent, 0, 0.05f);
        FollowUntil(() => GameplayManager.ServedFoodNumber == 1);
        game.Stage.Advance(1);
        var left = UIManager.Instance.ComboFill;
        game.Stage.Advance(30);
        // The fill must be above zero as well as unchanged, since an empty combo bar would stay
        // the same anyway.
        Assert.Equal((true, left), (left > 0, UIManager.Instance.ComboFill));

        // Gives up silently after 120 rounds, about a minute. The check that follows each call
        // then shows what was not reached.
        void FollowUntil(Func<bool> done)
        {
            for (var wait = 0; wait < 120 && !done(); wait++)
            {
                Follow();
                game.Stage.Advance(0.5);
            }
        }
    }

    /// <summary>Also with a double click, by who has none: it neither takes one nor opens the shop.</summary>
    [Theory]
    [InlineData(7, BOOST_TYPE.LOLLIPOP, 0)]
    [InlineData(7, BOOST_TYPE.LOLLIPOP, 2)]
    [InlineData(15, BOOST_TYPE.HAPPY_HOUR, 0)]
    [InlineData(20, BOOST_TYPE.GROCERIES, 0)]
    public void The_first_try_of_a_booster_is_on_the_chef(int level, BOOST_TYPE booster, int owned)
    {
        using var game = new LevelStage();
        Data.GameStage.Player.SetRestaurantLevels(1, level - 1);
        Data.GameStage.Data.currency.SetBooster(booster, owned);
        game.Enter(1, level, withLesson: true);
        // The place is worked out before the lesson starts, and later taps go to this point on the
        // screen rather than to the node.
        var button = Screen.FromWorld(UIManager.Instance.BoostButtonWorldPosition(booster));
        game.Stage.Until(UIFocusHelper.IsActiveFocus, 20, "the lesson");
        game.Stage.Advance(1);
        var guest = CustomersManager.Instance.CurrentActiveBubbles()[0];
        // The lollipop is taught on a guest who has become angry, the other boosters on one who
        // has not.
        Assert.Equal(booster == BOOST_TYPE.LOLLIPOP, guest.AnimationCurrentTimeBar == CUSTOMER_STATE.ANGRY);
        // Some lessons first want their text confirmed, and the booster button is asked for only
        // after that.
        if (Asked()!.Name == "btnOke") game.Stage.Tap(Asked()!);
        game.Stage.Advance(1);
        game.Stage.Tap(button);
        // The first tap finishes the lesson and uses the free booster. The second comes without a
        // pause and must neither spend an owned one nor, with none owned, open the shop.
        game.Stage.Tap(button);
        Assert.False(TutorialManager.HasTutorial());
        game.Stage.Advance(2);
        Assert.Equal((owned, false), (Data.GameStage.Data.currency.GetBooster(booster), GameplayManager.Instance.IsShowingGameplayPopup));
        // The booster must really have worked: happy hour is running, groceries have served the
        // guest or closed the order, and after a lollipop the angry bar is calm again.
        Assert.Equal((booster == BOOST_TYPE.HAPPY_HOUR, booster == BOOST_TYPE.GROCERIES, CUSTOMER_STATE.IDLE),
            (GameplayManager.Instance.IsUsingBoost_HappyHour, guest.IsCompleted || !guest.IsActiveBubble, guest.AnimationCurrentTimeBar));
    }

    [Fact]
    public void Of_several_words_at_once_the_last_are_heard_and_taps_come_back()
    {
        using var game = new LevelStage();
        TutorialManager.LoadBundle();
        foreach (var term in new[] { "burnt", "combo", "clock" })
        {
            TutorialManager.ShowBubble("Tutorial/" + term, default, default, true, true, null, false, false, false, MC_EMOTION.SMILE, null, null);
            // The next bubble comes after 0.05 seconds, while the one before is still appearing.
            game.Stage.Advance(0.05);
        }
        game.Stage.Advance(1);
        List<Label> shown = [];
        Scenes.All(shown);
        Assert.Contains(I18nExtension.GetTextI18n("Tutorial/clock"), shown.Select(label => label.Text));
        // Overlapping bubbles must not leave input switched off, or the player could not go on.
        Assert.True(Input.Enabled);
    }

    /// <summary>Before, during and after the lesson, wherever a finger can land.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Who_taps_wildly_still_gets_through_the_first_level(int seed)
    {
        using var game = new LevelStage();
        game.Enter(1, 1, seed: seed, withLesson: true);
        // The same seed drives the level and the taps, so a failing case can be repeated.
        var finger = new Random(seed);
        for (var taps = 0; taps < 400 && GameplayManager.LevelStarted && !GameplayManager.Instance.IsShowingGameplayPopup; taps++)
        {
            // Taps 0, 4, 8 and so on hit what the lesson asks for, if it asks for anything. The
            // others land at random, with x from 140 to 1899 and y from 20 to 899.
            game.Stage.Tap(taps % 4 == 0 && Asked() is { } node ? TestStage.Middle(node) : new(finger.Next(140, 1900), finger.Next(20, 900)));
            game.Stage.Advance(finger.NextDouble() * 0.6);
        }
        Assert.False(TutorialManager.HasTutorial());
        // The lesson is over but the level may not be, so an orderly player takes over for up to
        // 300 seconds. Winning is not required, only an end.
        new LevelPlayer(game.Stage).Play(300);
        Assert.True(!GameplayManager.LevelStarted || GameplayManager.Instance.IsShowingGameplayPopup, "the level does not end");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_step_that_comes_by_itself_does_not_come_over_an_end_screen(bool isOver)
    {
        using var game = new LevelStage();
        game.Enter(1, 1, withLesson: true);
        var steps = TutorialManager.Steps;
        // The real steps are replaced by ones that call the next by themselves after 0.1 seconds,
        // and the last one finishes the tutorial. Left alone, the chain therefore completes well
        // within the five seconds below.
        Array.Fill(steps, new() { trigger = TutorialEvent.CatchUp, fireCatchUp = true, catchUpTime = 0.1f });
        steps[^1] = new() { trigger = TutorialEvent.CatchUp, finishTutorial = true };
        TutorialManager.SetupStep(TutorialEvent.CatchUp, null);
        if (isOver) GameplayManager.Instance.OnLevelCompleted(false);
        game.Stage.Advance(5);
        // Under an end screen the chain has to stop, so the tutorial must not be recorded as
        // finished.
        Assert.Equal(!isOver, APIManager.Instance.IsFinishedTutorial());
    }

    [Fact]
    public void A_save_that_comes_during_an_endless_run_brings_its_own_lessons()
    {
        using var game = new LevelStage();
        game.Enter(1, 3);
        // Level 0 is the endless run. In endless play lessons count as finished, and that must not
        // carry over to level 11 once the saved lessons have been wiped and read again.
        game.Enter(1, 0);
        Data.GameStage.Data.tutorial.DeleteAll();
        TutorialManager.OnInit(true);
        game.Enter(1, 11, withLesson: true);
        Assert.True(TutorialManager.OnComboUnlocked());
    }

    /// <summary>Where the hand of the lesson points, or else its button.</summary>
    static Node? Asked()
    {
        // A hole in the focus only counts while the pointing hand is in the scene. Otherwise the
        // confirm button is taken, and the result is null when the lesson asks for neither.
        List<FocusActionHandle> holes = [];
        Scenes.All(holes);
        List<Skeleton> hands = [];
        Scenes.All(hands);
        if (holes.Count > 0 && hands.Exists(hand => hand.Node.Name == "skeletonHand")) return holes[0].Node;
        List<Button> buttons = [];
        Scenes.All(buttons);
        return buttons.Find(button => button.Node.Name == "btnOke")?.Node;
    }

    static void Follow()
    {
        // Does nothing without an active focus, so callers can use it in each round without
        // checking first.
        if (UIFocusHelper.IsActiveFocus()) UIFocusHelper.Instance.OnTap(UIFocusType.Rect1, false);
    }

    static int[] LevelsWithLessons(int restaurant)
    {
        // A stage is opened only to have the configs loaded. The array is filled before the stage
        // is disposed, so the result does not depend on it.
        using var game = new LevelStage();
        return [.. ConfigsManager.Instance.GetRestConfig(restaurant).tutorialLevels!.Select(level => level.value_1)];
    }
}
