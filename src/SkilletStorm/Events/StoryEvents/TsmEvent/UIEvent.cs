namespace TsmEvent;

/// <summary>A meal of the book.</summary>
public sealed partial class UIEvent : UIPopWindows
{
    public void OnClickBtnCook()
    {
    }
}
