using System.Collections;

namespace SkilletStorm;

/// <summary>Pictures of buttons that came from the server, by name. What is not here keeps the look that its template gives.</summary>
public sealed class ListUILoader : SingletonPersistent<ListUILoader>
{
    public const string fileName = "uibuttonmap.android";

    public static readonly Dictionary<string, Sprite> ListSpriteMap = [];
    public static readonly Dictionary<string, SkeletonData> ListSkeletonMap = [];

    static ListUILoader() => StageHost.Stopped += () =>
    {
        ListSpriteMap.Clear();
        ListSkeletonMap.Clear();
    };

    /// <param name="returnAsetBundle">Is not called when the file does not come.</param>
    public void OnLoadAssetBundleAsync(string assetPath, Action<Bundle>? returnAsetBundle) => Run(Load(assetPath, returnAsetBundle));

    static IEnumerator Load(string assetPath, Action<Bundle>? onLoaded)
    {
        yield return Wait.EndOfFrame;
        using var call = WebCall.Get(assetPath).Send();
        yield return call;
        if (call.Error == null && Bundle.Open(call.Bytes) is { } bundle) onLoaded?.Invoke(bundle);
        else StageLog.Warning($"load fail {call.Error ?? "no bundle"} assetPath {assetPath}");
    }
}
