namespace SkilletStorm;


/// <summary>The list of achievements.</summary>
public sealed partial class ScrollAchievement : Component
{
    /// <summary>Claims for the tutorial.</summary>
    public void ClickClaimItemTut()
    {
    }
}
