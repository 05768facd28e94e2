using System.Collections;

namespace SkilletStorm;

/// <summary>Pictures that come from a web address. Each is downloaded once and then kept on the device.</summary>
/// <param name="coroutineController">The component that the download belongs to: it ends with it.</param>
public sealed partial class DownloadUtils(Component coroutineController)
{
    /// <summary>Restaurants' pictures in memory. When there are so many, all are let go.</summary>
    const int MostInMemory = 30;

    static readonly Dictionary<string, Sprite> dictRestIcon = [];

    static DownloadUtils() => StageHost.Stopped += dictRestIcon.Clear;

    static string RES_FILE_SAVE_PATH => Path.Combine(Files.Data, "res_datas");
    static string CACHE_FILE_SAVE_PATH => Path.Combine(Files.Data, "cache_files");

    public static string GetRestaurantPicturePath(string url) => Path.Combine(RES_FILE_SAVE_PATH, Md5Utils.CreateMD5Hash(url) + ".jpg");

    /// <summary>A picture of a restaurant, which stays in memory. One that does not come calls nobody back. The routine, while one runs.</summary>
    public Routine? LoadRestaurantResouces(string url, Action<Sprite?>? onLoaded)
    {
        var path = GetRestaurantPicturePath(url);
        if (dictRestIcon.TryGetValue(path, out var known))
        {
            onLoaded?.Invoke(known);
            return null;
        }
        return Load(url, path, picture =>
        {
            onLoaded?.Invoke(picture);
            if (dictRestIcon.Count >= MostInMemory) dictRestIcon.Clear();
            dictRestIcon[path] = picture;
        });
    }

    /// <summary>Any other picture, which only the device keeps.</summary>
    public void LoadCacheSprite(string url, Action<Sprite>? onLoaded) =>
        Load(url, Path.Combine(CACHE_FILE_SAVE_PATH, Md5Utils.CreateMD5Hash(url)), picture => onLoaded?.Invoke(picture));

    Routine? Load(string url, string path, Action<Sprite> onLoaded)
    {
        if (url == "") return null;
        if (Read(path) is not { } picture) return coroutineController.Run(Download(url, path, onLoaded));
        onLoaded(picture);
        return null;
    }

    static IEnumerator Download(string url, string path, Action<Sprite> onLoaded)
    {
        using var call = WebCall.Get(url).Send();
        yield return call;
        // What is no picture is not kept, or it would never be asked for again.
        if (call.Error != null || SpriteOf(call.Bytes) is not { } picture) yield break;
        try
        {
            IOUtils.SaveCache(Path.GetDirectoryName(path)!, Path.GetFileName(path), call.Bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning("A picture cannot be kept: " + e.Message);
        }
        onLoaded(picture);
    }

    static Sprite? Read(string path)
    {
        try
        {
            return File.Exists(path) ? SpriteOf(IOUtils.LoadCache(path)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static Sprite? SpriteOf(byte[] bytes) =>
        bytes.Length > 0 && Texture.FromImage(bytes) is { } texture ? new(texture, new(0, 0, texture.Width, texture.Height), new(0.5f)) : null;
}
