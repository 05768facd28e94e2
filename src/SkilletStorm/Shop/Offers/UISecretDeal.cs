namespace SkilletStorm;

/// <summary>The popup of the secret deal.</summary>
public sealed partial class UISecretDeal : UIPopWindows
{
    /// <summary>The deal's button on the map has to look again.</summary>
    public static event Action? onUpdateButton;

    static UISecretDeal() => StageHost.Stopped += () => onUpdateButton = null;

    public static void RaiseUpdateButton() => onUpdateButton?.Invoke();
}
