namespace SkilletStorm;


/// <summary>The banner that shows the coins of the winning streak. A screen may be without it.</summary>
public sealed partial class WinningStreakDropDown : Singleton<WinningStreakDropDown>
{
    [FromTemplate] Label? txtCoinBonus, txtWhat;
    [FromTemplate] Node? root;

    public void ShowEffectLevelGoal() => Show(WinningStreakManager.GetNextCoinBonus(), "GamePlay/streak_now");

    public void ShowEffectWin() => Show(WinningStreakManager.GetNextCoinBonus(), "GamePlay/streak_next");

    /// <summary>Shows what was lost.</summary>
    public void ShowEffectLose() => Show(WinningStreakManager.GetCurrentCoinBonus(), "GamePlay/streak_lost");

    void Show(int percent, string what)
    {
        if (root == null) return;
        root.Active = WinningStreakManager.EnableFeature() && percent > 0;
        txtWhat.SetTextI18n(what);
        if (txtCoinBonus != null) txtCoinBonus.Text = $"+{percent}%";
        root.AnchorOffset = new(root.AnchorOffset.X, 100);
        root.MoveAnchored(0.5f, y: 10).Eased(Ease.OutBack);
    }
}
