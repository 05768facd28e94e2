namespace SkilletStorm;

/// <summary>The popup of the returning offer.</summary>
public sealed partial class UISpecialOfferV2 : UIPopWindows
{
    /// <summary>Runs when the player closes it without taking the pack.</summary>
    public Action? closeNotBuyAction;

    public POPUP_SHOW_TYPE popup_show_type { get; private set; }

    public void SetOpenType(POPUP_SHOW_TYPE type) => popup_show_type = type;
}
