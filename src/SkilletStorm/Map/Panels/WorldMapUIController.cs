using Gameplay;

namespace SkilletStorm;

/// <summary>The panels around the map: a column of buttons on each side, the bar at the bottom and the arrows to the neighbouring restaurants.</summary>
public sealed partial class WorldMapUIController : Singleton<WorldMapUIController>
{
    public const string LevelGoal = "Prefabs/UI/Map/UILevelGoal";

    /// <summary>Shown by countdowns instead of the time when less than an hour is left.</summary>
    public const string KeyMultiHurryUp = "GamePlay/level_time_close_text";

    [FromTemplate] Node panelLeft = null!, panelRight = null!, panelBot = null!;
    public Button btnNext = null!, btnPrevious = null!;

    /// <summary>Catches taps while something runs that must not be disturbed.</summary>
    [FromTemplate] Node touchMask = null!;
    [FromTemplate] Image blurForWin = null!;
    [FromTemplate] Node gradientEndlessObj = null!;

    public BottomUI uibottom = null!;

    protected override void OnCreated()
    {
        UITopbarManager.Instance?.ShowTopbarMap(1);
        TakeEventButtons();
        base.OnCreated();
    }

    protected override void OnFirstFrame()
    {
        WorldMapController.onMapChangeEvent += OnMapChangeEvent;
        btnNext.Clicked.Add(OnClickBtnNext);
        btnPrevious.Clicked.Add(OnClickBtnPrevious);
        AudioConstant.SetLocation(LocationAudio.Map);
        panelBot.LowerAnchor = Vector2.Zero;
        panelBot.UpperAnchor = new(1, 0);
        panelBot.Pivot = new(0.5f, 0);
        panelBot.AnchorOffset = Vector2.Zero;
        AudioManager.Instance.ResetMusicGamePlay();
        CheckDeliveringTime();
        SetUpUpgrades();
        WatchAdManager.SetNumLimitAd();
        SetUpOffers();
        SetUpEvents();
        SetUpDaily();
        SetUpMail();
        SetUpColumns();
        skip.IsHeldUp = IsHeldUpByFlight;
        Schedule(uibottom.CheckShowAll, 0); // when its buttons have decided whether they show
    }

    protected override void OnDestroyed()
    {
        LeaveUpgrades();
        LeaveOffers();
        LeaveEvents();
        LeaveDaily();
        LeaveMail();
        WorldMapController.onMapChangeEvent -= OnMapChangeEvent;
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.DOWNLOAD_FILE_COMPLETED);
        base.OnDestroyed();
    }

    void OnMapChangeEvent(int mapId)
    {
        UpdateOffers();
        CheckShowBtnSpin();
        CheckDeliveringTime();
        UpdateUpgradeRedDot();
    }

    // Levels.

    /// <summary>Shows the goal of a level. One that does not exist opens nothing, and nobody is called back.</summary>
    public void OnClickBtnLevel(int idRestaurant, int level, int tier, Action? onHideCallBack)
    {
        if (!APIItemMapSupport.IsValidRestID(idRestaurant)) return;
        if (GameplayDataManager.Instance.GetGameplayData(idRestaurant, level, tier) is not { } row) return;
        var menu = GameplayDataManager.Instance.GetMenuDataRow(idRestaurant, level, tier);
        GameplayManager.CurrentLevelDisplayText = APILevelSupport.CalculateLevelNewLogic(idRestaurant, level);
        PopupManager.Instance.OpenPopupWindows(LevelGoal, popup => (popup as LevelGoalController)?.SetData(row, level, tier, -1, menu),
            onHideCallBack: onHideCallBack);
    }

    // Neighbours.

    [FromTemplate]
    public void OnClickBtnNext()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!AssetBundleSupport.CheckHasMapLoading()) WorldMapController.Instance?.ScrollNextWorldMap();
    }

    [FromTemplate]
    public void OnClickBtnPrevious()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!AssetBundleSupport.CheckHasMapLoading() && btnPrevious.Node.Active) WorldMapController.Instance?.ScrollPreviousWorldMap();
    }

    public void CheckShowBtnNext(bool isActive) => btnNext.Node.Active = isActive;

    public void CheckShowBtnPrevious(bool isActive) => btnPrevious.Node.Active = isActive;

    // What lies over the map.

    /// <summary>Something runs that must not be disturbed.</summary>
    public bool IsTouchPrevented => touchMask.Active;

    public void ShowPreventTouch() => PreventTouch(true);

    public void HidePreventTouch() => PreventTouch(false);

    void PreventTouch(bool on)
    {
        touchMask.Active = on;
        if (UITopbarManager.Instance is { } topBar) topBar.canTouchTopBar = !on;
    }

    public void TurnOnBlurInCanvasMap() => blurForWin.Node.Active = true;

    public void OnWinClose() => Veil.Hide(blurForWin.Node);

    public void SetActiveGradientEndlessObj(bool isActive) => gradientEndlessObj.Active = isActive;

    // Word of a finished download, for one listener at a time.

    Action? downloadFileCompleted;

    public void SubscribeDownloadFileCompleted(string eventName, Action downloadFileCompleted)
    {
        this.downloadFileCompleted = downloadFileCompleted;
        NotificationCenter.DefaultCenter.AddObserver(this, eventName, OnDownloadFileCompleted);
    }

    public void UnSubscribeDownloadFileCompleted(string eventName)
    {
        downloadFileCompleted = null;
        NotificationCenter.DefaultCenter.RemoveObserver(this, eventName);
    }

    public void OnDownloadFileCompleted() => downloadFileCompleted?.Invoke();
}
