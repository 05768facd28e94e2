/*
 * Shows the configured pack while StarterPackV2Manager allows it, and hands the same table entry
 * to the popup on a tap.
 */
namespace SkilletStorm;

/// <summary>The pack that completes a kitchen, on the map.</summary>
public sealed class BtnStarterPackV2 : MapButtonBase
{
    protected override int Discount => GameConfigManager.Instance.tableStarterPackV2.data?.discount ?? 0;

    protected override bool CanShow(out int secondsLeft)
    {
        var canShow = StarterPackV2Manager.CanShowButton(out var left);
        // The cast drops fractions: 59.9 seconds become 59, and less than one becomes 0, which
        // hides the time.
        secondsLeft = (int)left.TotalSeconds;
        return canShow;
    }

    protected override void Open() => OpenPopup<StarterPackV2Controller>("Prefabs/UI/Map/UIStarterPackV2",
        popup => popup.Init(GameConfigManager.Instance.tableStarterPackV2.data, POPUP_SHOW_TYPE.CLICK_OPEN));
}
