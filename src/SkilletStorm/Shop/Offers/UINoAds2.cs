namespace SkilletStorm;

/// <summary>Offers to end the ads.</summary>
public sealed partial class UINoAds2 : UIPopWindows
{
    public POPUP_SHOW_TYPE showType { get; private set; }

    public void Init(POPUP_SHOW_TYPE type) => showType = type;
}
