namespace SkilletStorm;

/// <summary>Watching an ad for a reward, on the map.</summary>
public sealed partial class BtnWatchAd : Component
{
    [FromTemplate] Node? animIcon, icon;

    public bool canWatchAds { get; private set; }

    /// <summary>Lively while an ad waits.</summary>
    public void SetActive(bool active)
    {
        animIcon?.Active = active;
        icon?.Active = !active;
    }

    public void SetState(long ticks, bool canWatchAds) => this.canWatchAds = canWatchAds;
}
