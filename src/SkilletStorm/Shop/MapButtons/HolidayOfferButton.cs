/*
 * Leaves both the decision and the time to HolidayOfferMgr, whose countdown starts again when it
 * runs out, so the seconds shown can jump back up.
 */
namespace SkilletStorm;

/// <summary>The holiday's offer on the map.</summary>
public sealed partial class HolidayOfferButton : MapButtonBase
{
    protected override int Discount => GameConfigManager.Instance.tableHolidayEvent.data?.discount ?? 0;

    protected override bool CanShow(out int secondsLeft)
    {
        secondsLeft = HolidayOfferMgr.GetCountDownTimeLoop();
        return HolidayOfferMgr.IsReadyToShow();
    }

    protected override void Open() => HolidayOfferMgr.Open(POPUP_SHOW_TYPE.CLICK_OPEN);
}
