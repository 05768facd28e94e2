namespace SkilletStorm;

/// <summary>Pictures of restaurants that come from a web address.</summary>
public sealed partial class DownloadUtils(Component host)
{
    /// <summary>Hands over the picture, or nothing: there is no server for them yet. The routine, while one runs.</summary>
    public Routine? LoadRestaurantResouces(string url, Action<Sprite?>? onLoaded)
    {
        host.Schedule(() => onLoaded?.Invoke(null), 0);
        return null;
    }
}
