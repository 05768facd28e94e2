/*
 * Shows the purse and lets the level's coins fly into it before the screen goes on. Collect sends
 * up to ten through CoinFlight. Each landing but the last raises the number by one; the last
 * counts up to the full purse and sets leave, which a tap or a delay then runs. Show must set the
 * starting number before Collect.
 */
using System.Collections;

namespace SkilletStorm;

/// <summary>The player's coins on an end screen. Those of the level fly in.</summary>
public sealed class CoinPurse : Component
{
    const float Bend = 0.15f, CountSeconds = 0.7f, AfterCoins = 1.2f;

    [FromTemplate] UICoinFlyAnim coinFly = null!;
    [FromTemplate] Node coinEnd = null!;
    [FromTemplate] Label txtPurse = null!;

    int shown;
    Action? leave;

    public void Show(int coins) => txtPurse.Text = (shown = coins).ToShown();

    /// <param name="earned">Those that fly; the purse already counts them.</param>
    /// <param name="next">When the last one has landed.</param>
    public void Collect(int earned, int purse, Vector3 from, Action next)
    {
        var number = Math.Min(earned, CoinFlight.Most);
        if (number < 1) next();
        else Run(Fly(number, purse, from, next));
    }

    IEnumerator Fly(int number, int purse, Vector3 from, Action next)
    {
        yield return null;
        yield return new CoinFlight(this, coinFly).Fly(number, from, () => coinEnd, Arc, (_, isLast) =>
        {
            AudioManager.Instance?.PlayMusicNormal(TypeAudio.Collect_Coin);
            coinEnd.ScaleTo(0.1f, 1.2f).Loop(2, back: true);
            if (!isLast)
            {
                Show(shown + 1);
                return;
            }
            // With 100 shown, 25 earned and 125 in the purse, nine landings reach 109 and this
            // count covers the rest.
            Tween.Count(CountSeconds, shown, purse, Show).For(this).InRealTime();
            leave = next;
            Tween.Delay(AfterCoins, Leave).For(this).InRealTime();
        });
    }

    /// <summary>Who has seen enough taps.</summary>
    protected override void OnFrame()
    {
        if (Input.Pressed) Leave();
    }

    void Leave()
    {
        // Cleared before the call, so tap and delay together run it once.
        var next = leave;
        leave = null;
        next?.Invoke();
    }

    static Curve Arc(Vector3 from, Vector3 to)
    {
        // A way of (10, 0) is bent aside by (0, 1.5).
        Vector3 way = to - from, aside = new(-way.Y * Bend, way.X * Bend, 0);
        return Curve.Bezier(from, (from + to) / 2 + aside, to);
    }
}
