namespace SkilletStorm;


/// <summary>A card of the upgrade screen.</summary>
public sealed partial class UIUpgradeItem : Component
{
    public Image? imgItem;
    public Button? btnUpgrade, btnSpeedUpFree;
}
