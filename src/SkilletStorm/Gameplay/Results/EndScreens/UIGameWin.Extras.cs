using Gameplay;

namespace SkilletStorm;

// More ways to celebrate, for a template whose motions call them.
public sealed partial class UIGameWin
{
    const float BonusRises = 60;

    [FromTemplate] Label txtStreakBonus = null!;
    [FromTemplate] CoinPurse coinBar = null!;
    bool isCountWinningStreak;

    [FromTemplate] public void ShowLuckyBox() => LuckyBox.Show(btnAds.Node);

    /// <summary>Counts the level's own coins, and then what the streak adds.</summary>
    [FromTemplate] public void SetScoreEarnWinningStreak()
    {
        var own = coins - GameplayManager.CoinByWinStreak;
        isCountWinningStreak = true;
        new Sequence().Then(Tween.Count(1.5f, 0, own, ShowCoins)).Wait(0.5f).Then(Tween.Count(0.5f, own, coins, ShowCoins))
            .For(this).InRealTime().OnDone(() => isCountWinningStreak = false);
        if (WinningStreakManager.GetCoinBonusBefore() is not (> 0 and var percent)) return;
        var bonus = txtStreakBonus.Node;
        var start = bonus.AnchorOffset;
        (txtStreakBonus.Text, bonus.Active) = ($"+{percent}%", true);
        bonus.MoveAnchored(1, y: start.Y + BonusRises).InRealTime().OnDone(() => (bonus.Active, bonus.AnchorOffset) = (false, start));
    }

    /// <summary>The coins fly into a purse on this screen, which counts them.</summary>
    [FromTemplate] public void PlayAnimCoinTotal()
    {
        var purse = GameUtils.GetDataRest(idRes).Coins;
        var earned = IsReplayLevel ? 0 : coins;
        dropdownController.HideAnim(); // it hangs in the same corner
        coinBar.Node.Active = true;
        coinBar.Show(purse - earned);
        coinBar.Collect(earned, purse, coinRoot.WorldPosition, static () => { });
    }
}
