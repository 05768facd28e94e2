using System.Collections;
using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The screen after a won level. It pays the level's coins as soon as it opens, so that nothing depends on how it is left; then it stays
/// open while the map loads, where <see cref="UIGameWinFx"/> flies the coins into the purse and closes it.
/// </summary>
public sealed partial class UIGameWin : UIPopWindows
{
    const string adPlace = "GameWin";
    const float TitleTop = 300, TitleSmall = 0.6f, CountSeconds = 0.7f, FireworkSeconds = 3, ButtonsBackAfter = 5;

    // What the map asks about the last win.

    /// <summary>How many times its coins the player gets for watching an ad.</summary>
    public static int multiCoinsAd = 2;

    /// <summary>An ad was watched: the coins that fly on the map are more.</summary>
    public static bool isWatchAds;

    /// <summary>Who has just watched an ad is spared the next one.</summary>
    public static bool isWatchedAdsAndNotShowInterAds;

    /// <summary>The level gave the last key of its restaurant.</summary>
    public static bool isLastKeyCollected;
    public static bool isWinLevel;
    public static int lvWin, tierWin;
    public static bool isWinRePlay;

    // Parts of the screen
    [FromTemplate] Node coinRoot = null!, knifeRoot = null!, rewardRoot = null!, groupBtn = null!, imgTextLevelComplete = null!, characterAnimRoot = null!;
    [FromTemplate] Node starRoot = null!, mainChar = null!, loading = null!, bubbleInfor = null!, panel = null!, streak = null!;
    [FromTemplate] Node keyRoot = null!;
    [FromTemplate] Label txtCoin = null!, txtKnife = null!;
    [FromTemplate] Button btnGreat = null!;
    [FromTemplate] Image blurBackground = null!;
    [FromTemplate] Image imgStarWin = null!, imgKnife = null!;
    [FromTemplate] Sprite sprStarWin = null!, sprStarWinGrey = null!;
    [FromTemplate] Canvas blurCanvas = null!;
    [FromTemplate] List<Particles> fireworks = [];
    [FromTemplate] Particles starSparks = null!;
    [FromTemplate] Skeleton guest = null!;
    [FromTemplate] LeaderBoardCtrl leaderBoard = null!;
    [FromTemplate] List<SkeletonData> guests = [];
    [FromTemplate] DropDownController dropdownController = null!;
    [FromTemplate] PiggyBankDropDown piggyBankDropDown = null!;

    int level, idRes, tier, coins;
    bool isLeaving, isOnMap;

    static UIGameWin() => StageHost.Stopped += () =>
    {
        (multiCoinsAd, lvWin, tierWin) = (2, 0, 0);
        isWatchAds = isWatchedAdsAndNotShowInterAds = isLastKeyCollected = isWinLevel = isWinRePlay = false;
    };

    public bool IsReplayLevel { get; private set; }

    static GameplayDataRow? Row => GameplayDataManager.Instance.CurrentGameplayDataRow;

    /// <summary>Comes exactly once for each win, whatever becomes of the window.</summary>
    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        base.Init(popupName, args, onShowCallBack, onHideCallBack);
        MapController.IsBackFromRestaurantScene = true;
        idRes = GameplayManager.CurrentRestaurant;
        coins = GameplayManager.Coin;
        IsReplayLevel = isWinRePlay = APILevelSupport.IsLevelReplay();
        if (IsReplayLevel) (level, tier, lvWin) = (APILevelSupport.levelReplay, 99, APILevelSupport.levelReplay);
        else (level, tier, lvWin, tierWin) =
            (GameplayManager.CurrentLevel, GameplayManager.CurrentClass, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);

