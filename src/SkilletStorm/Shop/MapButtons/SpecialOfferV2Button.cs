/*
 * Takes both visibility and seconds from one call to SpecialOfferManagerV2, and opens the popup
 * marked as opened by a click.
 */
namespace SkilletStorm;

/// <summary>The returning offer on the map.</summary>
public sealed class SpecialOfferV2Button : MapButtonBase
{
    protected override int Discount => GameConfigManager.Instance.tableSpecialOfferV2.discount;
    /// <summary>
    /// This badge speaks of a bonus, so its number is passed as NUM.
    /// </summary>
    protected override (string, string) Sale => ("UIPopup/bonus", "NUM");

    protected override bool CanShow(out int secondsLeft) => SpecialOfferManagerV2.CanShowBtn(out secondsLeft);

    protected override void Open() =>
        OpenPopup<UISpecialOfferV2>("Prefabs/UI/Map/UISpecialOfferV2", popup => popup.SetOpenType(POPUP_SHOW_TYPE.CLICK_OPEN));
}
