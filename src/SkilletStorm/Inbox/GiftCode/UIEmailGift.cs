namespace SkilletStorm;

/// <summary>Asks for the player's e-mail address.</summary>
public sealed partial class UIEmailGift : UIPopWindows
{
    /// <summary>An address was entered.</summary>
    public static event Action? onInputEmail;

    static UIEmailGift() => StageHost.Stopped += () => onInputEmail = null;

    public static void RaiseOnInputEmail() => onInputEmail?.Invoke();
}
