/*
 * Walks through the tables of levels, postcards and tour rounds and checks that the boosters
 * recommended for each goal are open at that point and of use. Check runs once per row and adds a
 * line to faults, so one run lists all wrong rows together instead of stopping at the first.
 */
using Gameplay;
using SkilletStorm.Tests.Events;
using static SkilletStorm.BOOST_TYPE;

namespace SkilletStorm.Tests.LevelEntry;

public sealed class RecommendedBoosterTests
{
    /// <summary>The card names it before a level, the end screen after a loss. A kind of goal that no level had before needs a row in the table.</summary>
    [Fact]
    public void Every_level_postcard_and_round_of_the_tour_names_a_booster_that_helps()
    {
        // Has to come first, since the tables read below belong to the running game.
        using var stage = WorldTourTests.Begin();
        List<string> faults = [];
        foreach (var island in GameConfigManager.Instance.tableMap.listItemMap!)
            for (var level = 1; level <= island.num_level; level++)
                Check($"level {island.id_map}/{level}", GameplayDataManager.Instance.GetGameplayData(island.id_map, level, 1), island.id_map, level);
        var cards = GameConfigManager.Instance.tableSpecialEvent.data!;
        for (var card = 1; card <= cards.num_level; card++)
            for (var set = 1; set <= cards.voyages; set++)
                Check($"postcard {card} of set {set}", GameplayDataManager.Instance.GetSpecialLevel(cards.restaurantId, card, set)?.gameplay);
        foreach (var stop in WorldTourManager.worldTourData!.rest_data!)
            foreach (var level in stop.levels!)
                for (var round = 1; round <= WorldTourManager.Tiers; round++)
                    Check($"round {round} of {stop.rest_id}/{level} on the tour", WorldTourManager.GetLevelRow(stop.rest_id, level, round));
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // Postcards and the tour come when all boosters are open.
        void Check(string name, GameplayDataRow? row, int island = int.MaxValue, int level = 1)
        {
            // A place without a row throws here and ends the run; it is not collected as a fault.
            var kind = row!.isFinish;
            // Keeps only the helping boosters that are open at this level. A row is wrong if
            // something is open but nothing is named, if MONEY_MAKER is named for a goal without
            // coins, or if an open TEFLON is missing where nothing may burn.
            BOOST_TYPE[] open = [.. new[] { MONEY_MAKER, TEFLON, FLASH_FRY }.Where(IsOpen)], named = [.. BoosterShelf.Helping(kind).Intersect(open)];
            if (open.Length > 0 && named.Length == 0
                || named.Contains(MONEY_MAKER) && !GameUtils.IsLevelCoin(kind)
                || GameUtils.IsLevelNoBurnt(kind) && open.Contains(TEFLON) && !named.Contains(TEFLON))
                faults.Add($"{name}, of the kind {kind}, names {(named.Length == 0 ? "nothing" : string.Join(", ", named))}");

            bool IsOpen(BOOST_TYPE booster)
            {
                GameUtils.GetBoosterUnlockLevel(booster, out var restaurant, out var from, out _);
                // With the default island, int.MaxValue, the first half is true, so postcards and
                // tour rounds count all three as open.
                return island > restaurant || level >= from;
            }
        }
    }
}
