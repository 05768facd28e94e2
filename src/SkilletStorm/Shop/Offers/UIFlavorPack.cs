namespace SkilletStorm;

/// <summary>The popup of the flavor pack.</summary>
public sealed partial class UIFlavorPack : UIPopWindows
{
    /// <summary>Runs when the player closes it without taking the pack.</summary>
    public Action? closeNotBuyAction;

    public POPUP_SHOW_TYPE popup_show_type { get; private set; }

    public void SetOpenType(POPUP_SHOW_TYPE type) => popup_show_type = type;
}
