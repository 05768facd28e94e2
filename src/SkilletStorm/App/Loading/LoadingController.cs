using System.Collections;

namespace SkilletStorm;

/// <summary>The screen that covers a change of scene. While it exists, a scene is loading.</summary>
public sealed class LoadingController : Singleton<LoadingController>
{
    const float BeforeSwitch = 0.6f, AfterSwitch = 0.4f;

    [FromTemplate] Node tipRoot = null!;
    [FromTemplate] Label txtTips = null!;
    SceneLoad? async;
    bool isLoadSceneFinish;

    /// <summary>The next scene is on its way. A second one must not be called then, as the first would never come.</summary>
    public static bool IsLoading => Instance.IsAlive() && Instance.async is not { IsDone: true };

    public void ShowTips(bool active)
    {
        tipRoot.Active = active;
        if (active) txtTips.SetTextI18n(LoadingTips.Any());
    }

    public void LoadNextScene(string sceneName, Action? onHideLoadingCallBack = null, bool isAllowActiveScene = true, bool loadAllAssetCommon = false)
    {
        void Start() => Run(IELoadingScene(sceneName, onHideLoadingCallBack, isAllowActiveScene));
        if (loadAllAssetCommon) AssetBundleLoader.Instance.LoadAllAssetCommonWhenNewData(Start);
        else Start();
    }

    IEnumerator IELoadingScene(string sceneName, Action? onHideCallBack, bool isAllowActiveScene)
    {
        async = Scenes.LoadHeld(sceneName);
        yield return SceneLoadingHandle.UntilReady(async, sceneName);
        isLoadSceneFinish = true;
        if (isAllowActiveScene) AllowActiveScene(onHideCallBack);
    }

    /// <summary>Lets the new scene take over as soon as it is ready, and goes.</summary>
    public void AllowActiveScene(Action? onHideCallBack = null) => Run(Leave(onHideCallBack));

    /// <summary>Takes it away at once, also before its scene has come.</summary>
    public void Go()
    {
        SoftCover.LeavePicture(Node);
        Node.Destroy();
    }

    IEnumerator Leave(Action? onHideCallBack)
    {
        while (!isLoadSceneFinish) yield return null;
        yield return Wait.RealSeconds(BeforeSwitch);
        async!.MayActivate = true;
        yield return Wait.RealSeconds(AfterSwitch);
        Go();
        onHideCallBack?.Invoke();
    }
}
