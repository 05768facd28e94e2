/*
 * Takes a lost tour level from its report to the next try. Init reports the loss, OnShow fills the
 * window and starts to listen for heart changes, and OnDestroyed ends that. A replay first asks
 * for a heart, and Retry then takes the boosters along and starts the same level through
 * UIManager. Restaurant, tier and level are read from static fields of WorldTourManager, which
 * have to stay as they are until the level starts.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>A lost level of the tour: what was missing, and the boosters for another try.</summary>
public sealed class UIGameLoseWorldTour : EventLoseScreen
{
    const float RetryAfter = 0.1f;

    [FromTemplate] Label txtHeart = null!, txtRecoment = null!;
    [FromTemplate] Node heartRoot = null!;
    [FromTemplate] Node bubbleRecoment = null!;
    [FromTemplate] Image imgBoostRecoment = null!;
    [FromTemplate] BoosterShelf boosters = null!;

    static UIGameLoseWorldTour() => StageHost.Stopped += () => Instance = null;

    public static UIGameLoseWorldTour? Instance { get; private set; }

    /// <summary>Comes exactly once for each loss, whatever becomes of the window.</summary>
    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        base.Init(popupName, args, onShowCallBack, onHideCallBack);
        Instance = this;
        GameAnalyticManager.SetLastLevelLoseWorldTour(WorldTourManager.currentRest, WorldTourManager.currentTier, WorldTourManager.worldTourLvl);
        var values = LevelReport.Tour();
        // Read now, while it still names the cause of the loss; Retry overwrites it.
        values["lose_by"] = GameplayManager.PreviousGameplayState.ToString();
        GameAnalyticManager.TrackEventWithBB("WorldTour_LevelLose", values);
        GameAnalyticManager.ResetSessionGameplay();
    }

    protected override void OnDestroyed()
    {
        // Init of a newer window may have put itself here already, and that entry must stay.
        if (Instance == this) Instance = null;
        // A window destroyed before OnShow never subscribed; removing a handler that is not there
        // does nothing.
        EventManager.onHeartChange -= ShowHearts;
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        // The event tells only of changes, so the first count is drawn by the direct call that
        // follows.
        EventManager.onHeartChange += ShowHearts;
        ShowHearts();
        txtLevel.SetTextI18n("Event/world_tour_level_format", WorldTourManager.LevelName);
        CheckShowRecomentBoost();
        boosters.Show(Kind, root!, most: 1);
        UpgradeDeliverController.Watch(this, WorldTourManager.currentRest);
    }

    void ShowHearts()
    {
        heartRoot.Active = WorldTourManager.IsUseNewLiveSystem();
        txtHeart.Text = WorldTourHeartController.CheckHasTimeInfinity() ? "∞" : DataUtils.Key(WorldTourHeartController.GetCurrentHeart());
    }

    /// <summary>What helps while a level runs: more time, or guests who wait longer.</summary>
    void CheckShowRecomentBoost()
    {
        // A level against the clock recommends HAPPY_HOUR, any other LOLLIPOP; the text has to
        // change along with the booster.
        var (booster, term) = GameUtils.IsLevelTimer(Kind)
            ? (BOOST_TYPE.HAPPY_HOUR, "GamePlay/LOSE_RECOMMENT_HAPPY_HOUR") : (BOOST_TYPE.LOLLIPOP, "GamePlay/LOSE_RECOMMENT_LOLLIPOP");
        // There is no hint on an iPad screen or for a booster that is still locked, and then
        // neither text nor picture is loaded.
        bubbleRecoment.Active = !GameUtils.IsScreenIpad() && GameUtils.IsBoostUnlocked(booster);
        if (!bubbleRecoment.Active) return;
        txtRecoment.SetTextI18n(term);
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetBoostImg(booster), sprite => imgBoostRecoment.Sprite = sprite);
    }

    public void OnClickButtonBooster() => UIUtils.OpenStoreTab(WorldTourManager.currentRest, STORE_TYPE.BOOSTER);

    /// <summary>Another try costs nothing more, but a heart has to be left.</summary>
    public override void OnClickButtonReplay()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Two heart systems exist, and the one in force has to be asked. Retry is handed over as
        // what follows if a heart is there; the other callback offers hearts to buy.
        if (WorldTourManager.IsUseNewLiveSystem())
            WorldTourHeartController.IsHasHeartOrInfinityHeart(Retry, () => PopupManager.Instance.OpenPopupWindows(UIBuyHeartWorldTour.Template));
        else HeartController.IsHasHeartOrInfinityHeart(Retry, () => UIBuyHeart.Open());
    }

    void Retry()
    {
        // The level starts only after a delay, so both buttons are shut first; a second tap would
        // otherwise take the boosters and start again.
        btnRetry.Interactable = btnCancel.Interactable = false;
        boosters.TakeAlong();
        RestaurantUpgradeManager.Instance.CheckAndUpgrade(WorldTourManager.currentRest);
        OnHide();
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE._COUNT; // it is on its way: nothing may come between
        // Tied to UIManager and not to this window, which is already hiding: a delay that ended
        // with the window would never start the level.
        UIUtils.DelayCall(RetryAfter, () => UIManager.Instance.OnLevelCompletedPressed_Retry(WorldTourManager.currentGamePlayDataRow)).For(UIManager.Instance);
    }
}
