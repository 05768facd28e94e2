using Cores;
using RemoteFileSystem;

namespace TsmEvent;

/// <summary>The pictures of a meal: in a file of its own, which comes with the game or later. What all meals share is in the book's atlas.</summary>
public static class ResourceManager
{
    public const string KEY_FILE_ID = "event_tsm";
    const string Shared = "book/";

    static FileService fileService => ServiceContainer.Instance.FileService;

    public static string GetFileID(int bundleID) => KEY_FILE_ID + DataUtils.Key(bundleID);

    public static bool IsDownloaded(int bundleID) =>
        fileService.GetVersionFileDownloaded(GetFileID(bundleID)) > 0 || AssetBundleLoader.Instance.HasBundle(GetFileID(bundleID));

    public static Sprite? LoadSprite(int bundleID, string? spriteName, Action<Sprite?>? onLoaded = null)
    {
        var file = GetFileID(bundleID);
        var sprite = string.IsNullOrEmpty(spriteName) ? null
            : AssetBundleLoader.Instance.LoadAssetFromBundle<Atlas>(file, file)?.Get(spriteName) ?? Content.Get<Sprite>(Shared + spriteName);
        onLoaded?.Invoke(sprite);
        return sprite;
    }
}
