using Gameplay;

namespace SkilletStorm;

/// <summary>A won level of the tour: its star, and its coins one kind after the other.</summary>
public sealed class UIGameWinWorldTour : UIPopWindows
{
    const float CountSeconds = 0.7f, CountAfter = 0.9f, HintSeconds = 5;

    [FromTemplate] Label txtLevel = null!, txtTargetEarn = null!, txtInfor = null!;
    [FromTemplate] Node groupTartgetEarn = null!, coinRoot = null!, bubbleInfor = null!;
    [FromTemplate] Node? mainChar;
    [FromTemplate] Image iconTypeLevel = null!;
    [FromTemplate] Button btnGreat = null!;
    [FromTemplate] Node btnEarn = null!, btnTip = null!, btnCombo = null!;
    [FromTemplate] WinCoins rewardRoot = null!;
    [FromTemplate] CoinPurse coinBar = null!;
    [FromTemplate] WorldTourTiers tiers = null!;

    int idRes, coins;
    Node? hinted;

    static int Tips => GameplayManager.CoinByTips;
    static int Combos => GameplayManager.CoinByCombo;
    int Earned => coins - Tips - Combos;

    /// <summary>Comes exactly once for each win, whatever becomes of the window.</summary>
    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        base.Init(popupName, args, onShowCallBack, onHideCallBack);
        (idRes, coins) = (WorldTourManager.currentRest, GameplayManager.Coin);
        Track();
        coinBar.Show(GameUtils.GetDataRest(idRes).Coins);
        DataManager.GetInstance().AddRestaurantCoins(idRes, coins,
            new() { ["change_type"] = nameof(EVENT_NAME.GAME_WIN_WORLD_TOUR), ["location"] = "GAMEPLAY" });
    }

    public override void InitBtnEvents()
    {
        btnGreat.Clicked.Add(OnCLickButtonGreat);
        foreach (var (place, term, number) in (ReadOnlySpan<(Node, string, Func<int>)>)
            [(btnEarn, EarnedTerm, () => LevelReport.Reached(Kind)), (btnTip, "tip", () => GameplayManager.TipNumber), (btnCombo, "combo", () => GameplayManager.ComboNumber)])
        {
            var (button, what, count) = (place, term, number);
            button.GetOrAdd<Button>().Clicked.Add(() => SetBubbleInfor(button, what, count()));
        }
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnGreat.Clicked.Clear();
        foreach (var place in (ReadOnlySpan<Node>)[btnEarn, btnTip, btnCombo]) place.Get<Button>()?.Clicked.Clear();
    }

    static int Kind => WorldTourManager.currentGamePlayDataRow?.isFinish ?? 0;

    static string EarnedTerm => GameUtils.IsLevelCoin(Kind) ? "coin" : GameUtils.IsLevelDish(Kind) ? "dish" : GameUtils.IsLevelLike(Kind) ? "like" : "customer";

    public override void OnShow()
    {
        base.OnShow();
        AudioManager.Instance.PlayMusicNormal2(TypeAudio.Game_Win);
        AudioManager.Instance.ResetMusicGamePlay();
        txtLevel.SetTextI18n("Event/world_tour_level_format", WorldTourManager.LevelName);
        tiers.ShowWon(WorldTourManager.currentTier);
        mainChar?.Active = !GameUtils.IsScreenIpad();
        ShowTarget();
        ShowCoins(0);
        var kinds = ((ReadOnlySpan<int>)[Earned, Tips, Combos]).ToArray().Count(part => part > 0);
        Tween.Count(CountSeconds * kinds, 0, coins, ShowCoins).After(CountAfter).For(this).InRealTime().OnDone(() =>
            coinBar.Collect(coins, GameUtils.GetDataRest(idRes).Coins, coinRoot.WorldPosition, () => { }));
        if (coins > 0) AudioManager.Instance.PlayMusicNormal(TypeAudio.Coin_Win_FX);
    }

    /// <summary>Where coins were not the goal, what was.</summary>
    void ShowTarget()
    {
        groupTartgetEarn.Active = !GameUtils.IsLevelCoin(Kind);
        txtTargetEarn.Text = DataUtils.Key(LevelReport.Reached(Kind));
        if (LevelReport.IconOf(Kind) is { } icon) iconTypeLevel.Sprite = icon;
    }

    /// <summary>First what the goal brought, then the tips, then the combos.</summary>
    void ShowCoins(int shown) => rewardRoot.Show(shown, Math.Min(shown, Earned), Math.Clamp(shown - Earned, 0, Tips), Math.Clamp(shown - Earned - Tips, 0, Combos));

    // What the numbers mean.

    void SetBubbleInfor(Node place, string term, int number)
    {
        AudioManager.Instance.PlaySoundBtn();
        var isAgain = hinted == place;
        HideBubble();
        if (isAgain) return;
        hinted = place;
        txtInfor.SetTextI18n("GamePlay/txt_infor_" + term, new Dictionary<string, string> { ["NUM"] = DataUtils.Key(number) });
        bubbleInfor.WorldPosition = place.WorldPosition;
        bubbleInfor.Active = true;
        Schedule(HideBubble, HintSeconds);
    }

    void HideBubble()
    {
        Unschedule(HideBubble);
        hinted = null;
        bubbleInfor.Active = false;
    }

    protected override void OnPointerDown(in Pointer pointer) => HideBubble();

    // Back to the tour.

    public void OnCLickButtonGreat()
    {
        btnGreat.Interactable = false;
        PopupManager.Instance.ClearAllPopWindows();
        UIManager.Instance.OnLevelCompletedPressed_Great();
    }

    /// <summary>It has to be answered with its button.</summary>
    public override void OnClickBtnOutSide() { }

    void Track()
    {
        GameAnalyticManager.SetLastLevelWinWorldTour(idRes, WorldTourManager.currentTier, WorldTourManager.worldTourLvl);
        var values = LevelReport.Tour();
        foreach (var (name, value) in LevelReport.CoinSources()) values[name] = value;
        GameAnalyticManager.TrackEventWithBB("WorldTour_LevelWin", values);
    }
}
