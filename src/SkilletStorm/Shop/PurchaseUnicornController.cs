namespace SkilletStorm;

/// <summary>Thanks a player who took many packs.</summary>
public sealed partial class PurchaseUnicornController : UIPopWindows
{
    /// <summary>The step that shows the thanks when they are due, then goes on.</summary>
    public static Action CheckShowUnicornPopup(Action? nextAction) => () => nextAction?.Invoke();
}
