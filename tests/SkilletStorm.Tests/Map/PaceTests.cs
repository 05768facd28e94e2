using System.Globalization;

namespace SkilletStorm.Tests.Map;

/// <summary>What a new player meets on the map, evening after evening, on the game's own tables and its server's calendar.</summary>
public sealed class PaceTests
{
    const int Levels = 30, ThreeEvenings = 90, MostOffers = 6; // five, and the festival

    /// <summary>From the coins to the level's button, or to whatever opens, for a player who clicks.</summary>
    const double LongestWait = 2.2;

    /// <summary>What the player has earned or joined, the way to the next island, and what follows a pack. All else wants something from him.</summary>
    static readonly string[] earned =
    [
        "UIStarGiftBoxClaim", "UICollectIngredient", "UIAlertAchievement", "UIDailyBonus", "UILeaderEventCT", "UIUserProfile",
        "UIKRLeaderBoard", "UIAnHourLeaderBoard", "UIGuildQuestMember", "UISocial",
        "UIEventRace1vs1Searching", "UIEventRace1vs1Battling", "UIEventRace1vs1MatchOver", "UIEventRace1vs1ClaimReward",
        "UIMiniGame", "UINavigation", "UIUnlockNewRest", "UILevelGoal", "UIBuyFeedBack", "UIUpgrade",
    ];

    /// <summary>The screen after each of these is part of it.</summary>
    static readonly string[] leaders = ["UICollectIngredient", "UIIntroEventCT", "UIIntroRace1vs1"];

    static readonly string[] passage =
    [
        Sight.Box + "UNLOCK_LEVEL", "unlock_minigame", "UIMiniGame", "tapball_minigame", Sight.Box + "MINI_GAME", "finish_minigame", "UINavigation", "UIUnlockNewRest",
        "UILevelGoal",
    ];

    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>With what each introduces itself.</summary>
    static (LevelConfigure Gate, string Shown)[] Features =>
    [
        (Tables.tableGlobal.upgradeCfg, "tut_upgrade2"), (Tables.tableGlobal.dailyBonusCfg, "UIDailyBonus"), (Tables.tableGlobal.unlockAchi, "unlock_achi"),
        (Tables.tableGlobal.dailyHappinessCfg, "happiness"), (Tables.tableGlobal.unlockDailyQuest, "achievement"), (Tables.tableGlobal.socialCfg, "social"),
        (Tables.tableGlobal.unlockEventRoyalPass, "royal_pass"), (Tables.tableTsmEvent.unlock_at!, "UITsmBook"), (Tables.tableGlobal.unlockBook, "UIRecipes"),
        (EventSP.SpecialEventManager.eventData!.unlockLevel!, "UIIntroSpecialEvent"), (Tables.tableGlobal.unlockEventRace1vs1, "UIIntroRace1vs1"),
        (Tables.tableGlobal.unlockWorldTour, "UIWorldTour"), (Tables.tableGlobal.unlockEventCT, "UIIntroEventCT"), (Tables.tableGlobal.rirarer_ededu_unlock, "tournaments"),
        (Tables.tableGlobal.unlockEvent, "long_nights"), (Tables.tableGlobal.an_hour_event_unlock, "shell_rush"),
    ];

