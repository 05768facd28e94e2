namespace SkilletStorm;

/// <summary>Offers gems in amounts that the player chooses. It is not on sale yet.</summary>
public sealed partial class UIGemSlider : UIPopWindows
{
    public static bool IsFeatureUnlocked() => false;
}
