namespace SkilletStorm;

/// <summary>Time that runs out, in a label. A text is made only when it differs from the last one, and all labels change in the same frame.</summary>
public static class Countdowns
{
    /// <summary>Now and every second, until it is over or the label is given another time. It rests while the label is hidden.</summary>
    /// <param name="onOver">Once; in this call when it is over already.</param>
    /// <param name="format">Without one, <see cref="TimeFormat.Event"/>.</param>
    /// <param name="sentence">A term with a place for "TIME".</param>
    public static void CountDown(this Label label, Func<int> secondsLeft, Action? onOver = null, TimeFormat? format = null, string? sentence = null) =>
        label.Node.GetOrAdd<Ticker>().Begin(() => label.ShowTime(secondsLeft(), format ?? TimeFormat.Event, sentence), onOver);

    /// <inheritdoc cref="CountDown"/>
    public static void CountDownOnMap(this Label label, Func<int> secondsLeft, Action? onOver = null) =>
        label.CountDown(secondsLeft, onOver, TimeFormat.EventOnMap);

    public static void StopCountDown(this Label label) => label.Node.Get<Ticker>()?.Stop();

    /// <summary>For a view that looks at more than the time, and so has its own <see cref="EverySecond"/>.</summary>
    /// <param name="format">Without one, <see cref="TimeFormat.Plain"/>.</param>
    /// <param name="sentence">A term with a place for "TIME".</param>
    /// <returns>False when it is over.</returns>
    public static bool ShowTime(this Label label, int seconds, TimeFormat? format = null, string? sentence = null)
    {
        var text = label.Node.GetOrAdd<Ticker>().TextOf(seconds, format ?? TimeFormat.Plain);
        label.SetTextI18n(sentence ?? text);
        if (sentence != null) label.SetValue("TIME", text);
        return seconds > 0;
    }

    /// <summary>Now and at each full second of real time, also while hidden, until <see cref="Component.Unschedule"/>.</summary>
    public static void EverySecond(this Component view, Action refresh)
    {
        view.FromNextSecond(refresh);
        refresh();
    }

    static void FromNextSecond(this Component view, Action refresh)
    {
        view.Unschedule(refresh);
        view.Schedule(refresh, (float)(1 - Clock.Real % 1), 1);
    }

    sealed class Ticker : Component
    {
        Func<bool>? show;
        Action? onOver;
        (TimeFormat? Format, int Seconds, string Text) last;

        public string TextOf(int seconds, TimeFormat format)
        {
            seconds -= seconds % format.Step(seconds);
            if (format != last.Format || seconds != last.Seconds) last = (format, seconds, format.Text(seconds));
            return last.Text;
        }

        public void Begin(Func<bool> show, Action? onOver)
        {
            (this.show, this.onOver) = (show, onOver);
            this.EverySecond(Tick);
        }

        public void Stop()
        {
            show = null;
            Unschedule(Tick);
        }

        void Tick()
        {
            if (show!()) return;
            Stop();
            onOver?.Invoke();
        }

        protected override void OnEnabled()
        {
            if (show != null) this.FromNextSecond(Tick);
        }

        protected override void OnDisabled() => Unschedule(Tick);
    }
}
