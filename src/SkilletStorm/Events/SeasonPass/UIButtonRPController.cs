namespace RoyalPass;

/// <summary>Holds the pass's button, which comes with the season.</summary>
public sealed partial class UIButtonRPController : Component
{
    public UIButtonRoyalPass? btnRoyalPass;
}
