/*
 * Reports joining a timed event, playing one, and the last world tour level won or lost. Joins and
 * special event starts go through TrackEvent to the first service alone, while the end of an
 * endless run goes through TrackEventWithBB to both. That report reads the shared booster counts
 * and the current restaurant, so it has to be sent before ResetSessionGameplay clears the counts.
 */
namespace SkilletStorm;

/// <summary>A timed event that the player joined.</summary>
public enum JoinedEventType
{
    /// <summary>
    /// TrackJoinedEvent sends the member's name as text, so renaming a member changes the value
    /// that analytics receives, while changing its number does not.
    /// </summary>
    Vxk = 0,
    TeamQuest = 1,
    RirarerEdedu = 2,
    AnHourEvent = 3,
    EventChampion = 4,
    TsmEvent = 5,
    Race1Vs1 = 6,
    TeamTreasure = 7,
    RoyalPass = 8,
}

// What is told about timed events.
public static partial class GameAnalyticManager
{
    public static void TrackJoinedEvent(JoinedEventType type, int eventId) =>
        TrackEvent("EventJoin", new() { ["event_type"] = type.ToString(), ["change_type"] = type.ToString(), ["event_id"] = eventId });

    /// <summary>A run of the weekly endless event has ended.</summary>
    /// <param name="stage">How far it came.</param>
    /// <param name="coins">Earned in it.</param>
    public static void TrackingEventPlay(int eventId, int point, int stage, int coins, int seconds) => TrackEventWithBB("EventPlay", new()
    {
        ["event_id"] = eventId, ["rest_id"] = Gameplay.GameplayManager.CurrentRestaurant, ["point"] = point,
        ["flash_fry"] = GetBoostUsing(BOOST_TYPE.FLASH_FRY), ["double_coin"] = GetBoostUsing(BOOST_TYPE.MONEY_MAKER),
        ["teflon"] = GetBoostUsing(BOOST_TYPE.TEFLON), ["happy_hour"] = GetBoostUsing(BOOST_TYPE.HAPPY_HOUR),
        ["lollipop"] = GetBoostUsing(BOOST_TYPE.LOLLIPOP), ["groceries"] = GetBoostUsing(BOOST_TYPE.GROCERIES),
        ["combo"] = GetBoostUsing(BOOST_TYPE.COMBO), ["happy_hand"] = GetBoostUsing(BOOST_TYPE.HAPPY_HAND),
        ["rest_coin"] = GameUtils.GetDataRest(Gameplay.GameplayManager.CurrentRestaurant).Coins,
        ["level"] = GetLastLevelPlayed(), ["stage"] = stage, ["score"] = Text(coins), ["playtime"] = seconds,
    });

    /// <summary>A level of the special event begins.</summary>
    public static void TrackingEventPlayBirthday(int eventId, int restaurant) =>
        TrackEvent("FoodEventPlay", new() { ["event_id"] = eventId, ["rest_id"] = restaurant });

    /// <summary>
    /// The prefix keeps these levels apart from those that SetLastLevelWin writes to the same
    /// property: restaurant 3, tier 1, level 7 becomes WT_3_1_007.
    /// </summary>
    public static void SetLastLevelWinWorldTour(int restaurant, int tier, int level) =>
        SetLevel("LAST_LEVEL_WIN", "WT_" + GetLevelFormat(restaurant, tier, level));

    public static void SetLastLevelLoseWorldTour(int restaurant, int tier, int level) =>
        SetLevel("LAST_LEVEL_LOSE", "WT_" + GetLevelFormat(restaurant, tier, level));
}
