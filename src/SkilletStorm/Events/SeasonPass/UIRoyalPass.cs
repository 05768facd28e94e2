namespace RoyalPass;

/// <summary>The screen of the season pass.</summary>
public sealed partial class UIRoyalPass : UIPopWindows
{
    // The tutorial takes the first gifts.
    public void Tut_ClickGiftFree()
    {
    }

    public void Tut_ClickGiftPass()
    {
    }
}
