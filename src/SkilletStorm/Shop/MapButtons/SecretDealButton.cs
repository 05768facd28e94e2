/*
 * Shows the deal while SecretDealManager allows it, with the time that manager reports and the
 * discount from the store's common table.
 */
namespace SkilletStorm;

/// <summary>The secret deal on the map.</summary>
public sealed partial class SecretDealButton : MapButtonBase
{
    protected override int Discount => GameConfigManager.Instance.tableStoreCommon.sc_discount;
    /// <summary>
    /// The per cent goes in under the name SALE to suit this term.
    /// </summary>
    protected override (string, string) Sale => ("EventPopup/sale_off", "SALE");

    protected override bool CanShow(out int secondsLeft)
    {
        secondsLeft = SecretDealManager.GetTimeRemain();
        return SecretDealManager.CanShowBtn();
    }

    protected override void Open() => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UISecretDeal");
}
