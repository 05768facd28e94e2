namespace TsmEvent;

/// <summary>The book of the secret meal.</summary>
public sealed partial class UITsmBook : UIPopWindows
{
    public void MoveToActivePage()
    {
    }

    public void OnClickBtnCook()
    {
    }
}
