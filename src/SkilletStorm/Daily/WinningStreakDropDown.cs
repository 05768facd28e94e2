namespace SkilletStorm;


/// <summary>The banner that shows the coins of the winning streak. A screen may be without it.</summary>
public sealed partial class WinningStreakDropDown : Singleton<WinningStreakDropDown>
{
    [FromTemplate] Label? txtCoinBonus;
    [FromTemplate] Node? root;

    public void ShowEffectLevelGoal() => Show(WinningStreakManager.GetNextCoinBonus());

    public void ShowEffectWin() => Show(WinningStreakManager.GetNextCoinBonus());

    /// <summary>Shows what was lost.</summary>
    public void ShowEffectLose() => Show(WinningStreakManager.GetCurrentCoinBonus());

    void Show(int percent)
    {
        if (root == null) return;
        root.Active = WinningStreakManager.EnableFeature();
        if (txtCoinBonus != null) txtCoinBonus.Text = $"{percent}%";
        root.AnchorOffset = new(root.AnchorOffset.X, 100);
        root.MoveAnchored(0.5f, y: 10).Eased(Ease.OutBack);
    }
}
