/*
 * Plays real levels with simulated players and checks that boosters and paid second chances do not
 * harm whoever uses them. The two long tests walk through a restaurant with Levels, which also
 * buys upgrades between levels, and IsTurn thins out what they try. The short tests set up one
 * kitchen and look at its parts directly. All of them read the static state of the running level,
 * so a level must be entered before anything is checked.
 */
using Gameplay;
using SkilletStorm.Tests.Data;
using static SkilletStorm.BOOST_TYPE;

namespace SkilletStorm.Tests.Play;

/// <summary>What the player pays for must help, in the game's own kitchens.</summary>
public sealed class BoostedPlayerTests
{
    /// <summary>The Umbrella and fast cooking both take the rings away.</summary>
    static readonly BOOST_TYPE[][] choices =
        [[TEFLON], [FLASH_FRY], [MONEY_MAKER], [COMBO], [HAPPY_HAND], [LOLLIPOP], [GROCERIES], [HAPPY_HOUR], [TEFLON, FLASH_FRY, HAPPY_HAND]];

    /// <summary>With ALL_LEVELS set every level meets every booster and its second chances, which takes some minutes.</summary>
    static bool IsTurn(int number, int every) => number % every == 0 || Environment.GetEnvironmentVariable("ALL_LEVELS") != null;

    public static TheoryData<int> Restaurants => [1, 2, 3, 4, 5];

    /// <summary>With the upgrades that the levels before pay for, roughly.</summary>
    static IEnumerable<int> Levels(LevelStage game, int restaurant)
    {
        game.Enter(restaurant, 1);
        for (var level = 1; level <= APIItemMapSupport.GetMaxLevelRestaurant(restaurant); level++)
        {
            yield return level;
            // This runs when the caller asks for the next level, so upgrades are also bought after
            // levels that a filter skips. The budget grows with the level: 65 coins after level 1,
            // 290 after level 10.
            game.Shop(restaurant, level, 40 + level * 25);
        }
    }

    static string Story(int level, string how, LevelPlayer player) =>
        $"{level} {how}: {GameplayManager.PreviousGameplayState}, {GameplayManager.Coin} coins, after {string.Join(" | ", player.Diary.TakeLast(14))}";

    [Theory, MemberData(nameof(Restaurants))]
    public void No_booster_loses_a_level_that_is_won_without_it(int restaurant)
    {
        using var game = new LevelStage();
        List<string> lost = [];
        // There are nine choices and a turn comes at multiples of nine, so a level normally meets
        // exactly one of them. In restaurant 1, level 3 gives 1 + 3 + 5 = 9, which is LOLLIPOP at
        // index 5.
        foreach (var level in Levels(game, restaurant))
            foreach (var boosters in choices.Where((_, i) => IsTurn(level + restaurant + i, choices.Length)))
            {
                game.Enter(restaurant, level, boosters: boosters);
                var next = Clock.Real + 8;
                var player = new LevelPlayer(game.Stage) { Seconds = 0.6, Besides = UseOnGuests };
                if (player.Play()) continue;
                // The story is written before the level is entered again, because it reads the
                // state and coins of the game just lost.
                var story = Story(level, string.Join('+', boosters), player);
                game.Enter(restaurant, level);
                // A defeat counts only if a player of the same speed wins the level without
                // boosters.
                if (new LevelPlayer(game.Stage) { Seconds = 0.6 }.Play()) lost.Add(story);

                void UseOnGuests()
                {
                    // These three are used during play, first after 8 seconds and then every 25,
                    // and no longer once the level is ending. The guard looks at the first
                    // booster, which is enough because they stand alone in choices.
                    if (boosters[0] is not (LOLLIPOP or GROCERIES or HAPPY_HOUR) || Clock.Real < next || GameplayManager.Instance.IsEnding) return;
                    next = Clock.Real + 25;
                    GameplayManager.Instance.OnActiveBoosts(boosters[0], false, false);
                }
            }
        Assert.True(lost.Count == 0, string.Join("\n", lost));
    }

    /// <summary>The player dreams until the first warning, and plays well from then on. Where that is too late nobody is asked to pay.</summary>
    [Theory, MemberData(nameof(Restaurants))]
    public void Who_pays_for_every_second_chance_wins_in_the_end(int restaurant)
    {
        using var game = new LevelStage();
        var loop = GameplayManager.Instance;
        var paid = 0;
        foreach (var level in Levels(game, restaurant).Where(level => IsTurn(level + restaurant, 4)))
        {
            game.Enter(restaurant, level);
            GameStage.Data.currency.Gems = 1000;
            var dreamer = new LevelPlayer(game.Stage) { Seconds = 1.2, Care = 0.5 };
            while (GameplayManager.LevelStarted && !loop.IsEnding && !loop.IsShowingGameplayPopup) dreamer.Play(1);
            // This player takes over the running level with all that the dreamer has spoiled, so
            // the level is not entered again.
            var player = new LevelPlayer(game.Stage) { GoesOn = true };
            Assert.True(player.Play() || LevelPlayer.ChancesTaken == 0, Story(level, $"{loop.CurrentWarningPopupType}", player));
            paid += LevelPlayer.ChancesTaken;
        }
        // Without this the test would also pass if no second chance had ever been taken.
        Assert.True(paid >= 3);
    }

    [Fact]
    public void A_second_chance_gives_the_same_pizza_back()
    {
        using var game = new LevelStage();
        game.Enter(5, 30);
        var oven = RestaurantController.Instance!.TryGetHierachyItem("Oven")!.GetPart(0);
        oven.SetState("bakedSM", false, false);
        // The pizza burns in the oven's own time, so the second chance has a real change to take
        // back.
        game.Stage.Until(() => oven.AnimationName == "burnt", 30);
        GameplayManager.Instance.ActionDealWarningPopup(true, BOOST_TYPE_COUNT);
        Assert.Equal("bakedSM", oven.AnimationName);
    }

    [Fact]
    public void Signs_stand_at_what_the_kitchen_has_for_as_long_as_their_booster_is_on()
    {
        using var game = new LevelStage();
        game.Enter(1, 3, boosters: [TEFLON, MONEY_MAKER]);
        // The order is grill, fryer, plate.
        Assert.Equal((1, 0, 1), Signs());
        GameplayManager.Instance.OnLevelCompleted(false);
        // The same level without boosters shows that no sign is left over from the one before.
        game.Enter(1, 3);
        Assert.Equal((0, 0, 0), Signs());

        static (int, int, int) Signs() => (Count("GrillSign"), Count("FryerSign"), Count("PlateSign"));
        static int Count(string item) => RestaurantController.Instance!.GetActiveCount(item);
    }

    [Fact]
    public void Under_the_umbrella_finished_food_stays_as_it_is()
    {
        using var game = new LevelStage();
        game.Enter(1, 30, boosters: [TEFLON]);
        var (cup, grill) = (Part("Drink"), Part("Grill"));
        // The wait includes a guest who wants a Soda, so the full cup is checked while there is
        // demand for it.
        game.Stage.Until(() => cup.AnimationName == "ready" && grill.AnimationName == "cooked" && CustomersManager.Instance.GetAllKindOfFoods()?.Contains("Soda") == true, 40);
        game.Stage.Advance(2);
        Assert.Equal(("ready", "cooked"), (cup.AnimationName, grill.AnimationName));
        // After two more seconds the cooked animation is still within its first twentieth, so it
        // has not begun to run towards burning.
        Assert.InRange(grill.SpinePercent, 0, 0.05f);

        static HierachyItemPart Part(string item) => RestaurantController.Instance!.TryGetHierachyItem(item)!.GetPart(0);
    }
}
