/*
 * Shows one level of a stop and leads into playing it. Init reads the tier already won and sets
 * the lock and the stars from it; UpdateLevelButtonBG then marks the level if it is the one chosen
 * on the map. OnClickBtnLevel goes through what can stand in the way and hands Enter to the heart
 * check. Enter fills the static fields of WorldTourManager, opens the goal window and reports the
 * choice back to the map.
 */
namespace SkilletStorm;

/// <summary>One of the three levels of a stop, with a star for each time that it was won.</summary>
public sealed class WorldTourLevelItem : Component
{
    const string LevelGoal = "Prefabs/UI/Map/UILevelGoalWorldTour", Navigation = "Prefabs/UI/Map/UINavigation";

    /// <summary>Its number at the stop.</summary>
    public int worldTourLvl = 1;

    [FromTemplate] Node flareEffect = null!, lvlChooseBG = null!, lvlNormalBG = null!, lvlOpenRoot = null!, lvlLockRoot = null!;
    [FromTemplate] Label txtLevel = null!, txtLevelLock = null!;
    [FromTemplate] Button btnLevel = null!;
    [FromTemplate] List<Node> stars = [];

    WorldTourChildItem? controller;
    /// <summary>
    /// currentLvl is the restaurant's own level and finds the row to play, while worldTourLvl finds
    /// the wins. currentTier is the highest tier won, 0 for none.
    /// </summary>
    int currentLvl = 1, currentTier;

    bool IsOpen => lvlOpenRoot.Active;

    protected override void OnCreated() => btnLevel.Clicked.Add(OnClickBtnLevel);

    /// <param name="level">The restaurant's own level.</param>
    public void Init(int level, WorldTourChildItem controller)
    {
        (currentLvl, this.controller) = (level, controller);
        // A row can be filled again for another stop, so the old mark is cleared; the caller runs
        // UpdateLevelButtonBG afterwards.
        SetChosen(false);
        var restaurant = controller.data!.rest_id;
        var won = DataManager.GetDataModel().dataWorldTour;
        currentTier = won.GetLevelStage(restaurant, worldTourLvl);
        txtLevel.Text = txtLevelLock.Text = DataUtils.Key(worldTourLvl);
        // Each one opens with the first win of the one before it.
        lvlOpenRoot.Active = worldTourLvl == 1 || won.GetLevelStage(restaurant, worldTourLvl - 1) > 0;
        lvlLockRoot.Active = !lvlOpenRoot.Active;
        // A tier of 2 lights the stars at 0 and 1.
        for (var i = 0; i < stars.Count; i++) stars[i].Active = i < currentTier;
    }

    public void UpdateLevelButtonBG()
    {
        // A locked level keeps the plain look that Init gave it.
        if (UIWorldTour.Instance is { } map && IsOpen && controller?.data is { } stop)
            SetChosen((map.currentSelectedRestId, map.currentSelectedLevelId) == (stop.rest_id, worldTourLvl));
    }

    void SetChosen(bool isChosen) => (lvlChooseBG.Active, flareEffect.Active, lvlNormalBG.Active) = (isChosen, isChosen, !isChosen);

    public void OnClickBtnLevel()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Only the first obstacle is answered. Restaurant 1 skips the download check, and hearts
        // come last, so that nobody is asked to buy one for a level that cannot be played yet.
        if (WorldTourManager.IsFinished()) WorldTourManager.ShowFinishedPopup();
        else if (!IsOpen) WorldTourManager.Tell("this_level_locked");
        else if (controller?.data is not { } stop) return;
        else if (!GameUtils.IsRestaurantUnLocked(stop.rest_id)) controller.TellLocked();
        else if (stop.rest_id != 1 && !AssetBundleGamePlay.CheckHasBundleGamePlay(stop.rest_id)) AskToDownload(stop.rest_id);
        else if (currentTier >= WorldTourManager.Tiers) WorldTourManager.Tell("max_tier");
        else if (WorldTourManager.IsUseNewLiveSystem())
            WorldTourHeartController.IsHasHeartOrInfinityHeart(Enter, () => PopupManager.Instance.OpenPopupWindows(UIBuyHeartWorldTour.Template));
        else HeartController.IsHasHeartOrInfinityHeart(Enter, () => UIBuyHeart.Open());
    }

    static void AskToDownload(int restaurant) => UIUtils.ShowMsgBox(new MessageBoxData
    {
        title = "Event/world_tour_require_download_title", message = "Event/world_tour_require_download_content", yesText = "OK",
        lockButtonAfterClick = true, chooseYes = () => OpenNaviAndDownload(restaurant),
    });

    public static void OpenNaviAndDownload(int rest_id)
    {
        var place = APIItemMapSupport.GetIndexResById(rest_id);
        // Set by the first callback and read by the second once the window is shown. A popup of
        // another type leaves it null, and no download starts.
        UINavigation? list = null;
        PopupManager.Instance.OpenPopupWindows(Navigation, popup =>
        {
            list = popup as UINavigation;
            list?.ScrollToIndex(place, false);
        }, onShowCallBack: () => list?.Download(place, true));
    }

    void Enter()
    {
        // OnClickBtnLevel has already checked that the controller and its data are there.
        var restaurant = controller!.data!.rest_id;
        // The tier after the last one won: with 2 won, the row for tier 3 is looked up. Without a
        // row nothing is stored and no window opens.
        if (WorldTourManager.GetLevelRow(restaurant, currentLvl, currentTier + 1) is not { } row)
        {
            // The tour knows more levels than this version of the game.
            UIUtils.UnexpectErrorNotice();
            return;
        }
        (WorldTourManager.currentRest, WorldTourManager.currentLvl, WorldTourManager.worldTourLvl) = (restaurant, currentLvl, worldTourLvl);
        (WorldTourManager.currentTier, WorldTourManager.lastRestPlayed, WorldTourManager.currentGamePlayDataRow) = (currentTier + 1, restaurant, row);
        // The fields above are filled first. PlayAnimCollectStar later reads currentRest and
        // worldTourLvl to find the level from which the star flies.
        PopupManager.Instance.OpenPopupWindows(LevelGoal, popup => (popup as UILevelGoalWorldTour)?.SetData(row));
        UIWorldTour.Instance?.OnLevelSelected(restaurant, worldTourLvl);
    }
}
