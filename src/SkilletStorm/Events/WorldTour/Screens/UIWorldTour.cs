namespace SkilletStorm;

/// <summary>The map of the world tour: a chart with a stop for each restaurant, and below it the gifts that the plane flies to.</summary>
public sealed partial class UIWorldTour : UIPopWindows
{
    public const string Template = "Prefabs/UI/Map/world_tour/UIWorldTour";
    const float FadeSeconds = 0.3f, Untouchable = 1.5f;

    [FromTemplate] UIWorldTourHeart uiWorldTourHeart = null!;
    [FromTemplate] UIWorldTourProgress uiWorldTourProgress = null!;
    [FromTemplate] UIWorldTourFx uiWorldTourFx = null!;
    [FromTemplate] KD.Event.Common.UIHelpInfor helpEventInfor = null!;
    [FromTemplate] List<Sprite> helpPictures = [];
    [FromTemplate] Node availableRoot = null!, finishedRoot = null!, touchBlock = null!, touchBlock2 = null!, progressRoot = null!;
    [FromTemplate] Button btnPlay = null!, btnNext = null!, btnPrev = null!, btnInfor = null!;
    [FromTemplate] Label txtTimer = null!;

    /// <summary>What stands where the top bar shows the counters of a gift.</summary>
    public Node corners = null!;

    List<WorldTourResData> listWorldTourData = [];

    /// <summary>Where the tour opens as long as no level was played.</summary>
    int newestRestCanPlay = 1;

    static UIWorldTour() => StageHost.Stopped += () => Instance = null;

    /// <summary>There is one while it is open.</summary>
    public static UIWorldTour? Instance { get; private set; }

    public int currentSelectedRestId { get; private set; } = -1;
    public int currentSelectedLevelId { get; private set; } = -1;

    static int Stars => DataManager.GetDataModel().dataWorldTourProgress.TotalStars;

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnNext.Clicked.Add(OnClickBtnNext);
        btnPrev.Clicked.Add(OnClickBtnPrev);
        btnInfor.Clicked.Add(() => OnClickBtnInfor(null));
        btnPlay.Clicked.Add(OnClickBtnPlay);
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.HideTopbarMap(); // this map has its own
        LockTouch2();
        Tween.Delay(Untouchable).For(this).InRealTime().Finally(UnLockTouch2);
        if (WorldTourManager.GetNewestRestCanPlay(out var restaurant, out var level, out _, out var lastOpen))
            (newestRestCanPlay, currentSelectedRestId, currentSelectedLevelId) = (restaurant, restaurant, level);
        else if (lastOpen != -1) newestRestCanPlay = lastOpen;
        Init(WorldTourManager.worldTourData?.rest_data ?? []);
        uiWorldTourProgress.Init(WorldTourManager.listWorldTourRewardData ?? [], progressRoot.Size.X, this);
        ShowNews();
        SetTextTimeRemain();
        CheckShowTut2();
        UpdateHeartUi();
    }

    /// <summary>It fills the screen, so it fades in where others pop up.</summary>
    public override void OnShowAnimation()
    {
        if (WorldMapUIController.Instance is { IsHideCanvas: false } map) map.HideCanvas();
        PlaySoundOpenPopup();
        var group = Node.GetOrAdd<Group>();
        group.Alpha = 0;
        group.FadeTo(FadeSeconds, 1).InRealTime().OnDone(() => onShowCallBack?.Invoke());
    }

    public override void OnClickBtnClose()
    {
        base.OnClickBtnClose();
        Instance = null;
        UITopbarManager.Instance?.ShowTopBarMapRunAnimMove(null);
    }

    public override void OnClickBtnOutSide() { }

    // The time that is left.

    public void SetTextTimeRemain()
    {
        OnEventAvailable();
        txtTimer.CountDown(WorldTourManager.GetTimeRemain, OnEventFinished, TimeFormat.TwoUnits.WithEnd());
    }

    public void OnEventFinished() => (availableRoot.Active, finishedRoot.Active) = (false, true);

    public void OnEventAvailable() => (availableRoot.Active, finishedRoot.Active, btnPlay.Node.Active) = (true, false, true);

    public void UpdateHeartUi() => uiWorldTourHeart.Node.Active = WorldTourManager.IsUseNewLiveSystem();

    // Nothing may be tapped while something flies.

    public void LockTouch() => touchBlock.Active = true;
    public void UnLockTouch() => touchBlock.Active = false;
    public void LockTouch2() => touchBlock2.Active = true;
    public void UnLockTouch2() => touchBlock2.Active = false;
}
