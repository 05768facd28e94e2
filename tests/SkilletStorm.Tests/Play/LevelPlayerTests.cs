/*
 * Lets LevelPlayer play kitchens and whole levels on a simulated stage and checks from the results
 * how hard the game is. A test enters a level, runs Play until it ends, and reads the outcome from
 * the static game managers, which has to happen before the next Enter. Coins earned in a level go
 * to Shop afterwards, so the order of levels decides which upgrades the player has. Special levels
 * and the tour are instead played several times with all upgrades, and judged by their share of
 * wins. The environment variable ALL_LEVELS makes the repeated and the long runs larger.
 */
using Gameplay;
using SkilletStorm.Tests.Data;
using SkilletStorm.Tests.Kitchens;

namespace SkilletStorm.Tests.Play;

public sealed class LevelPlayerTests
{
    /// <summary>Levels that nobody needs to lose.</summary>
    const int FirstSteps = 5;

    /// <summary>
    /// No level runs here, only a bare kitchen. Play gets a limit of 30, so it does not itself
    /// complain about an unfinished game; the empty order list is the only proof of success, and
    /// the diary is shown when dishes remain.
    /// </summary>
    [Fact]
    public void The_computer_player_finds_out_how_a_kitchen_makes_its_dishes()
    {
        using var kitchen = new TestKitchen();
        kitchen.Orders.AddRange(["Burger", "Burger", "Burger"]);
        // The lambda copies the open orders anew at each call, so the player sees served dishes
        // disappear and never holds the list that the kitchen changes.
        var player = new LevelPlayer(kitchen.Stage) { Orders = () => [[.. kitchen.Orders]] };
        player.Play(30);
        Assert.True(kitchen.Orders.Count == 0, string.Join("\n", player.Diary));
    }

    /// <summary>
    /// Tells whoever writes levels which are too hard or too easy, and by how much. The player comes to each level with the upgrades
    /// that the coins of the levels before can buy.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Who_plays_well_wins_every_level_and_who_dreams_loses_most(int restaurant)
    {
        using var game = new LevelStage();
        List<string> levels = [];
        int lost = 0, dreamt = 0, level;
        // The first level is played without asking for its data, so there is at least one pass;
        // after that the first level without a row ends the loop. Plays reads this same variable.
        for (level = 1; level == 1 || GameplayDataManager.Instance.GetGameplayData(restaurant, level, 1) != null; level++)
        {
            // Both players meet the level with the same upgrades, because shopping comes after
            // them. The careful one must go second: Coin still holds the result of the last level
            // played, and that is what Shop spends.
            if (!Plays(new(game.Stage) { Seconds = 1.2, Care = 0.75 }, "dreaming")) dreamt++;
            if (!Plays(new(game.Stage), "")) lost++;
            game.Shop(restaurant, level, GameplayManager.Coin);
        }
        TestContext.Current.TestOutputHelper?.WriteLine(string.Join("\n", levels));
        // Two lines are logged for a level, so half the count is the number of levels; the diary
        // lines of a lost level can distort it only when the test fails anyway. With 40 levels the
        // dreamer must lose at least (40 - 5) / 2 = 17.
        Assert.True(lost == 0 && dreamt >= (levels.Count / 2 - FirstSteps) / 2, $"{lost} lost, {dreamt} lost by dreaming:\n{string.Join("\n", levels)}");

        // An empty name marks the careful player, whose defeat is unexpected and therefore adds
        // the last 40 diary lines to the report.
        bool Plays(LevelPlayer player, string how)
        {
            game.Enter(restaurant, level);
            var won = player.Play();
            levels.Add($"{level,3} {how,-9}{GameplayManager.PreviousGameplayState,-17}{player.Now,4:0} s "
                + $"{GameplayManager.ServedCusNumber,3} served {GameplayManager.CusLeavedCount2,3} left "
                + $"{GameplayManager.LikeNumber,3} likes {GameplayManager.ServedFoodNumber,3} dishes {GameplayManager.Coin,4} coins, "
                + $"goal {GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore}");
            if (!won && how == "") levels.AddRange(player.Diary.TakeLast(40).Select(line => "      " + line));
            return won;
        }
    }

