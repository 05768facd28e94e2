namespace EventRace1vs1;

/// <summary>How long the race still runs, as its screens write it.</summary>
static class RaceTime
{
    public static void Show(Label label) => label.ShowTime((int)EventManager.GetRaceEvent().GetTimeRemain());
}
