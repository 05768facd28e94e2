/*
 * Shows the special offer with the time SpecialOfferManager reports, and opens its popup only when
 * there is internet, otherwise a notice.
 */
namespace SkilletStorm;

/// <summary>The special offer on the map.</summary>
public sealed partial class SpecialOfferButton : MapButtonBase
{
    protected override int Discount => GameConfigManager.Instance.tableSpecialOffer.discount;

    protected override bool CanShow(out int secondsLeft)
    {
        SpecialOfferManager.GetTimeLeft(out var left, out _, out _);
        secondsLeft = (int)left.TotalSeconds;
        return SpecialOfferManager.CanShowButton();
    }

    public override void Refresh()
    {
        base.Refresh();
        // Must follow the base call, which sets Node.Active; the manager's check runs only on
        // refreshes that leave the button hidden.
        if (!Node.Active) SpecialOfferManager.CheckIfNeedIgnoredTime();
    }

    protected override void Open()
    {
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else OpenPopup<SpecialOfferController>("Prefabs/UI/Map/UISpecialOffer", popup => popup.SetPopupShowType(POPUP_SHOW_TYPE.CLICK_OPEN));
    }
}
