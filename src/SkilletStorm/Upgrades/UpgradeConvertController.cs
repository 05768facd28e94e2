namespace SkilletStorm;


/// <summary>Asks whether gems may pay for missing coins.</summary>
public sealed partial class UpgradeConvertController : UIPopWindows
{
    static UpgradeConvertController() => StageHost.Stopped += () => Instance = null;

    public static UpgradeConvertController? Instance { get; private set; }

    /// <summary>Presses the upgrade button.</summary>
    public Action callBack => static () => { };
}
