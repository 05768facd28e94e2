namespace SkilletStorm;

/// <summary>The banner that shows the coins of the winning streak. A screen may be without it.</summary>
public sealed class WinningStreakDropDown : Singleton<WinningStreakDropDown>
{
    const float Above = 100, Down = 10, Drops = 0.5f, LossWaits = 1, LossCounts = 1, BubbleStays = 1.5f;

    [FromTemplate] Label txtCoinBonus = null!, txtWhat = null!;
    [FromTemplate] Node root = null!, bubbleInfor = null!;
    [FromTemplate] Button btnInfor = null!;

    Tween? tweenHide;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnInfor.Clicked.Add(OnClickBtnInfor);
    }

    /// <summary>The first win of a row brings nothing extra yet.</summary>
    public void ShowEffectLevelGoal()
    {
        var bonus = WinningStreakManager.GetNextCoinBonus();
        WinningStreakManager.SetKeyCountAnim(bonus); // the map may not have shown it
        Show(bonus, bonus > 0 ? "GamePlay/streak_now" : "GamePlay/streak_first", OnClickBtnInfor);
    }

    /// <summary>Not when an encore comes next.</summary>
    public void ShowEffectWin()
    {
        if (!APILevelSupport.IsReplayLevelUnlocked()) Show(WinningStreakManager.GetNextCoinBonus(), "GamePlay/streak_next");
    }

    /// <summary>Shows how the bonus that the player held runs out.</summary>
    public void ShowEffectLose()
    {
        var lost = WinningStreakManager.GetCoinBonusBefore();
        Show(lost, "GamePlay/streak_lost");
        if (root.Active && lost > 0) Tween.Count(LossCounts, lost, 0, ShowBonus).After(Drops + LossWaits).For(this).InRealTime();
    }

    void Show(int percent, string what, Action? onDropped = null)
    {
        root.Active = WinningStreakManager.EnableFeature();
        if (!root.Active) return;
        txtWhat.SetTextI18n(what);
        ShowBonus(percent);
        root.AnchorOffset = new(root.AnchorOffset.X, Above);
        root.MoveAnchored(Drops, y: Down).Eased(Ease.OutBack).InRealTime().OnDone(() => onDropped?.Invoke());
    }

    void ShowBonus(int percent) => txtCoinBonus.Text = $"+{percent}%";

    void OnClickBtnInfor()
    {
        tweenHide.Kill();
        bubbleInfor.Active = !bubbleInfor.Active;
        if (bubbleInfor.Active) tweenHide = Tween.Delay(BubbleStays, () => bubbleInfor.Active = false).For(this).InRealTime();
    }
}
