using Gameplay;

namespace SkilletStorm;

// More ways to celebrate, for a template whose motions call them.
public sealed partial class UIGameWin
{
    const float BonusRises = 60;

    [FromTemplate] Label txtStreakBonus = null!;
    [FromTemplate] OneItemReward flyCoin = null!;
    Tween? streakCount;

    [FromTemplate] public void ShowLuckyBox() => LuckyBox.Show(btnAds.Node);

    /// <summary>Counts the level's own coins, and then what the streak adds.</summary>
    [FromTemplate] public void SetScoreEarnWinningStreak()
    {
        var own = coins - GameplayManager.CoinByWinStreak;
        streakCount = new Sequence().Then(Tween.Count(1.5f, 0, own, ShowCoins)).Wait(0.5f).Then(Tween.Count(0.5f, own, coins, ShowCoins))
            .For(this).InRealTime();
        if (WinningStreakManager.GetCoinBonusBefore() is not (> 0 and var percent)) return;
        var bonus = txtStreakBonus.Node;
        var start = bonus.AnchorOffset;
        (txtStreakBonus.Text, bonus.Active) = ($"+{percent}%", true);
        bonus.MoveAnchored(1, y: start.Y + BonusRises).InRealTime().OnDone(() => (bonus.Active, bonus.AnchorOffset) = (false, start));
    }

    /// <summary>The coins fly into the purse of the top bar, which this screen brings along.</summary>
    [FromTemplate] public void PlayAnimCoinTotal()
    {
        var earned = IsReplayLevel ? 0 : coins;
        dropdownController.HideAnim(); // it hangs in the same corner
        WonCoins.ShowPurse(idRes, earned);
        WonCoins.Fly(flyCoin, coinRoot, earned);
    }
}
