using Gameplay;

namespace SkilletStorm;

/// <summary>A lost level of the tour: what was missing, and the boosters for another try.</summary>
public sealed class UIGameLoseWorldTour : UIPopWindows
{
    const float RetryAfter = 0.1f;

    [FromTemplate] Label txtLevel = null!, txtGoal = null!, txtHeart = null!, txtRecoment = null!;
    [FromTemplate] Node? mainChar, heartRoot;
    [FromTemplate] Node bubbleRecoment = null!;
    [FromTemplate] Image imgTypeLevel = null!, imgGoalFill = null!, imgBoostRecoment = null!;
    [FromTemplate] LevelRules rulesRoot = null!;
    [FromTemplate] BoosterShelf boosters = null!;
    [FromTemplate] Button btnRetry = null!, btnCancel = null!;

    static UIGameLoseWorldTour() => StageHost.Stopped += () => Instance = null;

    public static UIGameLoseWorldTour? Instance { get; private set; }

    static GameplayDataRow? Row => GameplayDataManager.Instance.CurrentGameplayDataRow;

    /// <summary>Comes exactly once for each loss, whatever becomes of the window.</summary>
    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        base.Init(popupName, args, onShowCallBack, onHideCallBack);
        Instance = this;
        GameAnalyticManager.SetLastLevelLoseWorldTour(WorldTourManager.currentRest, WorldTourManager.currentTier, WorldTourManager.worldTourLvl);
        var values = LevelReport.Tour();
        values["lose_by"] = GameplayManager.PreviousGameplayState.ToString();
        GameAnalyticManager.TrackEventWithBB("WorldTour_LevelLose", values);
        GameAnalyticManager.ResetSessionGameplay();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        EventManager.onHeartChange -= ShowHearts;
        base.OnDestroyed();
    }

    public override void InitBtnEvents()
    {
        btnRetry.Clicked.Add(OnClickButtonReplay);
        btnCancel.Clicked.Add(OnClickCancel);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnRetry.Clicked.Clear();
        btnCancel.Clicked.Clear();
    }

    /// <summary>The music says it.</summary>
    public override void PlaySoundOpenPopup() { }

    public override void OnShow()
    {
        base.OnShow();
        AudioManager.Instance.PlayMusicNormal2(TypeAudio.Game_Lose);
        AudioManager.Instance.ResetMusicGamePlay();
        EventManager.onHeartChange += ShowHearts;
        ShowHearts();
        txtLevel.SetTextI18n("Event/world_tour_level_format", WorldTourManager.LevelName);
        mainChar?.Active = !GameUtils.IsScreenIpad();
        int kind = Row?.isFinish ?? 0, reached = LevelReport.Reached(kind), goal = Row?.winScore ?? 0;
        txtGoal.Text = $"{reached}/{goal}";
        Tween.Value(0.9f, 0, goal == 0 ? 1 : Math.Min(1, reached / (float)goal), part => imgGoalFill.FillAmount = part).For(imgGoalFill).After(0.3f).InRealTime();
        if (LevelReport.IconOf(kind) is { } icon) imgTypeLevel.Sprite = icon;
        if (!rulesRoot.Show(kind)) root!.ExtraSize -= new Vector2(0, rulesRoot.Node.Size.Y);
        CheckShowRecomentBoost(kind);
        boosters.Show(kind, root!);
    }

    void ShowHearts()
    {
        heartRoot?.Active = WorldTourManager.IsUseNewLiveSystem();
        txtHeart.Text = WorldTourHeartController.CheckHasTimeInfinity() ? "∞" : DataUtils.Key(WorldTourHeartController.GetCurrentHeart());
    }

    /// <summary>What helps while a level runs: more time, or guests who wait longer.</summary>
    void CheckShowRecomentBoost(int kind)
    {
        var (booster, term) = GameUtils.IsLevelTimer(kind)
            ? (BOOST_TYPE.HAPPY_HOUR, "GamePlay/LOSE_RECOMMENT_HAPPY_HOUR") : (BOOST_TYPE.LOLLIPOP, "GamePlay/LOSE_RECOMMENT_LOLLIPOP");
        bubbleRecoment.Active = !GameUtils.IsScreenIpad() && GameUtils.IsBoostUnlocked(booster);
        if (!bubbleRecoment.Active) return;
        txtRecoment.SetTextI18n(term);
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetBoostImg(booster), sprite => imgBoostRecoment.Sprite = sprite);
    }

    // Another try costs nothing more, but a heart has to be left.

    public void OnClickButtonReplay()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (WorldTourManager.IsUseNewLiveSystem())
            WorldTourHeartController.IsHasHeartOrInfinityHeart(Retry, () => PopupManager.Instance.OpenPopupWindows(UIBuyHeartWorldTour.Template));
        else HeartController.IsHasHeartOrInfinityHeart(Retry, () => UIBuyHeart.Open());
    }

    void Retry()
    {
        btnRetry.Interactable = btnCancel.Interactable = false;
        boosters.TakeAlong();
        RestaurantUpgradeManager.Instance.CheckAndUpgrade(WorldTourManager.currentRest);
        base.OnClickBtnClose();
        UIUtils.DelayCall(RetryAfter, () => UIManager.Instance.OnLevelCompletedPressed_Retry(WorldTourManager.currentGamePlayDataRow));
    }

    public void OnClickCancel()
    {
        if (!btnCancel.Interactable) return;
        btnCancel.Interactable = btnRetry.Interactable = false;
        PopupManager.Instance.ClearAllPopWindows();
        UIManager.Instance.OnLevelCompletedPressed_Cancel();
    }

    public override void OnClickBtnClose() => OnClickCancel();

    /// <summary>It has to be answered with one of its buttons.</summary>
    public override void OnClickBtnOutSide() { }
}
