using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// Packs against losing: one for each restaurant, or one for each booster that would have helped.
public static partial class StarterPackManager
{
    const string ShownFor = "sstfr", LostTowards = "ftc_", TakenAt = "tbp_", EndedAt = "tcpr_", RunsSince = "tsp", Running = "sp";
    const string RestaurantPack = "Prefabs/UI/Map/UIStarterPackFail", BoosterPack = "Prefabs/UI/Map/UIStarterPackFailNew";

    /// <summary>One has been offered unasked; entering a level clears this.</summary>
    public static bool isShowPackFail;

    static bool IsByBooster => GameConfigManager.Instance.tableGlobal.starterpackFailAb != 0;

    static List<StarterPackFailModel> BoosterPacks => GameConfigManager.Instance.tableFailurePack.configs ?? [];

    static string KeyOf(string record, BOOST_TYPE booster) => record + DataUtils.Key((int)booster);

    /// <summary>Opens a pack against losing when one is due.</summary>
    public static bool CheckShowFailurePack(Action? onHide) => GameplayManager.LastPlayModeIsEndless != BOOL_EXTRA.TRUE
        && (IsByBooster ? ShowBoosterPack(onHide) : ShowRestaurantPack(onHide));

    // For a restaurant: after the first, third, seventh, thirteenth... level lost there.

    static bool ShowRestaurantPack(Action? onHide)
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        if (APIItemMapSupport.IsFirstRest(restaurant)
            || GameplayManager.PreviousGameplayState is PREVIOUS_GAMEPLAY_STATE.WON or PREVIOUS_GAMEPLAY_STATE.QUIT_GAMEPLAY or PREVIOUS_GAMEPLAY_STATE._COUNT
            || CanAutoPopFailure(restaurant) is not (> 0 and var showing)) return false;
        Data.SetInt(KeyOf(ShownFor, restaurant, showing), 1);
        Add(ShownCount, restaurant);
        PopupManager.Instance.OpenPopupWindows(RestaurantPack, popup => (popup as StarterPackFailure)?.Init(restaurant, POPUP_SHOW_TYPE.AUTO_POP),
            onHideCallBack: onHide);
        return true;
    }

    /// <summary>Which showing of the pack is due, from 1; -1 when it is not.</summary>
    public static int CanAutoPopFailure(int restId)
    {
        var shown = GetInt(ShownCount + DataUtils.Key(restId));
        var needed = (shown * shown) + shown + 1;
        return Data.GetInt(KeyOf(ShownFor, restId, needed)) != 0 || GetInt(Lost + DataUtils.Key(restId)) < needed ? -1 : shown + 1;
    }

    public static void IncreaseLevelFailCount(int restId) => Add(Lost, restId);

    // For a booster: after some levels lost in ways that it helps against, to a player who has none of it.

    static StarterPackFailModel? FindPackAgainst(PREVIOUS_GAMEPLAY_STATE loss) => BoosterPacks.Find(pack => pack.reasonLose.Contains(loss));

    /// <summary>The pack that was shown and still runs.</summary>
    public static StarterPackFailModel? GetRunningFailurePack(out int secondsLeft)
    {
        secondsLeft = 0;
        if (Data.GetTime(RunsSince) == null) return null;
        var pack = BoosterPacks.Find(pack => (int)pack.packageType == Data.GetInt(Running));
        secondsLeft = (int)Data.SecondsLeft(RunsSince, pack?.duration ?? 0);
        if (secondsLeft >= 1) return pack;
        if (pack != null)
        {
            Data.Delete(KeyOf(LostTowards, pack.packageType));
            Data.SetTime(KeyOf(EndedAt, pack.packageType), Clock.Local);
        }
        Data.Delete(RunsSince);
        Data.Delete(Running);
        return null;
    }

    static bool ShowBoosterPack(Action? onHide)
    {
        if (FindPackAgainst(GameplayManager.PreviousGameplayState) is not { } pack
            || Rests(KeyOf(TakenAt, pack.packageType), pack.coolDownPurchase)) return false;
        var running = GetRunningFailurePack(out _);
        if (Rests(KeyOf(EndedAt, pack.packageType), pack.resetNewDay)) return false;
        if (running == null)
        {
            if (GameUtils.IsPurchasePlayer() || !GameUtils.IsBoostUnlocked(pack.packageType)
                || DataManager.GetDataModel().currency.GetBooster(pack.packageType) > 0
                || Data.GetInt(KeyOf(LostTowards, pack.packageType)) < pack.loseTime) return false;
            Data.SetTime(RunsSince, Clock.Local);
            Data.SetInt(Running, (int)pack.packageType);
        }
        else if (running != pack) return false;
        ShowPackFailByModel(pack, onHide, POPUP_SHOW_TYPE.CLICK_OPEN);
        WorldMapUIController.Instance?.UpdateOffers();
        return true;
    }

    /// <summary>A rest that is over is forgotten.</summary>
    static bool Rests(string key, int seconds)
    {
        if (Data.SecondsLeft(key, seconds) > 0) return true;
        Data.Delete(key);
        return false;
    }

    public static void ShowPackFailByModel(StarterPackFailModel pack, Action? onHide, POPUP_SHOW_TYPE showType) =>
        PopupManager.Instance.OpenPopupWindows(BoosterPack, popup => (popup as StarterPackFailNew)?.Init(pack, showType), onHideCallBack: onHide);

    /// <summary>A level was lost. While a pack runs, losses do not count.</summary>
    public static void CountFail()
    {
        if (!IsByBooster || GameUtils.IsPurchasePlayer() || GetRunningFailurePack(out _) != null) return;
        if (FindPackAgainst(GameplayManager.PreviousGameplayState) is not { } pack) return;
        var key = KeyOf(LostTowards, pack.packageType);
        Data.SetInt(key, Data.GetInt(key) + 1);
    }

    /// <summary>A level was won.</summary>
    public static void ResetCountFail()
    {
        if (!IsByBooster) return;
        foreach (var pack in BoosterPacks) Data.Delete(KeyOf(LostTowards, pack.packageType));
    }

    /// <summary>The pack rests for a while, and its button goes.</summary>
    public static void OnBuyFailurePack(StarterPackFailModel pack)
    {
        Data.SetTime(KeyOf(TakenAt, pack.packageType), Clock.Local);
        Data.Delete(RunsSince);
    }

    public static void ResetShowPackFail() => isShowPackFail &= !IsByBooster;
}
