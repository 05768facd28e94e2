namespace SkilletStorm;

/// <summary>What the events' buttons on the map share.</summary>
public static class EventGate
{
    /// <summary>A short pulse: something has arrived in the button.</summary>
    public static void ZoomIcon(this Component button)
    {
        const float Each = 0.15f;
        var node = button.Node;
        new Sequence().Then(node.ScaleTo(Each, 0.9f)).Then(node.ScaleTo(Each, 1.1f)).Then(node.ScaleTo(Each, 1)).For(node);
    }

    /// <summary>The time left, as all buttons of the map write it.</summary>
    /// <returns>False when it is over.</returns>
    public static bool ShowTime(Label label, int seconds)
    {
        const int LastHour = 3600;
        if (seconds < 1) label.SetTextI18n("Finished");
        else if (seconds < LastHour) label.SetTextI18n("GamePlay/level_time_close_text");
        else label.Text = GameUtils.GetTimeStringMapBtn(seconds);
        return seconds > 0;
    }
}