    /// <summary>A gift waits for whoever wins them all. By then the player has bought all upgrades of the restaurant.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_plays_well_wins_every_special_level(int voyage)
    {
        using var game = new LevelStage();
        // Moves the clock by one repeat interval at a time and renews the event until the wanted
        // voyage is on. The event data is read again in each pass and after the loop, since the
        // restaurant depends on it.
        while (EventSP.SpecialEventManager.eventData!.Voyage != voyage)
        {
            game.Stage.Now = game.Stage.Now.AddDays(EventSP.SpecialEventManager.eventData.repeat_days);
            EventSP.SpecialEventManager.Renew();
        }
        var restaurant = EventSP.SpecialEventManager.eventData!.restaurantId;
        BuyAll(game, restaurant);
        EventSP.SpecialEventManager.CachePlaySpecialEvent();
        List<Round> rounds = [];
        // Goes by the level data, not by the announced number; MostlyWon then compares both, so a
        // gap in the data fails the test instead of shortening it.
        for (var level = 1; GameplayDataManager.Instance.GetSpecialLevel(restaurant, level) != null; level++)
            rounds.Add(PlayOften(game, $"{level}", evening => game.Enter(restaurant, level, seed: evening)));
        MostlyWon(rounds, EventSP.SpecialEventManager.eventData.num_level);
    }

    /// <summary>The same for the world tour, whose stops open with the last key of their restaurant.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Who_plays_well_wins_every_round_of_the_tour(int restaurant)
    {
        using var game = new LevelStage();
        WorldTourManager.worldTourFileData = Json.Read<WorldTourFileData>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Files/world_tour/levels.json")));
        BuyAll(game, restaurant);
        // A round is named by level and tier, such as 3/2, and the data must hold exactly nine of
        // them for the restaurant.
        MostlyWon([.. WorldTourManager.worldTourFileData!.data!.Where(goal => goal.rest_id == restaurant).Select(goal =>
            PlayOften(game, $"{goal.level}/{goal.tier}", evening =>
                game.Enter(restaurant, goal.level, goal.tier, evening, WorldTourManager.GetLevelRow(restaurant, goal.level, goal.tier))))], 9);
    }

    /// <summary>
    /// Both numbers divide by three, so the two thirds asked for by MostlyWon are whole evenings: 8
    /// of 12, or 2 of 3.
    /// </summary>
    static int Evenings => HasTime ? 12 : 3;

    readonly record struct Round(string Name, int Wins, string Scores);

