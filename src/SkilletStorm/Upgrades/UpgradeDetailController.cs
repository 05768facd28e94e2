namespace SkilletStorm;


/// <summary>The selected item of the upgrade screen with tabs.</summary>
public sealed partial class UpgradeDetailController : Component
{
    /// <summary>Ends the delivery for gems.</summary>
    public void OnClickBtnSpeedUp()
    {
    }
}