    /// <param name="shortEvenings">Of one level each, after the long ones.</param>
    /// <param name="most">Invitations at a start after the third evening: the postcards, the duel or the cup, and what begins on that day.</param>
    [Theory]
    [InlineData("2030-12-20 19:00", Player.Thrifty, 5, 0, 3)] // the weekend of the winter fair
    [InlineData("2030-05-14 18:00", Player.TakesPacks, 3, 7, 3)]
    [InlineData("2030-09-05 18:00", Player.Sociable, 3, 2, 4)] // his team is one more
    public void The_map_brings_one_thing_at_a_time_and_every_gift(string begins, Player player, int evenings, int shortEvenings, int most)
    {
        using var journey = new Journey(player);
        for (var evening = 1; evening <= evenings + shortEvenings; evening++)
            journey.Evening(DateTime.Parse(begins, CultureInfo.InvariantCulture).AddDays(evening - 1),
                evening < evenings ? evening * Levels + 3 : evenings * Levels + (shortEvenings > 0 ? evening - evenings + 1 : 0));

        Assert.All(journey.Visits, visit => Assert.True(Invitations(visit).Count() <= most && (visit.Returns <= 1 || HasNews(visit)), $"{visit}"));
        var visits = journey.Visits.FindAll(visit => visit.Won <= ThreeEvenings);
        string[] faults = [.. visits.SelectMany(visit => FaultsOf(visit).Select(fault => $"{fault} {visit}"))];
        Assert.True(faults.Length == 0, string.Join("\n", faults));
        var calm = visits.Count(visit => !Invitations(visit).Any());
        Assert.True(calm > visits.Count * 0.6, $"Only {calm} are calm:\n{string.Join("\n", visits)}");

        // Contests bring news of their own, and lost levels move the offers that count attempts.
        if (player != Player.Sociable)
        {
            var wins = visits.FindAll(visit => visit.By == Arrival.Win);
            Assert.All(wins.Where(visit => visit.Won % Levels == 0), visit => Assert.True(visit.Sights.TrueForAll(sight => passage.Contains(sight.Name)), $"{visit}"));
        }

        var restaurants = APIItemMapSupport.ListItemMap.Take(evenings).ToList();
        HasArrived(Sight.Box + "UNLOCK_LEVEL", restaurants.SelectMany(row => row.unlock_data).Select(gate => gate.reward));
        HasArrived(Sight.Box + "STAR_GIFT_BOX", restaurants.SelectMany(row => row.id_map == 1 ? Tables.tableStarGift.rest1 : Tables.tableStarGift.restAll)
            .Select(box => box.rewards));
        HasArrived("UIUnlockNewRest", APIItemMapSupport.ListItemMap.Take(evenings + 1).Select(row => row.reward_unlock));

        void HasArrived(string by, IEnumerable<GameRewards?> promised) => Assert.Equal(
            Sum(promised.SelectMany(gift => gift?.config ?? []).Select(item => KeyValuePair.Create((REWARD_TYPE)item.type, item.quantity))),
            Sum(journey.Visits.Where(visit => visit.Won <= evenings * Levels).SelectMany(visit => visit.Sights)
                .Where(sight => sight.Name == by).SelectMany(sight => sight.Gain)));
    }

    /// <summary>He takes no pack and never rests, so that all offers run side by side. Some of them come again at every start.</summary>
    [Fact]
    public void Offers_do_not_pile_up_on_one_long_day()
    {
        using var journey = new Journey(Player.Thrifty);
        journey.Evening(new(2030, 12, 20, 14, 0, 0), 34);
        for (var won = 42; won <= ThreeEvenings; won += 8) journey.Restart(won);
        Assert.All(journey.Visits, visit => Assert.True(Invitations(visit).Count() <= 2 && visit.Offers.Length <= MostOffers, $"{visit} {string.Join(' ', visit.Offers)}"));
    }

    [Fact]
    public void The_lesson_on_an_event_waits_for_its_button()
    {
        using var journey = new Journey(Player.Thrifty);
        journey.Evening(new(2030, 5, 14, 18, 0, 0), 10);
        var gate = Won(Tables.tableGlobal.rirarer_ededu_unlock);
        journey.Restart(gate + 2, isOnline: false);
        journey.Restart(gate + 6);
        Assert.InRange(Assert.Single(journey.Visits, visit => visit.Sights.Exists(sight => sight.Name == "tournaments")).Won, gate + 2, gate + 3);
    }

