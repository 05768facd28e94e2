using Gameplay;

namespace SkilletStorm;

/// <summary>A won level of an event: what it brought, one kind of coins after the other. A tap on a kind tells what it is.</summary>
public abstract class EventWinScreen : UIPopWindows
{
    const float CountSeconds = 0.7f, CountAfter = 0.9f, HintSeconds = 5;

    [FromTemplate] protected Label txtLevel = null!;
    [FromTemplate] Label txtTargetEarn = null!, txtInfor = null!;
    [FromTemplate] protected Node coinRoot = null!;
    [FromTemplate] Node groupTartgetEarn = null!, bubbleInfor = null!;
    [FromTemplate] Node mainChar = null!;
    [FromTemplate] Image iconTypeLevel = null!;
    [FromTemplate] Button btnGreat = null!;
    [FromTemplate] protected Node btnEarn = null!, btnTip = null!, btnCombo = null!;
    [FromTemplate] WinCoins rewardRoot = null!;

    protected int coins { get; private set; }
    Node? hinted;

    static int Tips => GameplayManager.CoinByTips;
    /// <summary>In a rush hour they have no place of their own, and belong to the dishes.</summary>
    static int Combos => IsRushHour ? 0 : GameplayManager.CoinByCombo;
    int Earned => coins - Tips - Combos;
    static bool IsRushHour => GameplayManager.Instance.IsMode(MODE_GAMEPLAY.RUSH_HOUR);

    protected static int Kind => GameplayDataManager.Instance.CurrentGameplayDataRow?.isFinish ?? 0;

    /// <summary>Comes exactly once for each win, whatever becomes of the window.</summary>
    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        base.Init(popupName, args, onShowCallBack, onHideCallBack);
        coins = GameplayManager.Coin;
        Book();
    }

    /// <summary>What the win brings, and word of it.</summary>
    protected abstract void Book();

    protected abstract void ShowLevel();

    /// <summary>From here on the coins that a source has brought are counted.</summary>
    protected virtual void OnCounting(Node source, int part) { }

    public override void InitBtnEvents()
    {
        btnGreat.Clicked.Add(OnCLickButtonGreat);
        Explain(btnEarn, GoalKind.Of(Kind).Name, () => GameUtils.IsLevelCoin(Kind) ? Earned : GoalKind.Of(Kind).Counter());
        Explain(btnTip, "tip", () => GameplayManager.TipNumber);
        Explain(btnCombo, "combo", () => GameplayManager.ComboNumber);
        Explain(coinRoot, "coin_total", () => coins);

        void Explain(Node place, string term, Func<int> number) => place.GetOrAdd<Button>().Clicked.Add(() => SetBubbleInfor(place, term, number()));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnGreat.Clicked.Clear();
        foreach (var place in (ReadOnlySpan<Node>)[btnEarn, btnTip, btnCombo, coinRoot]) place.Get<Button>()?.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        AudioManager.Instance.PlayMusicNormal2(TypeAudio.Game_Win);
        AudioManager.Instance.ResetMusicGamePlay();
        ShowLevel();
        mainChar.Active = !GameUtils.IsScreenIpad();
        btnCombo.Active = !IsRushHour;
        ShowTarget();
        ShowCoins(0);
        CountCoins();
    }

    void CountCoins()
    {
        var counting = new Sequence().Wait(CountAfter);
        var counted = 0;
        foreach (var (source, part) in ((Node, int)[])[(btnEarn, Earned), (btnTip, Tips), (btnCombo, Combos)])
        {
            if (part <= 0) continue;
            counting.Call(() => Begin(source, part)).With(Tween.Count(CountSeconds, counted, counted + part, ShowCoins));
            counted += part;
        }
        counting.For(this).InRealTime();

        void Begin(Node source, int part)
        {
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Coin_Win_FX);
            source.Get<Motions>()!.Play("Count");
            coinRoot.Get<Motions>()!.Play("Count");
            OnCounting(source, part);
        }
    }

    /// <summary>Where coins were not the goal, what was.</summary>
    void ShowTarget()
    {
        groupTartgetEarn.Active = !GameUtils.IsLevelCoin(Kind);
        txtTargetEarn.Text = GoalKind.Of(Kind).Counter().ToShown();
        if (GoalKind.Of(Kind).HudSprite is { } icon) iconTypeLevel.Sprite = icon;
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
        txtInfor.SetTextI18n("GamePlay/txt_infor_" + term, new Dictionary<string, string> { ["NUM"] = number.ToShown() });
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

    // Back to the event.

    public void OnCLickButtonGreat()
    {
        btnGreat.Interactable = false;
        PopupManager.Instance.ClearAllPopWindows();
        UIManager.Instance.OnLevelCompletedPressed_Great();
    }

    /// <summary>It has to be answered with its button.</summary>
    public override void OnClickBtnOutSide() { }
}
