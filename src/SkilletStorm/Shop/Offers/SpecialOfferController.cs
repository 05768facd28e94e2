namespace SkilletStorm;

/// <summary>The popup of the first special offer.</summary>
public sealed partial class SpecialOfferController : UIPopWindows
{
    public POPUP_SHOW_TYPE popup_show_type;
}
