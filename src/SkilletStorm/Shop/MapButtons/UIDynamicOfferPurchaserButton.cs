/*
 * Shows the offer that DynamicOfferPurchaser picks for this player, with its time and red dot. A
 * refresh after the time has run out also starts the offer's rest, because CanShowBtn does that.
 */
namespace SkilletStorm;

/// <summary>The offer for players who are short of gems, on the map.</summary>
public sealed partial class UIDynamicOfferPurchaserButton : MapButtonBase
{
    /// <summary>
    /// The data depends on the purchase count, so the badge can change after a first purchase.
    /// </summary>
    protected override int Discount => DynamicOfferPurchaser.GetDynamicOfferData()?.discount ?? 0;
    protected override bool HasNews => DynamicOfferPurchaser.CanShowRedDot();

    protected override bool CanShow(out int secondsLeft)
    {
        var canShow = DynamicOfferPurchaser.CanShowBtn(out var left);
        secondsLeft = (int)left;
        return canShow;
    }

    protected override void Open()
    {
        DynamicOfferPurchaser.SetShowRedDot();
        OpenPopup<UIDynamicOfferPurchaser>("Prefabs/UI/Map/UIDynamicOfferPurchaser",
            popup => popup.InitData(DynamicOfferPurchaser.GetDynamicOfferData(), POPUP_SHOW_TYPE.CLICK_OPEN));
    }
}
