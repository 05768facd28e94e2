namespace SkilletStorm;


/// <summary>The popup of the daily gift. There is an instance while it is open.</summary>
public sealed partial class DailyBonusController : UIPopWindows
{
    static DailyBonusController() => StageHost.Stopped += () => Instance = null;

    public static DailyBonusController? Instance { get; private set; }

    // The tutorial presses the buttons.
    public void OnClickBtnClaim()
    {
    }

    public void OnClickBtnBuyIAP1()
    {
    }

    public void HideCircleTut()
    {
    }
}
