using Hearthkit;

namespace SkilletStorm;


/// <summary>Hands over the upgrades that have arrived.</summary>
public sealed partial class UpgradeDeliverController : UIPopWindows
{
    /// <summary>The popup is open, or about to be.</summary>
    public static bool isShowing;

    static UpgradeDeliverController() => StageHost.Stopped += () => isShowing = false;

    public static void SetIsShowing() => isShowing = true;

    public void Init(int mapId, List<UpgradeData> listData, AtlasHub? atlas)
    {
    }
}
