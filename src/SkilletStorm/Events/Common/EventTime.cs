namespace SkilletStorm;

/// <summary>The time that an event has left, in a label. Screens show it to the last second; buttons of the map say that the last hour has come.</summary>
public static class EventTime
{
    const int LastHour = 3600;

    /// <returns>False when it is over.</returns>
    public static bool ShowTime(this Label label, int seconds)
    {
        if (seconds < 1) label.SetTextI18n("Finished");
        else label.Text = GameUtils.GetTimeStringMapBtn(seconds);
        return seconds > 0;
    }

    /// <inheritdoc cref="ShowTime"/>
    public static bool ShowTimeOnMap(this Label label, int seconds)
    {
        if (seconds is < 1 or >= LastHour) return label.ShowTime(seconds);
        label.SetTextI18n("GamePlay/level_time_close_text");
        return true;
    }

    /// <summary>Now and every second, until it is over, the label is hidden, or it is given another time.</summary>
    /// <param name="onOver">Once; in this call when it is over already.</param>
    public static void CountDown(this Label label, Func<int> secondsLeft, Action? onOver = null) =>
        label.Node.GetOrAdd<Ticker>().Begin(() => label.ShowTime(secondsLeft()), onOver);

    /// <inheritdoc cref="CountDown"/>
    public static void CountDownOnMap(this Label label, Func<int> secondsLeft, Action? onOver = null) =>
        label.Node.GetOrAdd<Ticker>().Begin(() => label.ShowTimeOnMap(secondsLeft()), onOver);

    public static void StopCountDown(this Label label) => label.Node.Get<Ticker>()?.Stop();

    sealed class Ticker : Component
    {
        Tween? next;

        public void Begin(Func<bool> show, Action? onOver)
        {
            Stop();
            if (show()) next = Tween.Delay(1, () => Begin(show, onOver)).For(this).InRealTime();
            else onOver?.Invoke();
        }

        public void Stop() => next.Kill();

        protected override void OnDisabled() => Stop();
    }
}
