namespace SkilletStorm;

/// <summary>The banner that shows the coins of the winning streak. A screen may be without it.</summary>
public sealed class WinningStreakDropDown : Singleton<WinningStreakDropDown>
{
    const float Above = 100, Down = 10, Drops = 0.5f, LossWaits = 0.6f, LossCounts = 1, BubbleStays = 2.5f;

    [FromTemplate] Label? txtCoinBonus, txtWhat;
    [FromTemplate] Node? root, bubbleInfor;
    [FromTemplate] Button? btnInfor;

    Tween? tweenHide;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnInfor?.Clicked.Add(OnClickBtnInfor);
    }

    public void ShowEffectLevelGoal() => Show(WinningStreakManager.GetNextCoinBonus(), "GamePlay/streak_now");

    public void ShowEffectWin() => Show(WinningStreakManager.GetNextCoinBonus(), "GamePlay/streak_next");

    /// <summary>Shows how what the next win would have brought runs out.</summary>
    public void ShowEffectLose()
    {
        var lost = WinningStreakManager.GetNextCoinBonus();
        Show(lost, "GamePlay/streak_lost");
        if (root is { Active: true }) Tween.Count(LossCounts, lost, 0, ShowBonus).After(Drops + LossWaits).For(this).InRealTime();
    }

    void Show(int percent, string what)
    {
        if (root == null) return;
        root.Active = percent > 0;
        txtWhat.SetTextI18n(what);
        ShowBonus(percent);
        root.AnchorOffset = new(root.AnchorOffset.X, Above);
        root.MoveAnchored(Drops, y: Down).Eased(Ease.OutBack).InRealTime();
    }

    void ShowBonus(int percent) => txtCoinBonus?.Text = $"+{percent}%";

    void OnClickBtnInfor()
    {
        if (bubbleInfor == null) return;
        tweenHide.Kill();
        bubbleInfor.Active = !bubbleInfor.Active;
        if (bubbleInfor.Active) tweenHide = Tween.Delay(BubbleStays, () => bubbleInfor.Active = false).For(this).InRealTime();
    }
}
