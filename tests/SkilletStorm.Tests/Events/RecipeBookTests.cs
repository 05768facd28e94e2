/*
 * Plays the recipe book on a stage with screens: winning ingredients, taking gifts, cooking the
 * dish, paying late gifts for a recipe that has ended, and the calendar by which recipes follow
 * one another. The tests call the static event manager directly, move the simulated clock with
 * Advance or Now, and compare the saved data with what the screens show. xUnit builds a new
 * instance for each test, so the constructor sets the restaurant levels on a fresh stage and
 * Dispose ends that stage.
 */
using EventCL;
using KD.Event.Common;
using SkilletStorm.Tests.Data;
using Recipes = EventCL.EventManager;

namespace SkilletStorm.Tests.Events;

public sealed class RecipeBookTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public RecipeBookTests()
    {
        GameStage.Player.SetRestaurantLevels(1, 29);
        GameStage.Player.SetRestaurantLevels(2, 9);
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;
    static DataEventCollection Saved => GameStage.Data.eventCollect;

    /// <summary>
    /// One box can follow another, so the loop looks again after closing one; the time before each
    /// look lets the next box open.
    /// </summary>
    void TakeGifts()
    {
        Stage.Advance(6);
        while (UIUtils.AnyGiftBoxActive())
        {
            GameRewardController.Instance!.OnClaimDone();
            Stage.Advance(8);
        }
    }

    void Press(string button)
    {
        TestStage.ButtonIn(UIRecipes.Instance!, button).Click();
        Stage.Advance(1);
    }

    static IEnumerable<string> Texts()
    {
        List<Label> labels = [];
        UIRecipes.Instance!.Node.AllBelow(labels);
        return labels.Select(label => label.Text);
    }

    [Fact]
    public void Levels_bring_ingredients_until_the_dish_is_cooked()
    {
        var recipe = Recipes.GetCurrentEventData()!;
        // RandomScore gives the ingredient at stake, or null once nothing is left to find. The
        // limit of 200 wins turns a recipe that does not fill up into a failed assertion below
        // instead of an endless loop.
        for (var wins = 0; wins < 200 && Recipes.RandomScore() is { } atStake; wins++)
        {
            var before = Recipes.GetScore(recipe, atStake);
            Recipes.OnWinEvent(false, 0);
            Assert.Equal((before + 1, atStake.id), (Recipes.GetScore(recipe, atStake), Recipes.GetIndexIngreCollected()));
            Recipes.ResetCacheCollected();
        }
        Assert.True(Recipes.HasItemToClaim(out var complete) && complete == recipe.ingredient_datas[0]);

        var gems = GameStage.Data.currency.Gems;
        Saved.SetInt("sp" + DataUtils.Key(recipe.event_id), 0);
        WorldMapUIController.OpenRecipes(null, false);
        Stage.Advance(2);
        UIRecipes.Instance!.OnClickBtnOutSide(); // the first time it leads to the recipe
        Stage.Advance(3);
        // One paper lies before the recipes: the recipe at index 0 is on paper 1.
        Assert.Equal(Recipes.Recipes.IndexOf(recipe) + 1, UIRecipes.Instance!.Node.GetBelow<BookView>()!.CurrentPaper);
        TakeGifts();
        // True together with a null item means that the ingredients are paid and the dish itself
        // still waits.
        Assert.True(Recipes.HasItemToClaim(out complete) && complete == null);
        var name = I18nExtension.GetTextI18n("Recipes/name_food" + DataUtils.Key(recipe.Story));
        Assert.DoesNotContain(name, Texts());
        Press("btnTut");
        Stage.Advance(4);
        TakeGifts();
        Assert.Contains(name, Texts());
        Assert.Equal((gems + 15, false, true), (GameStage.Data.currency.Gems, Recipes.HasItemToClaim(out _), Recipes.RandomScore() == null));
        UIRecipes.Instance!.OnClickBtnClose();
        Stage.Advance(2);
        Assert.False(UIRecipes.Instance.IsAlive());
    }

    /// <summary>A fortnight later, and also when the same recipe runs again.</summary>
    [Theory]
    [InlineData(14, 1)]
    [InlineData(42, 1)]
    [InlineData(84, 0)]
    public void What_was_complete_when_the_recipe_ended_is_given_on_the_map_once(int daysLater, int boxes)
    {
        // Read before the clock moves, because another recipe is the current one afterwards.
        var (recipe, dish) = (Recipes.GetCurrentEventData()!.event_id, Recipes.GetCurrentEventData()!.final_ingredient);
        foreach (var ingredient in Recipes.GetCurrentEventData()!.ingredient_datas) Saved.AddScore(recipe, ingredient.id, ingredient.goal_number);
        Assert.Empty(Recipes.TakeLateGifts());
        Stage.Now = Stage.Now.AddDays(daysLater);
        Recipes.Recipes.ForEach(other => other.Renew()); // as at the next start
        var given = 0;
        Scenes.Load(SceneName.SCENE_MAP);
        // Ten rounds are watched although one gift at most is due, so a gift that came twice would
        // be counted as 2.
        for (var news = 0; news < 10; news++)
        {
            Scenes.First<UIPopWindows>()?.OnClickBtnClose();
            Stage.Advance(5);
            if (Stage.Drawn.Texts.Any(text => text.Text == "A gift from the recipe book")) given++;
            TakeGifts();
        }
        // The claim mark is 1 after the gift and 0 without it, so one expected number serves for
        // both.
        Assert.Equal((boxes, boxes), (given, Saved.GetScoreEventDataModel(recipe, dish.id).isClaim));
    }

    /// <summary>A long night counts from its least score on.</summary>
    [Theory]
    [InlineData(199, 0)]
    [InlineData(200, 1)]
    public void Long_nights_count_when_they_bring_enough(int coins, int expected)
    {
        Assert.NotNull(Recipes.RandomScore()); // a warning has shown it
        Recipes.OnWinEvent(true, coins);
        Assert.Equal(expected == 1, Recipes.GetIndexIngreCollected() != -1);
        // Summed over the ingredients, so that it does not matter which of them the win brought.
        Assert.Equal(expected, Recipes.GetCurrentEventData()!.ingredient_datas.Sum(ingredient => Recipes.GetScore(Recipes.GetCurrentEventData()!, ingredient)));
    }

    /// <summary>There is always one, and one that comes again has another id, so that the player begins anew.</summary>
    [Theory]
    [InlineData("2024/01/03 00:00:00", 1, 1)]
    [InlineData("2024/01/16 23:59:59", 1, 1)]
    [InlineData("2024/01/17 00:00:00", 2, 2)]
    [InlineData("2024/02/14 00:00:00", 101, 1)]
    [InlineData("2026/12/26 11:00:00", 2503, 3)]
    public void Every_fortnight_has_a_recipe(string now, int id, int story)
    {
        DateTimeUtils.TryParseExactFormat(now, out var time);
        // SpecifyKind keeps the clock reading and marks it as UTC, so the time zone of the machine
        // cannot shift the border between two recipes.
        Stage.Now = DateTime.SpecifyKind(time, DateTimeKind.Utc);
        var recipes = TableEventCollection.LoadCfg()!.datas!;
        recipes.ForEach(recipe => recipe.Renew());
        // Three recipes of 14 days make a turn of 42 days, and a turn adds 100 to the id.
        // 2026/12/26 is 1088 days after 2024/01/03, which is 25 turns and 38 days: the third
        // recipe, with id 25 * 100 + 3 = 2503.
        Assert.Equal([(id, story)], recipes.Where(recipe => recipe.GetTimeRemain() > 0).Select(recipe => (recipe.event_id, recipe.Story)));
    }
}
