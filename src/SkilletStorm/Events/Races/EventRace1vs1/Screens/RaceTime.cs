namespace EventRace1vs1;

/// <summary>How long the race still runs, as its screens write it.</summary>
static class RaceTime
{
    public static void Show(Label label)
    {
        var left = EventManager.race.GetTimeRemain();
        if (left < 1) label.SetTextI18n("Finished");
        else label.Text = GameUtils.GetTimeStringMapBtn((int)left);
    }
}