        PrepareAdOffer();
        ShowStar();
        RirarerEdedu.EventManager.LoadSprite("crown", sprite =>
        {
            if (imgKnife.IsAlive() && sprite != null) imgKnife.Sprite = sprite;
        });
        TrackingWinEvent();
        StarGiftBoxManager.AddStar(idRes);
        isWinLevel = true;
        if (!IsReplayLevel) AddCoins(coins);
        isWatchedAdsAndNotShowInterAds = false;
    }

    public override void InitBtnEvents()
    {
        btnGreat.Clicked.Add(OnCLickButtonGreat);
        btnAds.Clicked.Add(OnClickButtonAds);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnGreat.Clicked.Remove(OnCLickButtonGreat);
        btnAds.Clicked.Remove(OnClickButtonAds);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        AudioManager.Instance?.PlayMusicNormal2(TypeAudio.Game_Win);
        AudioManager.Instance?.ResetMusicGamePlay();
        Scenes.Unloaded += OnSceneUnloaded;
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.ADS_LOAD, OnAdLoaded);
    }

    public override void OnShow()
    {
        SetButtons(false);
        onShowCallBack = (() => SetButtons(true)) + onShowCallBack;
        base.OnShow();
        SortBackground();
        mainChar.Active = !GameUtils.IsScreenIpad();
        InviteGuest();
        keyRoot.Active = false;
        coinRoot.Active = !IsReplayLevel;
        knifeRoot.Active = IsReplayLevel;
        txtKnife.Text = DataUtils.Key(EventChampion.EventManager.CalculateAddScore(Row?.hardLvl ?? 0));
        ShowCoins(0);
        Run(RunFxPanelWin());
        Run(CoWaitToShowRewards());
        Tween.Delay(FireworkSeconds, StopFireworks).For(this).InRealTime();
    }

    /// <summary>Only the content pops up: the sky behind it stands still.</summary>
    public override void OnShowAnimation()
    {
        blurBackground.Alpha = 0;
        blurBackground.FadeTo(0.4f, FadeBlur).InRealTime();
        ScaleContentAnimation();
    }

    /// <summary>Behind the screen, but before the level: the veil, then the fireworks.</summary>
    void SortBackground()
    {
        if (uiCanvas == null) return;
        (blurCanvas.Layer, blurCanvas.Order) = (uiCanvas.Layer, uiCanvas.Order - 2);
        foreach (var firework in fireworks) firework.Sort(uiCanvas.Layer ?? PopupManager.UI_LAYER, uiCanvas.Order - 1);
    }

    void StopFireworks()
    {
        foreach (var firework in fireworks) firework.Stop();
    }

    /// <summary>The title grows in the middle and jumps to the top; then the coins are counted.</summary>
    IEnumerator RunFxPanelWin()
    {
        if (WinningStreakDropDown.Instance.IsAlive()) WinningStreakDropDown.Instance.ShowEffectWin();
        imgTextLevelComplete.AnchorOffset = imgTextLevelComplete.AnchorOffset with { Y = 0 };
        imgTextLevelComplete.LocalScale = new(TitleSmall, TitleSmall, 1);
        var isUp = false;
        new Sequence()
            .Then(imgTextLevelComplete.ScaleTo(0.25f, 1).Eased(Ease.Linear))
            .Then(imgTextLevelComplete.MoveAnchored(1, y: TitleTop).Eased(Ease.OutBounce))
            .For(imgTextLevelComplete).Finally(() => isUp = true);
        yield return Wait.Until(() => isUp);
        yield return Wait.Seconds(0.2f);
        if (isLeaving) yield break;
        if (!IsReplayLevel && coins > 0) AudioManager.Instance?.PlayMusicNormal(TypeAudio.Coin_Win_FX);
        Tween.Count(CountSeconds, 0, coins, ShowCoins).For(this).InRealTime();
        if (btnAds is { Interactable: true, Node.Active: true }) TutorialManager.OnShowedCompletedPopup();
    }

    IEnumerator CoWaitToShowRewards()
    {
        rewardRoot.LocalScale = groupBtn.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(0.5f);
        groupBtn.Active = true;
        groupBtn.ScaleTo(0.5f, 1).Eased(Ease.OutBack);
        rewardRoot.ScaleTo(0.5f, 1).Eased(Ease.OutBack);
        if (GoldenBoxManager.IsFirstTime(level, idRes, tier)) ShowLuckyBox();
    }

    /// <summary>The sum, and what it is made of.</summary>
    void ShowCoins(int shown)
    {
        var part = coins == 0 ? 0 : Math.Min(1, shown / (float)coins);
        int tips = GameplayManager.CoinByTips, combos = GameplayManager.CoinByCombo;
        rewardRoot.Get<WinCoins>()!.Show(shown, (int)((coins - tips - combos) * part), (int)(tips * part), (int)(combos * part));
    }

    /// <summary>Golden, unless the level was lost before.</summary>
    void ShowStar()
    {
        imgStarWin.Sprite = sprStarWin;
        if (!GameUtils.GetDataRest(idRes).IsContainInGameLoseData(level, tier)) return;
        imgStarWin.Sprite = sprStarWinGrey;
        if (TotalWinGrey() <= 1) DataManager.GetDataModel().common.SetInt(KeyCoutGameWinGrey, TotalWinGrey() + 1);
    }

    /// <summary>The screen's own motion calls it when the star has landed.</summary>
    [FromTemplate] void OnStarLanded()
    {
        starSparks.Node.Active = true;
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Win_Star_Key_FX);
    }

    /// <summary>One of the regulars cheers along, unless friends stand there with what they have reached.</summary>
    void InviteGuest()
    {
        if (LevelBoard.IsThere)
        {
            leaderBoard.Node.Active = true;
            guest.Node.Parent!.Active = false;
            return;
        }
        if (guests.Count == 0) return;
        guest.Data = guests[Chance.Int(0, guests.Count)];
        guest.Restart();
    }

    protected override void OnPointerDown(in Pointer pointer) => bubbleInfor.Active = false;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.Unloaded -= OnSceneUnloaded;
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.ADS_LOAD);
        if (WorldMapUIController.Instance.IsAlive()) WorldMapUIController.Instance.OnWinClose();
    }
}
