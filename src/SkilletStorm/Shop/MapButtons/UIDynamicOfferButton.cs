/*
 * Shows the non-purchaser offer while DynamicOfferNonPurchaser reports time left, with a red dot
 * until the player taps the button after an automatic opening.
 */
namespace SkilletStorm;

/// <summary>The offer for players who never took a pack, on the map.</summary>
public sealed partial class UIDynamicOfferButton : MapButtonBase
{
    static DynamicOfferData? Data => GameConfigManager.Instance.tableDynamicOffer.non_purchaser_data;

    protected override int Discount => Data?.discount ?? 0;
    protected override bool HasNews => DynamicOfferNonPurchaser.CanShowRedDot();

    protected override bool CanShow(out int secondsLeft)
    {
        var canShow = DynamicOfferNonPurchaser.CanShowBtn(out var left);
        secondsLeft = (int)left;
        return canShow;
    }

    protected override void Open()
    {
        // Marked as seen before the popup opens, so that the refresh the base runs right after
        // Open already clears the dot.
        DynamicOfferNonPurchaser.SetShowRedDot();
        OpenPopup<UIDynamicOffer>("Prefabs/UI/Map/UIDynamicOffer", popup => popup.InitData(Data, POPUP_SHOW_TYPE.CLICK_OPEN));
    }
}
