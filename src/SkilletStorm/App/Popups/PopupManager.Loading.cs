namespace SkilletStorm;

// Screens that cover a change of scene, and the overlay that covers a wait.
public sealed partial class PopupManager
{
    const string LoadingScene = "Prefabs/UI/Loading/UILoadingScene", LoadingScene2 = "Prefabs/UI/Loading/UILoadingScene2";
    const float LevelLoadedSeconds = 0.2f;

    public void CreatLoadingScene(string sceneName, Action? onHideLoadingCallBack = null, bool isAllowActiveScene = true, bool showTips = false,
        bool loadAllAssetCommon = false) =>
        ShowLoading<LoadingController>(LoadingScene, screen =>
        {
            screen.ShowTips(showTips);
            screen.LoadNextScene(sceneName, onHideLoadingCallBack, isAllowActiveScene, loadAllAssetCommon);
        });

    public void CreateLoadingScene1(string sceneName, Action? onHideLoadingCallBack = null, bool isAllowActiveScene = true, bool showTips = false) =>
        ShowLoading<LoadingController>(LoadingScene, screen => screen.LoadNextScene(sceneName, onHideLoadingCallBack, isAllowActiveScene, false));

    public void CreateLoadingScene2(string sceneName, Action? onHideLoadingCallBack = null, bool isAllowActiveScene = true, bool showTips = false) =>
        ShowLoading<LoadingController2>(LoadingScene2, screen => screen.Run(screen.IELoadingScene(sceneName, onHideLoadingCallBack, isAllowActiveScene)));

    /// <summary>For who knows a moment earlier that the cover will come.</summary>
    public static void ExpectLoadingScene2() => AssetBundleLoader.Instance.LoadUIBundle(LoadingScene2, template =>
    {
        if (template != null) Texture.AwaitAll(template);
    });

    /// <summary>
    /// Covers the way into a level. The callback comes when the screen stands. The way ends here if the game has begun anew since the click on "play",
    /// as with a save from another device.
    /// </summary>
    public void CreatLoadingGamePlay(Action? onLoaded = null, Action? onHideLoadingCallBack = null)
    {
        if (!LoadingController.IsLoading) ShowLoading<LoadingController>(LoadingScene, screen =>
        {
            UIUtils.DelayCall(LevelLoadedSeconds, () => onLoaded?.Invoke());
            screen.LoadNextScene(SceneName.SCENE_BLANK, onHideLoadingCallBack, false, false);
            screen.ShowTips(true);
        });
    }

    void ShowLoading<T>(string popupName, Action<T> start) where T : Component =>
        AssetBundleLoader.Instance.LoadUIBundle(popupName, template =>
        {
            if (template == null) return;
            var screen = Place(template, uiCanvas!.Node);
            screen.Active = true;
            SoftCover.FadeIn(screen);
            if (screen.Get<T>() is { } controller) start(controller);
        });

    /// <summary>Covers the screen for some seconds.</summary>
    public void CreateLoadingTime(float time, Action? onComplete = null, Vector3 worldPos = default, Action? onShowCallBack = null,
        LoadingParams? loadingParams = null, string? suffix = null, bool enableTapClosed = false) =>
        OpenPopupWindows(LoadingTimePopup, popup =>
        {
            if (popup is not LoadingTime overlay) return;
            overlay.OnLoading(time, onComplete, worldPos);
            overlay.enableClickClosed = enableTapClosed;
        }, loadingParams, onShowCallBack, suffix: suffix);

    public void HideLoadingTime(Action? callBack = null, string suffix = "") => DestroyUIPopup(LoadingTimePopup + suffix);
}