    /// <summary>
    /// Hands Shop the summed price of the restaurant's upgrades, so that coins are not what keeps
    /// one from being bought.
    /// </summary>
    static void BuyAll(LevelStage game, int restaurant)
    {
        game.Enter(restaurant, 1);
        game.Shop(restaurant, 30, GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restaurant)!.Sum(upgrade => upgrade.costCoin));
    }

    /// <summary>By somebody who is quick, and slips now and then.</summary>
    static Round PlayOften(LevelStage game, string name, Action<int> enter)
    {
        var wins = 0;
        List<int> scores = [];
        for (var evening = 1; evening <= Evenings; evening++)
        {
            enter(evening);
            // The product wraps around at 32 bits, which gives neighbouring evenings seeds that
            // lie far apart: evening 1 gets 2654435761, evening 2 gets 1013904226. The same
            // evening slips in the same way in every run.
            if (new LevelPlayer(game.Stage) { Seconds = 0.5, Care = 0.95, Seed = (uint)evening * 2654435761u }.Play()) wins++;
            scores.Add(GameplayManager.Instance.Goal!.Counter());
        }
        return new(name, wins, $"{string.Join(" ", scores.Order())}, goal {GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore}");
    }

    static void MostlyWon(List<Round> rounds, int count)
    {
        var story = string.Join("\n", rounds.Select(round => $"{round.Name,5} won {round.Wins} of {Evenings}: {round.Scores}"));
        TestContext.Current.TestOutputHelper?.WriteLine(story);
        // Multiplied out to stay in whole numbers. The count is checked as well, because an empty
        // list would satisfy the condition on wins.
        Assert.True(rounds.Count == count && rounds.TrueForAll(round => round.Wins * 3 >= Evenings * 2), story);
    }

    /// <summary>
    /// One press a second wins the first third of a restaurant, and is never further from a goal than two second chances reach. The player
    /// spends the coins of the levels before.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Who_plays_slowly_meets_no_wall(int restaurant)
    {
        using var game = new LevelStage();
        List<string> walls = [];
        for (var level = 1; level <= APIItemMapSupport.GetMaxLevelRestaurant(restaurant); level++)
        {
            game.Enter(restaurant, level);
            GameStage.Data.currency.Gems = 1000;
            // Gems are refilled before each level, so earlier chances cannot make later ones
            // unaffordable. Up to level 10 a single second chance already counts as a wall, later
            // the third one does. ChancesTaken belongs to the level just played and must be read
            // before the next Enter.
            if (!new LevelPlayer(game.Stage) { Seconds = 1, GoesOn = true }.Play() || LevelPlayer.ChancesTaken > (level <= 10 ? 0 : 2))
                walls.Add($"{level}: {GameplayManager.PreviousGameplayState} after {LevelPlayer.ChancesTaken} second chances");
            game.Shop(restaurant, level, GameplayManager.Coin);
        }
        Assert.True(walls.Count == 0, string.Join("\n", walls));
    }

    /// <summary>
    /// Only the presence of the variable counts: ALL_LEVELS=0 switches the long runs on too.
    /// </summary>
    static bool HasTime => Environment.GetEnvironmentVariable("ALL_LEVELS") != null;

    /// <summary>
    /// Players, and what the road may cost them: how many levels they lose at first, at least and at most, and how many they leave unwon after six
    /// tries. With ALL_LEVELS they go through all restaurants, each three times, which takes some minutes; without it one goes through the first.
    /// </summary>
    public static TheoryData<double, double, int, int, int> Road => HasTime
        ? new() { { 0.35, 1, 0, 1, 0 }, { 0.75, 0.95, 3, 15, 0 }, { 0.85, 0.95, 5, 20, 0 }, { 1, 0.95, 10, 35, 5 }, { 1, 0.88, 30, 70, 12 } }
        : new() { { 0.85, 0.95, 0, 4, 0 } };

    [Theory, MemberData(nameof(Road))]
    public void The_road_is_neither_flat_nor_a_wall_and_coins_matter_to_its_end(double seconds, double care, int fewest, int most, int unwon)
    {
        // The careers differ only in their seed, and the limits below apply to averages over them.
        // Faults are collected rather than asserted one by one, so a single long run reports all
        // of them.
        Career[] careers = [.. Enumerable.Range(1, HasTime ? 3 : 1).Select(seed => new Career(seconds, care, seed, HasTime ? 5 : 1))];
        List<string> faults = [];
        Limit("levels lost at first", careers.Average(career => career.Stops.Count(stop => stop.Tries > 1)), fewest, most);
        // Left out for a player without slips, who may lose no easy level at all and so leave
        // nothing to divide by.
        if (care < 1 && HasTime) Limit("times as often are hard levels lost", Lost(hard: true) / Lost(hard: false), 1.5, 10);
        Limit("levels not won", careers.Average(career => career.Stops.Count(stop => !stop.IsWon)), 0, unwon);
        foreach (var level in careers.SelectMany(career => career.Stops).GroupBy(stop => (stop.Restaurant, stop.Level)))
            if (care > 0.9 && level.Average(stop => stop.Margin) is { } margin) Limit($"beyond the goal of {level.Key}", margin, 0.05, 0.5);
        foreach (var island in careers.SelectMany(career => career.Stops).GroupBy(stop => stop.Restaurant))
        {
            // Counts levels and purchases over all careers: 120 stops with 60 upgrades give 2. If
            // nothing was bought the quotient is infinite and breaks the limit.
            Limit($"levels for an upgrade of restaurant {island.Key}", island.Count() / (double)island.Sum(stop => stop.Bought), 1, 3);
            var last = island.Max(stop => stop.Level);
            Limit($"coins left after restaurant {island.Key}", island.Where(stop => stop.Level == last).Average(stop => stop.Purse), 0, 3 * island.Max(stop => stop.Next));
        }
        TestContext.Current.TestOutputHelper?.WriteLine(string.Join("\n\n", careers.Select(career => string.Join("\n", career.Stops))));
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // The share of such levels whose first try failed, from 0 to 1.
        double Lost(bool hard) => careers.SelectMany(career => career.Stops).Where(stop => stop.IsHard == hard).Average(stop => stop.Tries > 1 ? 1 : 0);

        // Both bounds are allowed values.
        void Limit(string what, double value, double least, double greatest)
        {
            if (value < least || value > greatest) faults.Add($"{what}: {value:0.##}, not {least} to {greatest}");
        }
    }
}
