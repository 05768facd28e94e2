namespace SkilletStorm;

/// <summary>When an event shows its button.</summary>
public static class EventGate
{
    const int Ahead = 4;

    /// <summary>
    /// A locked event shows itself a few levels before it opens: the player has something to look forward to, and a new one is not met by all
    /// of them.
    /// </summary>
    public static bool IsNear(LevelConfigure? gate) => gate != null && GameUtils.IsFeatureUnlocked(new(gate.RestID, Math.Max(0, gate.NumLevel - Ahead), gate.Class));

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
