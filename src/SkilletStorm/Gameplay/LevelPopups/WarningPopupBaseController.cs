namespace SkilletStorm;

/// <summary>Offers another chance before a level is lost.</summary>
public abstract partial class WarningPopupBaseController : GameplayPopupBaseController
{
    /// <summary>When the reason has been read.</summary>
    public Action? onHideReason;

    public virtual void HideReason() { }
    public virtual void ShowFocusAnim() { }
    public void DelayHideReson() { }
    public void OnWarningPopupButtonPressed_Deal(bool useByTutorial) { }

    /// <summary>Shows the player's gems.</summary>
    public void UpdateGems() { }
}
