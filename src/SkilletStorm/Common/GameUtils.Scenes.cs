using System.Collections;

namespace SkilletStorm;

// Where the player is, and on what screen.
public static partial class GameUtils
{
    const float TabletRatio = 1.65f;

    public static string GetCurrentScene() => Scenes.Active;
    public static bool InSceneStartGame() => Scenes.Active == SceneName.SCENE_START_GAME;
    public static bool InSceneDownloadData() => Scenes.Active == SceneName.SCENE_DOWNLOAD_DATA;
    public static bool InSceneMap() => Scenes.Active == SceneName.SCENE_MAP;

    /// <summary>The scene that levels are played in.</summary>
    public static bool InSceneGamePlay() => Scenes.Active == SceneName.SCENE_BLANK;

    /// <summary>Neither in a kitchen nor on the way to one: what opens now holds up no guests.</summary>
    public static bool IsAwayFromKitchens => !InSceneGamePlay() && !LoadingController.Instance.IsAlive();

    /// <summary>
    /// For an answer that begins the game anew, or has to be read. It may find the player in a level, or on the way there: of two scenes that load at
    /// once the first never comes. He may also have become somebody else, whom it does not concern.
    /// </summary>
    public static void WhenBackFromKitchens(Action then)
    {
        var account = APIHandler.Account;
        APIHandler.Instance.Run(Await());

        IEnumerator Await()
        {
            while (InSceneGamePlay() || LoadingController.IsLoading) yield return null;
            if (account == APIHandler.Account) then();
        }
    }

    public static bool HasInternet() => InternetManager.Instance.HasInternet();

    /// <summary>On the map with nothing open. Whatever opens there by itself waits with <see cref="MapController.WhenFree"/> instead.</summary>
    public static bool IsInMapAndFree => !Gameplay.BroiloUtilities.IsInGameplay
        && !UpgradeDeliverController.isShowing
        && !Scenes.First<LoadingController>().IsAlive()
        && !Gameplay.TutorialManager.IsBubbleActive()
        && !GameRewardController.Instance.IsAlive()
        && !Gameplay.TutorialManager.HasTutorial()
        && !TutorialMapManager.IsShowing
        && PopupManager.Instance.IsNoActivePopup()
        && !UIFocusHelper.IsActiveFocus()
        && InSceneMap()
        && !UIUtils.AnyGiftBoxActive()
        && VideoCard.Playing == null;

    /// <summary>
    /// The screen takes the shape of the window. While a lesson shows what to tap, the old shape stays, because holes and hands are measured once.
    /// </summary>
    public static void FitScreen(int width, int height)
    {
        if (!UIFocusHelper.IsActiveFocus()) Screen.Fit(width, height);
    }

    public static float GetScreenRatio() => Screen.Width / Screen.Height;
    public static bool IsScreenIpad() => GetScreenRatio() < TabletRatio;
    public static bool IsIphoneX() => !IsScreenIpad();
    public static bool IsScreenIphoneX() => GetScreenRatio() > 1.9f;
    public static bool IsScreenIpad5_3() => GetScreenRatio() is > 1.6f and < 1.667f;
}
