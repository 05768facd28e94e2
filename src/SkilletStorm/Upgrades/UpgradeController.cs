namespace SkilletStorm;


/// <summary>The upgrade screen with tabs. There is an instance while it is open.</summary>
public sealed partial class UpgradeController : UIPopWindows
{
    public UpgradeDetailController? upgradeDetailController;

    static UpgradeController() => StageHost.Stopped += () => Instance = null;

    public static UpgradeController? Instance { get; private set; }

    /// <summary>Opens the tab of an item and selects it.</summary>
    public void AutoSelectItem(int itemId, bool playSound)
    {
    }
}
