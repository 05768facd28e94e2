/*
 * Runs the main panel of the world map for one restaurant: its name, progress, large button and
 * the road of levels around it. ResetLevel is the centre: it reads the current restaurant and its
 * neighbours, then SetUpSelectLevel picks one of three states (next level, encores, all done) and
 * draws the road. The first frame, a change of map and the handing over of gifts all go through
 * it. The other parts of the class read the ids, levelPlay and enableReplayLevel that it leaves
 * behind, so it has to run before them.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The panel of the restaurant that the map shows. Its large button always leads to the level that is next; beside it lie the levels
/// before and after.
/// </summary>
public sealed partial class UISelectLevel : Singleton<UISelectLevel>
{
    const string Navigation = "Prefabs/UI/Map/UINavigation", LevelGoal = "Prefabs/UI/Map/UILevelGoal";

    /// <summary>
    /// The list button appears once levelPlay exceeds this, so after the third level is won.
    /// </summary>
    const int LevelsWorthAList = 3;
    const float SignAway = 200;

    [FromTemplate] BottomUI bottomUI = null!;
    [FromTemplate] Node Panel = null!, sign = null!, animHandNextBnt = null!, redDotNavi = null!, iconLevels = null!;
    [FromTemplate] Node endlessModeObj = null!;
    [FromTemplate] Label txtNameRestaurant = null!, txtNextLevel = null!, txtReplayNextLevel = null!, txtStars = null!;
    [FromTemplate] Button btnNavigation = null!, btnNextLevel = null!, btnReplayNextLevel = null!, btnLevels = null!;

    /// <summary>The level that the large button opens.</summary>
    int levelPlay = 1;
    /// <summary>
    /// An idNextRest of -1 means there is no next restaurant; HasNextRest tests for it.
    /// </summary>
    int idCurrentRest = 1, idNextRest = -1, idPreviousRest = -1;

    /// <summary>The restaurant is finished, but the journey goes on in it.</summary>
    public bool enableReplayLevel { get; private set; } = true;

    public bool rewardLastStage { get; private set; }

    static DataManager Progress => DataManager.GetInstance();
    /// <summary>
    /// Null once the controller is gone, which is why callers use ?. and simply do nothing then.
    /// </summary>
    static WorldMapUIController? Hud => WorldMapUIController.Instance.IsAlive() ? WorldMapUIController.Instance : null;
    static bool IsNavigationOpen => PopupManager.Instance.IsActivePopup(Navigation);

    protected override void OnFirstFrame()
    {
        // Comes before ResetLevel, because the road takes its limits from the keys.
        APIItemMapSupport.RecheckAllRestKey();
        GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).SetLastClickLevelToLoseLevelIfNeeded();
        WorldMapController.onMapChangeEvent += OnMapChange;
        WorldMapUIController.OnHideCanvas += TakeSignAway;
        WorldMapUIController.OnShowCanvas += BringSignBack;
        btnNavigation.Clicked.Add(OnClickBtnNavigation);
        btnNextLevel.Clicked.Add(() => OnClickBtnNextLevel(null));
        btnReplayNextLevel.Clicked.Add(OnClickBtnReplayNextLevel);
        btnUnlock.Clicked.Add(OnClickBtnUnlock);
        btnLevels.Clicked.Add(PopupSelectLevel.Open);
        // Fills the ids and the road items that the steps below rely on.
        ResetLevel();
        // An encore has no place on the road.
        if (MapController.IsBackFromRestaurantScene) levelsBefore.Find(item => item.Node.Active && item.level == UIGameWin.lvWin)?.PlayAnimStar();
        CheckShowNavigation();
        CheckShowBtnNextBack();
        // The dot stays until OnNavigationSeen stores 1 under this key.
        redDotNavi.Active = DataManager.GetDataModel().common.GetInt("click_navi") == 0;
    }

    protected override void OnDestroyed()
    {
        // These events are static and outlive the panel; a handler left behind would keep it
        // referenced and be called after its destruction.
        WorldMapController.onMapChangeEvent -= OnMapChange;
        WorldMapUIController.OnHideCanvas -= TakeSignAway;
        WorldMapUIController.OnShowCanvas -= BringSignBack;
        base.OnDestroyed();
    }

    /// <summary>The name hangs from the upper edge and follows the panels.</summary>
    void TakeSignAway() => MoveSign(SignAway, Ease.InBack);

    void BringSignBack() => MoveSign(0, Ease.OutBack);

    void MoveSign(float y, Ease ease)
    {
        // Hiding and showing can follow each other quickly, and two running tweens would pull the
        // sign both ways.
        Tween.KillAll(sign);
        sign.MoveAnchored(0.4f, y: y).Eased(ease).InRealTime();
    }

    // What it shows.

    /// <summary>Reads the restaurant's progress again.</summary>
    public void ResetLevel()
    {
        // Must be read first, since both neighbours are looked up from it.
        idCurrentRest = GameplayManager.CurrentRestaurant;
        idNextRest = APIItemMapSupport.GetRestUnlockByIdRest(idCurrentRest);
        idPreviousRest = APIItemMapSupport.GetIdPreviousRest(idCurrentRest);
        SetUpSelectLevel();
    }

    /// <summary>The map has come to rest on another restaurant.</summary>
    public void OnMapChange(int idRest)
    {
        APIItemMapSupport.isShowAutoPopupLevel = true;
        // The restaurant comes from GameplayManager.CurrentRestaurant and not from idRest, so that
        // value must already be the new one when the event is raised.
        ResetLevel();
        var mayPlay = APIItemMapSupport.RestCanPlayNow(idCurrentRest);
        // Has to follow ResetLevel, which switches the panel on for every restaurant, even one
        // that cannot be played yet.
        Panel.Active = mayPlay;
        if (mayPlay) EventManager.RaiseOnUpdatePlayLevelText();
        SetStarRequest();
        CheckShowBtnNextBack();
    }

    public void SetUpSelectLevel()
    {
        txtNameRestaurant.SetTextI18n(APIItemMapSupport.GetTermOfName(idCurrentRest));
        Panel.Active = true;
        enableReplayLevel = !APILevelSupport.DisableReplayRest(idCurrentRest);
        // With 12 levels won this is 13. With all 40 of 40 won it is 41, and being above last is
        // what marks the restaurant as finished.
        levelPlay = Progress.GetRestaurantLevels(idCurrentRest) + 1;
        int last = APIItemMapSupport.GetMaxLevelRestaurant(idCurrentRest), endless = APILevelSupport.GetRestaurantUnlockEndlessMode();
        iconLevels.Active = levelPlay > LevelsWorthAList;
        // Written before the encore branch gives levelPlay another value. Min keeps the count from
        // passing the total.
        txtStars.Text = $"{Math.Min(levelPlay - 1, last).ToShown()}/{last.ToShown()}";
        // A finished restaurant offers encores if they are not disabled for it, or if it is the
        // one stored as endless. The two buttons exclude each other.
        var isReplay = levelPlay > last && (enableReplayLevel || endless == idCurrentRest);
        btnNextLevel.Node.Active = !isReplay;
        btnReplayNextLevel.Node.Active = isReplay;
        if (levelPlay <= last)
        {
            GameplayManager.CurrentLevelDisplayText = APILevelSupport.CalculateLevelNewLogic(idCurrentRest, levelPlay);
            ShowNumber(txtNextLevel, "GamePlay/LEVEL_FORMAT", GameplayManager.CurrentLevelDisplayText);
            ShowEndless(false);
        }
        else if (isReplay)
        {
            // May still be false here when only the stored endless restaurant led to this branch;
            // the road and the click handler read it later.
            enableReplayLevel = true;
            // From here on levelPlay is no longer the levels won plus one but the encore value.
            levelPlay = Progress.GetRestaurantReplayLevelsWithCheck(idCurrentRest);
            GameplayManager.CurrentReplayLevelDisplayText = APILevelSupport.CalculateReplayLevelText(idCurrentRest);
            ShowNumber(txtReplayNextLevel, "GamePlay/champion_level", GameplayManager.CurrentReplayLevelDisplayText);
            ShowEndless(true);
            // Once stored, this restaurant passes the isReplay test through the endless comparison
            // too.
            if (endless != idCurrentRest) APILevelSupport.SetRestaurantUnlockEndlessMode(idCurrentRest);
        }
        else
        {
            txtNextLevel.SetTextI18n("Map/ALL_DONE");
            HideAnimHandBtnNextLv(); // it may have come with the player from another island
            // The endless look also covers finished restaurants listed before the endless one: if
            // that has index 4, index 2 gets the look and index 6 does not. A stored 0 means none.
            ShowEndless(endless != 0 && APIItemMapSupport.GetIndexResById(idCurrentRest) < APIItemMapSupport.GetIndexResById(endless));
        }
        // Last, because the road is laid out from the final levelPlay and enableReplayLevel.
        ShowRoad(last);
    }

    static void ShowNumber(Label? label, string term, int number) =>
        label.SetTextI18n(term, new Dictionary<string, string> { ["LEVEL"] = number.ToString(CultureInfo.InvariantCulture) });

    /// <summary>
    /// Buttons, background gradient and endless object switch together, and each branch of
    /// SetUpSelectLevel calls this, so no look is carried over from the previous restaurant.
    /// </summary>
    void ShowEndless(bool on)
    {
        bottomUI.ChangeButtonsMode(on ? UiAssetMode.Endless : UiAssetMode.Normal);
        Hud?.SetActiveGradientEndlessObj(on);
        endlessModeObj.Active = on;
    }

    public void CheckShowNavigation() => btnNavigation.Node.Active = GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlock_navigation);

    /// <summary>The arrows to the restaurants beside this one.</summary>
    public void CheckShowBtnNextBack()
    {
        // Uses the ids from the latest ResetLevel, so call it after that.
        Hud?.CheckShowBtnPrevious(APIItemMapSupport.RestCanPlayNow(idPreviousRest));
        Hud?.CheckShowBtnNext(APIItemMapSupport.RestCanPlayNow(idNextRest));
    }

    // A hand that points at the large button for a while.

    public void ShowAnimHandBtnNextLv()
    {
        if (TutorialMapManager.IsShowing) return; // one hand is enough
        if (levelPlay > APIItemMapSupport.GetMaxLevelRestaurant(idCurrentRest) && !enableReplayLevel) return; // there is no next level
        animHandNextBnt.Active = true;
        // Drops a timer still running from an earlier call, so the hand gets its full 5 seconds
        // again.
        Unschedule(HideAnimHand);
        Schedule(HideAnimHand, 5);
    }

    public void HideAnimHandBtnNextLv()
    {
        // Without this, the old timer would stay pending after the hand is gone.
        Unschedule(HideAnimHand);
        HideAnimHand();
    }

    public void HideAnimHand() => animHandNextBnt.Active = false;

    /// <summary>
    /// The target is relative to the present scale: from 1 the button shrinks to 0.8, and the
    /// second pass brings it back.
    /// </summary>
    public void EffectZoomBtnNextLevel() => btnNextLevel.Node.ScaleTo(0.2f, btnNextLevel.Node.LocalScale.X * 0.8f).Eased(Ease.OutBack).Loop(2, back: true);

    /// <summary>Nothing scrolls here: the large button already stands at the right level.</summary>
    public void ScrollToIndexAndOpenGoal(int level) { }
}
