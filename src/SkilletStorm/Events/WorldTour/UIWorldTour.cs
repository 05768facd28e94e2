namespace SkilletStorm;

/// <summary>The tour's map.</summary>
public sealed partial class UIWorldTour : UIPopWindows
{
    /// <summary>Chooses the first restaurant for the tutorial.</summary>
    public void ClickChooseRest1()
    {
    }
}
