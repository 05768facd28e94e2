namespace SkilletStorm;

/// <summary>The offer for players who took one, on the map.</summary>
public sealed partial class UIDynamicOfferPurchaserButton : Component
{
    /// <summary>Shows while the offer runs.</summary>
    public void UpdateUi() => Node.Active = false;
}
