using System.Globalization;

namespace SkilletStorm.Tests.Map;

/// <summary>What a new player meets on the map, evening after evening, on the game's own tables and its server's calendar.</summary>
public sealed class PaceTests
{
    const int Levels = 30, ThreeEvenings = 90;

    /// <summary>What the player has earned, the way to the next island, and what follows a pack. All else wants something from him.</summary>
    static readonly string[] earned =
    [
        "UIStarGiftBoxClaim", "UICollectEventCL", "UICollectIngredient", "UIAlertAchievement", "UIDailyBonus", "UILeaderEventCT", "UIUserProfile",
        "UIMiniGame", "UINavigation", "UIUnlockNewRest", "UILevelGoal", "UIBuyFeedBack", "UIStarterPackV2Collect", "UIUpgrade",
    ];

    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>With what each introduces itself, if not only by its button.</summary>
    static (LevelConfigure Gate, string? Shown)[] Features =>
    [
        (Tables.tableGlobal.upgradeCfg, "tut_upgrade2"), (Tables.tableGlobal.dailyBonusCfg, "UIDailyBonus"), (Tables.tableGlobal.unlockAchi, "unlock_achi"),
        (Tables.tableGlobal.dailyHappinessCfg, "happiness"), (Tables.tableGlobal.unlockDailyQuest, "achievement"), (Tables.tableGlobal.socialCfg, "social"),
        (Tables.tableGlobal.unlockEventRoyalPass, "royal_pass"), (Tables.tableTsmEvent.unlock_at!, "UITsmBook"), (Tables.tableGlobal.unlockBook, "UIRecipes"),
        (EventSP.SpecialEventManager.eventData!.unlockLevel!, "UIIntroSpecialEvent"), (Tables.tableGlobal.unlockEventRace1vs1, "UIIntroRace1vs1"),
        (Tables.tableGlobal.unlockWorldTour, "UIWorldTour"), (Tables.tableGlobal.unlockEventCT, "UIIntroEventCT"), (Tables.tableGlobal.rirarer_ededu_unlock, null),
        (Tables.tableGlobal.unlockEvent, null), (Tables.tableGlobal.an_hour_event_unlock, null),
    ];

    [Theory]
    [InlineData("2030-12-20 19:00", Player.Thrifty, 5)] // the weekend of the winter market
    [InlineData("2030-05-14 18:00", Player.TakesPacks, 3)]
    [InlineData("2030-09-05 18:00", Player.Sociable, 3)]
    public void The_map_brings_one_thing_at_a_time_and_every_gift(string begins, Player player, int evenings)
    {
        using var journey = new Journey(player);
        try { // DUMP
        for (var evening = 1; evening <= evenings; evening++)
            journey.Evening(DateTime.Parse(begins, CultureInfo.InvariantCulture).AddDays(evening - 1), evening * Levels + (evening < evenings ? 3 : 0));

        for (var day = 0; day < 9 && evenings < 5; day++) journey.Evening(DateTime.Parse(begins, CultureInfo.InvariantCulture).AddDays(evenings + day), Math.Min(148, evenings * Levels + 3 * day + 3)); // DUMP
        } finally { File.WriteAllLines($"/tmp/chain/{player}.txt", journey.Visits.Select(visit => $"{visit}")); } // DUMP
        var visits = journey.Visits.FindAll(visit => visit.Won <= ThreeEvenings);
        string[] faults = [.. visits.SelectMany(visit => FaultsOf(visit).Select(fault => $"{fault} {visit}"))];
        Assert.True(faults.Length == 0, string.Join("\n", faults));
        var calm = visits.Count(visit => !Invitations(visit).Any());
        Assert.True(calm > visits.Count * 0.6, $"Only {calm} are calm:\n{string.Join("\n", visits)}");

        var restaurants = APIItemMapSupport.ListItemMap.Take(evenings).ToList();
        HasArrived(Sight.Box + "UNLOCK_LEVEL", restaurants.SelectMany(row => row.unlock_data).Select(gate => gate.reward));
        HasArrived(Sight.Box + "STAR_GIFT_BOX", restaurants.SelectMany(row => row.id_map == 1 ? Tables.tableStarGift.rest1 : Tables.tableStarGift.restAll).Select(box => box.rewards));
        HasArrived("UIUnlockNewRest", APIItemMapSupport.ListItemMap.Take(evenings + 1).Select(row => row.reward_unlock));

        void HasArrived(string by, IEnumerable<GameRewards?> promised) => Assert.Equal(
            Sum(promised.SelectMany(gift => gift?.config ?? []).Select(item => KeyValuePair.Create((REWARD_TYPE)item.type, item.quantity))),
            Sum(journey.Visits.SelectMany(visit => visit.Sights).Where(sight => sight.Name == by).SelectMany(sight => sight.Gain)));
    }

    static IEnumerable<string> FaultsOf(Visit visit)
    {
        if (Invitations(visit).Count() > 2) yield return "More than two offers and invitations";
        if (visit.Sights.Exists(sight => sight.IsLate)) yield return "The map was not ready";
        var opening = Features.Where(feature => visit.By == Arrival.Win && (feature.Gate.RestID - 1) * Levels + feature.Gate.NumLevel - 1 == visit.Won).ToList();
        foreach (var (_, shown) in opening)
            if (shown != null && !visit.Sights.Exists(sight => sight.Name == shown)) yield return $"No {shown}";
        // The chef also leads from the party to the next island.
        var lessons = visit.Sights.Count(sight => sight is { IsLesson: true, IsFollowUp: false, Name: not "finish_minigame" } && !opening.Exists(feature => feature.Shown == sight.Name));
        if (opening.Count + lessons > 1) yield return "More than one new thing";
    }

    /// <summary>The recipe book also opens to hand over the gift for an ingredient.</summary>
    static IEnumerable<Sight> Invitations(Visit visit) => visit.Sights.Where((sight, place) => sight is { IsLesson: false, IsFollowUp: false }
        && !earned.Contains(sight.Name) && !sight.Name.StartsWith(Sight.Box, StringComparison.Ordinal) && (place == 0 || visit.Sights[place - 1].Name != "UICollectIngredient"));

    /// <summary>Endless hearts run out while they are counted, so they go by the minute.</summary>
    static string Sum(IEnumerable<KeyValuePair<REWARD_TYPE, int>> gifts) => string.Join(", ", gifts.GroupBy(gift => gift.Key, gift => gift.Value).OrderBy(kind => kind.Key)
        .Select(kind => $"{(kind.Key == REWARD_TYPE.HEART ? Math.Round(kind.Sum() / 60.0) : kind.Sum())} {kind.Key}"));
}
