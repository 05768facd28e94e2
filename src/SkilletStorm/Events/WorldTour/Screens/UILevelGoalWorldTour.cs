/*
 * Shows a tour level before it starts and carries the player into it. SetData fills the window
 * from a row. A tap on play loads the kitchen's sounds, LeaveMap clears the map's windows and
 * loads the level, and then Enter starts it, or ReturnToMap goes back if the load failed.
 * Restaurant, tier and level come from static fields of WorldTourManager, which have to be set
 * before the window opens and stay unchanged until the load is over.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Before a level of the tour: which tier it is, what it asks for, and the boosters for it.</summary>
public sealed class UILevelGoalWorldTour : UIPopWindows
{
    [FromTemplate] Label txtNameRestaurant = null!;
    [FromTemplate] WorldTourTiers tiers = null!;
    [FromTemplate] LevelGoalBox goal = null!;
    [FromTemplate] BoosterShelf boosters = null!;
    [FromTemplate] Button btnPlay = null!, btnUpgrade = null!;
    [FromTemplate] Node redUpgradeNote = null!, lightUpgradeAnim = null!;

    /// <summary>A second tap does not start it again.</summary>
    bool isStarted;

    static UILevelGoalWorldTour() => StageHost.Stopped += () => Instance = null;

    public static UILevelGoalWorldTour? Instance { get; private set; }

    protected override void OnEnabled()
    {
        // A window that is still alive keeps its place; only an empty or dead entry is replaced.
        if (!Instance.IsAlive()) Instance = this;
        base.OnEnabled();
        // A window that is enabled again has to take a tap on play again.
        isStarted = false;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Added on the first frame and not in OnEnabled, so that enabling the window again does
        // not add it twice. OnDestroyed takes it away.
        EventManager.onUpgradeItem += UpdateUpgradeRedPoint;
        UpgradeDeliverController.Watch(this, WorldTourManager.currentRest);
    }

    protected override void OnDestroyed()
    {
        EventManager.onUpgradeItem -= UpdateUpgradeRedPoint;
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnUpgrade.Clicked.Add(OnClickButtonUpgrade);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
        btnUpgrade.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        // The mark is worked out only for a button that can be seen; UpdateUpgradeRedPoint also
        // runs after each upgrade.
        btnUpgrade.Node.Active = UpgradeManager.IsUnlockUpgrade();
        if (btnUpgrade.Node.Active) UpdateUpgradeRedPoint();
    }

    public void UpdateUpgradeRedPoint()
    {
        var isWorth = UpgradeUtils.CanMakeUpgrade(WorldTourManager.currentRest);
        redUpgradeNote.Active = isWorth;
        lightUpgradeAnim.Active = isWorth;
    }

    public void SetData(GameplayDataRow row)
    {
        txtNameRestaurant.SetTextI18n("Event/world_tour_level_format", WorldTourManager.LevelName);
        tiers.Show(WorldTourManager.currentTier);
        // A row that names its guests is believed: numCus 12 shows 12. With 0 or less the number
        // is looked up for the current restaurant and level.
        goal.Show(row, row.numCus >= 1 ? row.numCus : GameplayDataManager.Instance.GetCustomerNumber(WorldTourManager.currentRest, WorldTourManager.currentLvl, 1));
        boosters.Show(row.isFinish, root!, most: 1);
    }

    public void OnClickButtonUpgrade()
    {
        AudioManager.Instance.PlaySoundBtn();
        UIUtils.OpenUpgrade(WorldTourManager.currentRest, popupShowType: POPUP_SHOW_TYPE.CLICK_OPEN);
    }

    // Into the kitchen. It costs no heart: only a lost level does.

    public void OnClickBtnPlay()
    {
        if (isStarted) return;
        // Set before the sounds are asked for, because the window stays open, and can be tapped,
        // until they arrive.
        isStarted = true;
        WorldTourManager.SetPlayWorldTour();
        GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.LEVEL_SCREEN);
        AudioManager.Instance.StopAllMusic();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Click_Play);
        // Without its sounds a kitchen is quiet, but it can be played.
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(WorldTourManager.currentRest, LeaveMap, LeaveMap);
    }

    void LeaveMap()
    {
        // The boosters are taken while the shelf still exists, as ClearAllPopWindows below removes
        // this window too. The tracking after it still asks the shelf what was chosen, so
        // TakeAlong has to leave the choice readable.
        boosters.TakeAlong();
        GameAnalyticManager.TrackEvent("WorldTour_LevelPlayClick", new()
        {
            ["level"] = GameAnalyticManager.GetLevelFormat(WorldTourManager.currentRest, WorldTourManager.currentTier, WorldTourManager.currentLvl),
            [WorldTourManager.worldtour_lvl] = WorldTourManager.GetLevelTrackingFormat(),
            ["teflon"] = boosters.IsChosen(BOOST_TYPE.TEFLON) ? 1 : 0,
            ["money_maker"] = boosters.IsChosen(BOOST_TYPE.MONEY_MAKER) ? 1 : 0,
            ["flash_fry"] = boosters.IsChosen(BOOST_TYPE.FLASH_FRY) ? 1 : 0,
        });
        APILevelSupport.levelReplayPlayStarAnim = -1;
        GameplayManager.LastPlayRestaurant = WorldTourManager.currentRest;
        UITopbarManager.Instance?.HideTopbarMap();
        PopupManager.Instance.ClearAllPopWindows();
        // Opened after the clearing, which would otherwise take the loading window away as well. A
        // failure comes as the special value FAILED_PERCENT; other percentages are ignored here,
        // and Enter is the way on after a load.
        PopupManager.Instance.CreatLoadingGamePlay(() => LoadRestaurantManager.Instance.LoadGameplay(WorldTourManager.currentRest, WorldTourManager.currentLvl,
            WorldTourManager.currentTier, percent => { if (percent == LoadRestaurantManager.FAILED_PERCENT) ReturnToMap(); }, Enter,
            customGamePlayDataRow: WorldTourManager.currentGamePlayDataRow, isShowGoal: true));
        AssetBundleLoader.Instance.RemoveCacheMap(-1);
    }

    /// <summary>
    /// Static like Enter, because this window is already cleared away when the load ends.
    /// </summary>
    static void ReturnToMap()
    {
        // The tour's state is dropped before the map opens, so that the map does not start with a
        // level that never began.
        WorldTourManager.ResetVariables();
        LevelGoalController.ReturnToMap(0);
    }

    /// <summary>The guests wait until the player sees the kitchen.</summary>
    static void Enter()
    {
        // GameplayManager.Instance is looked up inside the callback, since the kitchen's scene has
        // to be active before its level can start.
        LoadingController.Instance.AllowActiveScene(() => GameplayManager.Instance.OnStartGameplay(true));
        AudioConstant.SetLocation(LocationAudio.GamePlay);
    }
}
