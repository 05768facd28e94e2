namespace SkilletStorm;

/// <summary>An offer that follows from what the player took before. It is not on sale yet.</summary>
public static partial class DynamicOfferPurchaser
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? next) => () => next?.Invoke();

    public static DynamicOfferData? GetDynamicOfferData() => null;

    public static bool CanShowBtn(out double timeRemain)
    {
        timeRemain = 0;
        return false;
    }

    /// <summary>Counts the days on which the player opened the map.</summary>
    public static void CountActiveDayCount()
    {
        var common = DataManager.GetDataModel().common;
        var today = DateTimeUtils.ToShortDateStringExact(Clock.Local);
        if (common.GetString("dn_lact") == today) return;
        common.SetInt("dn_act", common.GetInt("dn_act") + 1);
        common.SetString("dn_lact", today);
    }
}
