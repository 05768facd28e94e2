namespace SkilletStorm;

/// <summary>What the overlay does besides covering the screen.</summary>
public sealed class LoadingParams
{
    public bool hideMapBtn = true;
}

/// <summary>Covers the screen for some seconds.</summary>
public sealed partial class LoadingTime : UIPopWindows
{
    public bool enableClickClosed;

    public void OnLoading(float timeLoad = 5, Action? onLoadingComplete = null, Vector3 worldPoint = default)
    {
    }
}
