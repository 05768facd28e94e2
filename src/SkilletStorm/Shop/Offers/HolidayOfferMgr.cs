namespace SkilletStorm;

/// <summary>The offer of a holiday. Its screens come with a download, so it cannot show yet.</summary>
public static partial class HolidayOfferMgr
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? nextStep) => () => nextStep?.Invoke();

    public static bool IsReadyToShow() => false;

    public static bool IsBuy() =>
        GameConfigManager.Instance.tableHolidayEvent.data is { } offer
            && DataManager.GetDataModel().common.GetInt("hld_buy" + DataUtils.Key(offer.event_id)) == 1;

    /// <summary>Levels begun while it shows.</summary>
    public static void CountLevelAttempt()
    {
    }
}
