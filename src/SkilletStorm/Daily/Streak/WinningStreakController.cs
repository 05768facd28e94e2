using System.Globalization;

namespace SkilletStorm;

/// <summary>On the map: how much more the next win in a row pays.</summary>
public sealed class WinningStreakController : Component
{
    const float CountAfter = 1, CountSeconds = 1;

    [FromTemplate] Label txtCoinBonus = null!;
    [FromTemplate] Node groupStreak = null!;

    protected override void OnCreated() => groupStreak.Get<Button>()?.Clicked.Add(Explain);

    static void Explain() => TipText.Create(null, TipDirection.Up, "GamePlay/infor_lose_winning_streak", timeFly: 2.5f);

    protected override void OnEnabled() => CheckShowIconBonus();

    /// <summary>A new bonus counts up the first time that it is seen.</summary>
    public void CheckShowIconBonus()
    {
        var bonus = WinningStreakManager.GetNextCoinBonus();
        groupStreak.Active = bonus > 0 && !APILevelSupport.IsReplayLevelUnlocked(); // an encore comes next
        if (!groupStreak.Active) return;
        var isKnown = WinningStreakManager.HasKeyCountAnim(bonus);
        Show(isKnown ? bonus : 0);
        if (isKnown) return;
        WinningStreakManager.SetKeyCountAnim(bonus);
        Tween.Delay(CountAfter, () => Tween.Count(CountSeconds, 0, bonus, Show).For(this).InRealTime()).For(this).InRealTime();
    }

    void Show(int percent) => txtCoinBonus.Text = "+" + percent.ToString(CultureInfo.InvariantCulture) + "%";
}
