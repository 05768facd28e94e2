/*
 * Takes reports of what the player does and drops them: the methods have empty bodies, so a call
 * stores nothing and moves no quest. IsUnLock is a constant false, which tells those who ask that
 * there is nothing to show. Callers need not ask it first; HappinessManager.Claim, for one,
 * reports here unconditionally.
 */
namespace SkilletStorm;


/// <summary>Quests for a day. They are switched off: what would count for them is named here, and counts for nothing.</summary>
public static partial class DailyQuestManager
{
    public static bool IsUnLock() => false;

    /// <summary>Chooses the quests anew after the save was replaced.</summary>
    public static void ResetInit() { }

    /// <summary>
    /// Called for its place in the game flow only. The arguments are still evaluated by the caller,
    /// so they must stay cheap and free of side effects that matter.
    /// </summary>
    public static void TrackWatchAd() { }
    public static void TrackUseBooster() { }
    public static void TrackUseBoosterType(BOOST_TYPE type) { }
    public static void TrackPurchaseBoosterPack() { }
    public static void TrackSpendGem(int num) { }
    public static void TrackEarnStars() { }
    public static void TrackEarnStarsInRest(int resId) { }
    public static void TrackServeCustomer(int num) { }
    public static void TrackServeCustomersInRest(int resId, int num) { }
    public static void TrackEarnCoins(int num) { }
    public static void TrackEarnCoinInRest(int resId, int num) { }
    public static void TrackAddTopping(int num) { }
    public static void TrackAddToppingInRest(int resId, int num) { }
    public static void TrackMakeCombo5(int reachedTimes) { }
    public static void TrackCollectKeys() { }
    public static void TrackGetKeyForXLevel(int resId, int levelId) { }
    public static void TrackReachXStarLevel(int resId, int levelId, int tier) { }
    public static void TrackReachXStarLevelNew(int resId, int levelId, int tier) { }
    public static void TrackCollectLollipop(int num) { }
    public static void TrackUpgrade(int resId, int itemId, int level) { }
    public static void TrackUpgradeFull(int resId) { }
    public static void TrackConnectFacebook() { }
    public static void OnGameWinEvent() { }
    public static void OnGameLoseEvent() { }
}
