namespace SkilletStorm;

/// <summary>The offer for players who never took a pack, on the map.</summary>
public sealed partial class UIDynamicOfferButton : Component
{
    /// <summary>Shows while the offer runs.</summary>
    public void UpdateUi() => Node.Active = false;
}
