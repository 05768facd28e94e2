namespace SkilletStorm;

/// <summary>The popup of the offer for players who never took a pack.</summary>
public sealed partial class UIDynamicOffer : UIPopWindows
{
    /// <summary>Runs when the player closes it without taking the pack.</summary>
    public Action? closeNotBuyAction;

    public DynamicOfferData? data { get; private set; }

    public void InitData(DynamicOfferData? data, POPUP_SHOW_TYPE showType) => this.data = data;
}
