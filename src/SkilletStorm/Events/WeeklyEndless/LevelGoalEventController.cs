/*
 * Prepares an endless run and starts it in one of two ways. Open stores the restaurant in
 * EventControler.currentRestPlay, and UpdateUI copies it to currentRest, which the rest of the
 * popup uses. OnClickBtnPlay checks the time and the upgrades, then LeaveMap loads the kitchen
 * from the map, or RunAgain resets the one still standing after SetOpenByGameLose was called. Both
 * paths register the run, hand over the boosters and end in ShowGoalAndStart.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Before an endless run: the player's best in this restaurant, and the boosters for it. A run costs no heart.</summary>
public sealed partial class LevelGoalEventController : UIPopWindows
{
    public const string Template = "Prefabs/UI/Event/UILevelGoalEvent";
    const string GoalBanner = "Prefabs/UI/Map/UIGoal";

    [FromTemplate] BoosterShelf boosters = null!;
    [FromTemplate] Label txtTitle = null!, txtGoal = null!;
    [FromTemplate] Node scoreRoot = null!;
    [FromTemplate] Node redUpgradeNote = null!;
    [FromTemplate] Button btnPlay = null!, btnUpgrade = null!;

    int currentRest;

    /// <summary>Another run in the kitchen that is still there.</summary>
    bool openByGameLose;

    static LevelGoalEventController() => StageHost.Stopped += () => Instance = null;

    /// <summary>There is one while it is open.</summary>
    public static LevelGoalEventController? Instance { get; private set; }

    /// <summary>Opens it for a restaurant.</summary>
    public static void Open(int restaurant, Action<UIPopWindows?>? onLoaded = null)
    {
        // This must be set before the popup opens, since UpdateUI reads the restaurant from here.
        EventControler.currentRestPlay = restaurant;
        PopupManager.Instance.OpenPopupWindows(Template, onLoaded);
    }

    /// <summary>
    /// Decides whether play resets the standing kitchen or loads one, and where closing leads.
    /// </summary>
    public void SetOpenByGameLose() => openByGameLose = true;

    protected override void OnEnabled()
    {
        Instance = this;
        base.OnEnabled();
    }

    protected override void OnDestroyed()
    {
        // If a newer popup has already put itself here, the late end of the old one must not clear
        // it.
        if (Instance == this) Instance = null;
        // These events are static and would keep calling a destroyed popup. Removing a handler
        // that was never added does no harm.
        EventManager.onUpgradeItem -= UpdateUpgradeRedPoint;
        EventManager.onUpgradeRedDot -= UpdateUpgradeRedPoint;
        base.OnDestroyed();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        EventManager.onUpgradeItem += UpdateUpgradeRedPoint;
        EventManager.onUpgradeRedDot += UpdateUpgradeRedPoint;
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnUpgrade.Clicked.Add(OnClickBtnUpgrade);
        UpgradeDeliverController.Watch(this, currentRest);
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        currentRest = EventControler.currentRestPlay;
        boosters.Fit(root!);
        txtTitle.SetTextI18n(APIItemMapSupport.GetTermOfName(currentRest));
        var best = APIEventManager.GetBestScore(currentRest);
        txtGoal.Text = best.ToShown();
        // Without a best score there is nothing to beat, so the score part is hidden at 0.
        scoreRoot.Active = best > 0;
        btnUpgrade.Node.Active = UpgradeManager.IsUnlockUpgrade();
        UpdateUpgradeRedPoint();
    }

    void UpdateUpgradeRedPoint() => redUpgradeNote.Active = !TutorialMapManager.showTutUpgrade && UpgradeUtils.HasNewItem(currentRest);

    public void OnClickBtnUpgrade()
    {
        AudioManager.Instance.PlaySoundBtn();
        UIUtils.OpenUpgrade(currentRest, popupShowType: POPUP_SHOW_TYPE.CLICK_OPEN);
    }

    // Into the kitchen.

    /// <summary>Better appliances carry a run further: the player is told once.</summary>
    public void OnClickBtnPlay()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The week can end while the popup is open, so the time is checked at each press. No run
        // starts then, and dismissing the message closes the popup as well.
        if (APIEventManager.IsTooLateFor(currentRest))
        {
            UIUtils.ShowMsgBox(new MessageBoxData { title = "Event/night_week", message = "Event/night_ended", yesText = "OK" }, onHide: OnClickBtnClose);
            return;
        }
        if (GameUtils.IsFullUpgrade(currentRest) || APIEventManager.GetKeyRequireUpgrade(currentRest) > 0)
        {
            GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.LEVEL_SCREEN);
            if (openByGameLose) RunAgain();
            else LeaveMap();
            return;
        }
        // The key is set before the box opens because its yes button calls OnClickBtnPlay again:
        // the second pass finds the key and goes on to the run instead of warning once more.
        APIEventManager.SetKeyRequireUpgrade(currentRest);
        UIUtils.ShowMsgBox(new MessageBoxData
        {
            title = "Event/event_tittle_upgrade_warning", message = "Event/event_not_upgrade_full", yesText = "Event/btn_play", noText = "GamePlay/UPGRADE",
            revertBtn = true, colorBtnLeft = ColorType.Green, colorBtnRight = ColorType.Yellow, chooseYes = OnClickBtnPlay, chooseNo = OnClickBtnUpgrade,
        });
    }

    void LeaveMap()
    {
        // Load runs later and clears all popups, this one included, so the callbacks hold their
        // own copy of the restaurant.
        var restaurant = currentRest;
        // A second press while the sounds load would register another run.
        btnPlay.Interactable = false;
        APIEventManager.StartRun();
        WorldTourManager.ResetVariables();
        boosters.HandOver();
        AudioManager.Instance.StopAllMusic();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Click_Play);
        GameplayManager.LastPlayRestaurant = restaurant;
        // Without its sounds a kitchen is quiet, but it can be played.
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(restaurant, Load, Load);

        void Load()
        {
            UITopbarManager.Instance?.HideTopbarMap();
            PopupManager.Instance.ClearAllPopWindows();
            // A failed load reports FAILED_PERCENT and leads back to the map; a finished one goes
            // on to Enter.
            PopupManager.Instance.CreatLoadingGamePlay(() => LoadRestaurantManager.Instance.LoadGameplayEndless(restaurant,
                percent => { if (percent == LoadRestaurantManager.FAILED_PERCENT) LevelGoalController.ReturnToMap(0); }, Enter));
            AssetBundleLoader.Instance.RemoveCacheMap(restaurant);
        }
    }

    static void Enter()
    {
        LoadingController.Instance.AllowActiveScene(ShowGoalAndStart);
        AudioConstant.SetLocation(LocationAudio.GamePlay);
    }

    /// <summary>
    /// The start time is read only in the banner's callback, so the time spent looking at the goal
    /// does not count as play.
    /// </summary>
    static void ShowGoalAndStart() => MapController.OpenOrGoOn(GoalBanner, () =>
    {
        APIEventManager.timeStartPlay = (float)Clock.Real;
        GameplayManager.Instance.OnStartGameplay(true);
    });

    /// <summary>
    /// Starts over without loading a scene. Level, stage and upgrades are put in place before
    /// OnSetupLevel builds the run from them.
    /// </summary>
    void RunAgain()
    {
        APIEventManager.StartRun();
        boosters.HandOver();
        GameplayManager.CurrentLevel = Hearthkit.CheatManager.GetValue(Hearthkit.CHEAT_TAG.CURRENT_LEVEL, 1);
        GameplayManager.Instance.SetStage(0);
        RestaurantUpgradeManager.Instance.CheckAndUpgrade(currentRest);
        GameplayManager.Instance.OnSetupLevel(true);
        // The base method is called on purpose: the override below would press on to
        // OnLevelCompletedPressed_Great and leave the kitchen's new run.
        base.OnClickBtnClose();
        ShowGoalAndStart();
    }

    // Back.

    public override void OnClickBtnClose()
    {
        // After a lost run, closing continues with the end of the level. From the map it returns
        // to UIEvent, but only while the week still has time left.
        if (openByGameLose) GameplayManager.Instance.UI.OnLevelCompletedPressed_Great();
        else if (APIEventManager.GetTimeRemainingEvent(out _) > 0) UIEvent.Open();
        base.OnClickBtnClose();
    }

    /// <summary>
    /// A tap outside also finishes a lost run, but this override does not reopen UIEvent.
    /// </summary>
    public override void OnClickBtnOutSide()
    {
        if (openByGameLose) GameplayManager.Instance.UI.OnLevelCompletedPressed_Great();
        base.OnClickBtnOutSide();
    }
}
