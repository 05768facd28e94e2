namespace SkilletStorm;

/// <summary>The screen of the week's endless event.</summary>
public sealed partial class UIEvent : UIPopWindows
{
    public void FetchDataRuntime()
    {
    }

    public void FocusLastRestPlayed()
    {
    }
}
