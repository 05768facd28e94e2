namespace RoyalPass;

/// <summary>The season pass on the map.</summary>
public sealed partial class UIButtonRoyalPass : Component
{
    /// <summary>Opens the pass for the tutorial.</summary>
    public void On_TutClickButton()
    {
    }
}
