namespace SkilletStorm;

/// <summary>The screen that covers a change of scene.</summary>
public sealed partial class LoadingController : Singleton<LoadingController>
{
    public void ShowTips(bool active)
    {
    }

    public void LoadNextScene(string sceneName, Action? onHideLoadingCallBack = null, bool isAllowActiveScene = true, bool loadAllAssetCommon = false) =>
        Scenes.Load(sceneName);
}
