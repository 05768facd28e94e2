namespace SkilletStorm;

/// <summary>Asks players why they took a pack.</summary>
public sealed partial class UIBuyFeedBack : UIPopWindows
{
    public static bool NeedOpenBuyFeedBack() => false;
}