    /// <summary>The server has its own list of the gates, and goes by its copy of the save.</summary>
    [Fact]
    public void A_player_hears_of_an_event_shortly_before_its_gate_and_wherever_his_save_comes_from()
    {
        using var journey = new Journey(Player.Thrifty);
        journey.Evening(new(2030, 5, 14, 14, 0, 0), 1);
        var gates = new Dictionary<string, LevelConfigure>
        {
            ["RirarerEdedu/event_kr_get_current"] = Tables.tableGlobal.rirarer_ededu_unlock,
            ["event-team-quest/team_quest_get_current"] = Tables.tableGlobal.socialCfg,
            ["event_tsm/event_get_current"] = Tables.tableTsmEvent.unlock_at!,
            ["event_race_1vs1/event_get_current_config"] = Tables.tableGlobal.unlockEventRace1vs1,
            ["event-vxk/event_get_event_this_week"] = Tables.tableGlobal.unlockEvent,
            ["event_race_1hour/event_get_current_config"] = Tables.tableGlobal.an_hour_event_unlock,
            ["event-ct/event_ct_get_current"] = Tables.tableGlobal.unlockEventCT,
        };
        Assert.Equal(0, journey.Idle(60, gates.Keys));
        Assert.All(journey.Newcomers, told => Assert.InRange(
            (gates.TryGetValue(told.Key, out var gate) ? Won(gate) : APIItemMapSupport.ListIdMap.Count * Levels) - Won(new(told.Value.Restaurant, told.Value.Won + 1, 1)),
            2, gate == null ? 10 : 5)); // the crown is for who has won everything

        journey.Restart(66); // before the cup, which takes turns with the duel
        var events = journey.Visits[^1].Events;
        foreach (var side in Enum.GetValues<Side>())
        {
            journey.Visits.Clear();
            journey.RestartWithout(side);
            Assert.Equal((66, ""), (journey.Visits[^1].Won, string.Join(' ', events.Except(journey.Visits[^1].Events))));
        }
    }

    /// <summary>The wins that open a gate.</summary>
    static int Won(LevelConfigure gate) => (gate.RestID - 1) * Levels + gate.NumLevel - 1;

    static IEnumerable<string> FaultsOf(Visit visit)
    {
        if (Invitations(visit).Count() > 2) yield return "More than two offers and invitations";
        if (visit.Seconds > LongestWait) yield return "A long wait";
        if (visit.Sights.Exists(sight => sight.IsLate) && !HasNews(visit)) yield return "The map was not ready";
        if (visit.Sights.Count(IsPack) > 1) yield return "One pack after another";
        var opening = Features.Where(feature => visit.By == Arrival.Win && Won(feature.Gate) == visit.Won).ToList();
        foreach (var (_, shown) in opening)
            if (!visit.Sights.Exists(sight => sight.Name == shown)) yield return $"No {shown}";
        // The chef also leads from the party to the next island.
        var lessons = visit.Sights.Count(sight => sight is { IsLesson: true, IsFollowUp: false, Name: not "finish_minigame" }
            && !opening.Exists(feature => feature.Shown == sight.Name));
        if (opening.Count + lessons > 1) yield return "More than one new thing";
    }

    static bool IsPack(Sight sight) => !sight.IsFollowUp && (sight.Name.Contains("Pack", StringComparison.Ordinal) || sight.Name.Contains("Offer", StringComparison.Ordinal))
        && !sight.Name.StartsWith(Sight.Box, StringComparison.Ordinal);

    /// <summary>A race begins and ends when the server says so, also on a map that is ready.</summary>
    static bool HasNews(Visit visit) => visit.Sights.Exists(sight => sight.Name is "UIEventRace1vs1Battling" or "UIEventRace1vs1MatchOver" or "UIAnHourLeaderBoard");

    /// <summary>The books also open to hand over the gift for an ingredient.</summary>
    static IEnumerable<Sight> Invitations(Visit visit) => visit.Sights.Where((sight, place) => sight is { IsLesson: false, IsFollowUp: false }
        && !earned.Contains(sight.Name) && !sight.Name.StartsWith(Sight.Box, StringComparison.Ordinal) && (place == 0 || !leaders.Contains(visit.Sights[place - 1].Name))
        && !(sight.Name == "UITsmBook" && visit.Sights.Exists(gift => gift.Name.StartsWith(Sight.Box + "EVEMT_TSM", StringComparison.Ordinal))));

    /// <summary>Endless hearts run out while they are counted, so they go by the minute.</summary>
    static string Sum(IEnumerable<KeyValuePair<REWARD_TYPE, int>> gifts) => string.Join(", ", gifts.GroupBy(gift => gift.Key, gift => gift.Value).OrderBy(kind => kind.Key)
        .Select(kind => $"{(kind.Key == REWARD_TYPE.HEART ? Math.Round(kind.Sum() / 60.0) : kind.Sum())} {kind.Key}"));
}
