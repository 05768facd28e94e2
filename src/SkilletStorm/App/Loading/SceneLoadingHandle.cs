/*
 * Holds the next scene back until the start-up is done, then lets it take over.
 * LoadSceneMapFromDownload prepares the map; LoadFirstGamePlay loads the audio, after which
 * GoToGame holds a blank scene and builds the restaurant meanwhile. Both ways end by handing
 * AllowActiveScene to GameStartPoint, which decides when it runs. They share loadingScene, which
 * IEOnLoadScene must have set by then. OnLoadScene uses none of this and switches at once.
 */
using System.Collections;
using Gameplay;

namespace SkilletStorm;

/// <summary>Leaves the start-up for the map, or with a new player straight for the first level. The next scene is held until all is ready.</summary>
public sealed class SceneLoadingHandle : SingletonPersistent<SceneLoadingHandle>
{
    const float Settle = 0.2f, FirstLevelDelay = 1, FirstCustomersDelay = 0.7f;

    /// <summary>
    /// The scene that AllowActiveScene will release; null until the first IEOnLoadScene has passed
    /// its opening pause.
    /// </summary>
    SceneLoad? loadingScene;

    /// <summary>The restaurant of the first level was built.</summary>
    public bool IsLoadedGameplay { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Only the instance that stays may subscribe, or each scene would be tracked twice.
        if (Instance == this) Scenes.Loaded += OnSceneLoaded;
    }

    protected override void OnDestroyed() => Scenes.Loaded -= OnSceneLoaded;

    static void OnSceneLoaded(string scene)
    {
        DebugUtils.LogError("OnSceneLoaded : " + scene);
        // Any scene but the map counts as S3, not just the one that hosts a level.
        GameAnalyticManager.TrackScene(scene == SceneName.SCENE_MAP ? "S2" : "S3");
    }

    /// <summary>Replaces the scene at once.</summary>
    public static void OnLoadScene(string sceneName)
    {
        LeaveLoadingScene();
        Scenes.Load(sceneName);
    }

    static void LeaveLoadingScene()
    {
        // The picture has to be taken while the start-up screen still exists, so callers do this
        // before they switch. When that screen is not there, nothing is left behind.
        if (SceneDownloadData.Instance.IsAlive()) SoftCover.LeavePicture(SceneDownloadData.Instance.Node);
    }

    public void LoadSceneMapFromDownload()
    {
        TimeMeasure.Instance.Start("LoadSceneMapFromDownload");
        AssetBundleLoader.Instance.LoadAllAssetCommon(null);
        if (UpdateVersionController.NeedUpdateVersion()) return; // the prompt leads on to the map
        UITopbarManager.Instance?.ShowTopbarMap(0);
        // With false the map stays held even after the callback; only AllowActiveScene releases
        // it.
        LoadToSceneMap(false, () =>
        {
            TimeMeasure.Instance.End("LoadSceneMapFromDownload");
            GameStartPoint.Instance.TryRunNextStepOrWaitFakeProgress(AllowActiveScene);
        });
    }

    public void LoadToSceneMap(bool isAllowActiveScene = true, Action? onLoaded = null) =>
        Run(IEOnLoadScene(SceneName.SCENE_MAP, isAllowActiveScene, onLoaded));

    public void LoadFirstGamePlay()
    {
        TimeMeasure.Instance.Start("LoadFirstGamePlay");
        var restaurant = APIItemMapSupport.GetFirstRestTaurant();
        GameplayManager.CurrentRestaurant = restaurant;
        GameAnalyticManager.TrackEvent("Load_Bundle_Start");
        // Both callbacks go on to the restaurant, but only the first records the end of the
        // bundles and the start of the gameplay's loading.
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(restaurant, () =>
        {
            GameAnalyticManager.TrackEventWithBB("Load_Bundle_End");
            GameAnalyticManager.TrackEventWithBB("Load_Gameplay_Start");
            GoToGame(restaurant);
        }, () => GoToGame(restaurant));
    }

