/*
 * Decides when a restaurant's coin pack may open by itself and when its button stands on the map.
 * Two stored values per restaurant carry the state: the day it was last shown and the time its
 * countdown ends. Opening by itself depends on the day, the button on the countdown. The window
 * reports back through OnRefuse or OnBuy, which update both.
 */
namespace SkilletStorm;

/// <summary>Coins for one restaurant: offered once a day there, and for a while after the player has refused.</summary>
public static partial class CoinPackManager
{
    const string Timer = "cp_timer_", ShownOn = "cp_s_time_";
    const string Popup = "Prefabs/UI/Map/UICoinPack";

    static TableCoinPack Table => GameConfigManager.Instance.tableCoinPack;
    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsEnable() => GameConfigManager.Instance.tableGlobal.enableCoinPack == 1;

    public static CoinPackCfg? Find(int resId) => Table.coinPackCfg.Find(row => row.resId == resId);

    /// <summary>The first restaurant teaches how to earn them.</summary>
    public static bool IsUnLock(int resId) => Find(resId) != null && !APIItemMapSupport.IsFirstRest(resId)
        && DataManager.GetInstance().GetRestaurantLevels(resId) >= Table.coinPackMinLevel - 1;

    /// <summary>
    /// With a maximum of 10 this holds from a stored level of 9 on. It stops the automatic popup
    /// but not the button of a running countdown.
    /// </summary>
    public static bool IsPassedMaxLevel(int resId) => DataManager.GetInstance().GetRestaurantLevels(resId) >= Table.coinPackMaxLevel - 1;

    public static bool IsShownInDay(int resId) => Common.IsToday(ShownOn + DataUtils.Key(resId));

    public static bool CanAutoPopupCoinPack(int resId) => IsEnable() && IsUnLock(resId) && !IsShownInDay(resId) && !IsPassedMaxLevel(resId);

    public static bool CanShowCoinPackBtn(int resId) => IsEnable() && IsUnLock(resId) && IsCountDownAvailable(resId);

    public static bool IsCountDownAvailable(int resId) => GetTimer(resId) > Clock.Local;

    /// <summary>
    /// No stored time becomes the earliest date, which lies before the clock, so the countdown
    /// counts as over.
    /// </summary>
    public static DateTime GetTimer(int resId) => Common.GetTime(Timer + DataUtils.Key(resId)) ?? DateTime.MinValue;

    /// <summary>The player refused. The offer stays for a while, maybe into the next day.</summary>
    public static void OnRefuse(int resId)
    {
        Common.SetToday(ShownOn + DataUtils.Key(resId));
        // A running countdown is left alone, so opening the pack from the map and refusing again
        // does not prolong it.
        if (!IsCountDownAvailable(resId)) Common.SetTime(Timer + DataUtils.Key(resId), Clock.Local.AddSeconds(Table.coinPackCountDown));
    }

    /// <summary>
    /// Marks the day as well, so the pack does not open by itself again on the day it was bought.
    /// </summary>
    public static void OnBuy(int resId)
    {
        Common.SetString(Timer + DataUtils.Key(resId), "");
        Common.SetToday(ShownOn + DataUtils.Key(resId));
    }

    public static void Reset(int resId)
    {
        Common.SetString(Timer + DataUtils.Key(resId), "");
        Common.SetString(ShownOn + DataUtils.Key(resId), "");
    }

    public static void Open(int resId, Action? onHide = null) =>
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as CoinPackController)?.Setup(resId), onHideCallBack: onHide);

    /// <summary>
    /// Builds a step for a chain of popups. The restaurant is read when the step runs, not when it
    /// is built. Next is called after the window hides, or at once if there is nothing to offer, so
    /// the chain goes on either way.
    /// </summary>
    public static Action CanAutoPopup(Action? next) => () =>
    {
        var restaurant = Gameplay.GameplayManager.CurrentRestaurant;
        if (CanAutoPopupCoinPack(restaurant)) Open(restaurant, next);
        else next?.Invoke();
    };
}
