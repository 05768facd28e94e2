/*
 * Shows the flavor pack while FlavorPackManager allows it; refreshing has an effect, since the
 * manager's check starts the pack's time if none was set.
 */
namespace SkilletStorm;

/// <summary>The flavor pack on the map.</summary>
public sealed partial class UIFlavorButton : MapButtonBase
{
    protected override int Discount => GameConfigManager.Instance.tableFlavorPack.data?.discount ?? 0;

    protected override bool CanShow(out int secondsLeft) => FlavorPackManager.CanShowBtn(out secondsLeft);

    protected override void Open() => OpenPopup<UIFlavorPack>("Prefabs/UI/Map/UIFlavorPack", popup => popup.SetOpenType(POPUP_SHOW_TYPE.CLICK_OPEN));
}