    /// <summary>Builds the restaurant for its first level.</summary>
    public void GoToGame(int idRest)
    {
        AssetBundleLoader.Instance.LoadAllAssetCommon(null);
        // With the last argument false, the coroutine ends once the scene is ready and calls
        // nobody. The restaurant's own callback below leads to the activation instead.
        Run(IEOnLoadScene(SceneName.SCENE_BLANK, false, null, false));
        LoadRestaurantManager.Instance.LoadGameplay(idRest, 1, 1, OnProgress, () =>
        {
            UITopbarManager.Instance?.ShowTopbarMap(0);
            IsLoadedGameplay = true;
            TimeMeasure.Instance.End("LoadFirstGamePlay");
            GameStartPoint.Instance.TryRunNextStepOrWaitFakeProgress(AllowActiveScene);
        }, loadScene: false, isShowGoal: true);

        void OnProgress(float percent)
        {
            // FAILED_PERCENT is a signal sent through the progress; other values are ignored here.
            // After a failure the first-time mark must go before the map is loaded, or
            // AllowActiveScene would take its first-level branch and start gameplay on the map.
            if (percent != LoadRestaurantManager.FAILED_PERCENT) return;
            // The map is there all the same.
            GameStartPoint.Instance.DisableFirstTimeUserMark();
            LoadSceneMapFromDownload();
        }
    }

    /// <summary>Loads a scene to 90 per cent and holds it there. Without the display somebody else activates it.</summary>
    public IEnumerator IEOnLoadScene(string sceneName, bool isAllowActiveScene = true, Action? onLoaded = null, bool isShowLoading = true)
    {
        TimeMeasure.Instance.LogWithSinceTime("IEOnLoadScene " + sceneName);
        yield return Wait.Seconds(Settle);
        // Assigned after the first pause, so until then the field still holds null or the previous
        // scene.
        loadingScene = Scenes.LoadHeld(sceneName);
        yield return UntilReady(loadingScene, sceneName);
        yield return Wait.Seconds(Settle);
        if (!isShowLoading) yield break;
        // The callback comes at least 1.4 seconds plus the loading after the start: 0.2 before it,
        // 0.2 after it and 1 here. If activation is allowed, it is granted before the callback
        // runs.
        Tween.Delay(1, () =>
        {
            if (isAllowActiveScene) loadingScene.MayActivate = true;
            onLoaded?.Invoke();
        }).For(this);
    }

    /// <summary>Waits for a scene that is held back, and times it.</summary>
    internal static IEnumerator UntilReady(SceneLoad scene, string sceneName)
    {
        var timing = GamePerformanceManager.TrackLoadingSceneByName(sceneName);
        while (!scene.IsReady) yield return null;
        GamePerformanceManager.StopTrackLoadingScene(timing);
    }

    public void AllowActiveScene()
    {
        TimeMeasure.Instance.End("Loading");
        // Without a GameStartPoint, or with a returning player, the scene is released at once.
        // Only a new player goes through the timed steps below.
        if (!GameStartPoint.IsInstanced || !GameStartPoint.Instance.IsFirstTimeUser)
        {
            LeaveLoadingScene();
            loadingScene!.MayActivate = true;
            return;
        }
        Tween.Delay(FirstLevelDelay, () =>
        {
            LeaveLoadingScene();
            loadingScene!.MayActivate = true;
            GameStartPoint.Instance.DisableFirstTimeUserMark();
            AudioConstant.SetLocation(LocationAudio.GamePlay);
            GameAnalyticManager.TimeToGameplay = (float)Clock.Real;
            GameAnalyticManager.TrackingTimeFirstOpen();
            // Counted from the release of the scene: 1 second and then 0.7 make 1.7 seconds of
            // real time after AllowActiveScene was called. GameplayManager must exist by then.
            Tween.Delay(FirstCustomersDelay, () => GameplayManager.Instance.OnStartGameplay(true)).InRealTime().For(this);
            GameAnalyticManager.TrackEventWithBB("Load_Gameplay_End");
        }).InRealTime().For(this);
    }
}
