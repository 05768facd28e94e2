namespace SkilletStorm;

/// <summary>All restaurants in a list, with what each still asks for.</summary>
public sealed partial class UINavigation : UIPopWindows
{
    public void ScrollToIndex(int index, bool highlight) { }
    public void Download(int index, bool isScroll) { }
    public void Download3(int index) { }
    public void DownloadRestaurant(int index) { }
}
