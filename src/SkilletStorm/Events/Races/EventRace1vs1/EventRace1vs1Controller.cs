namespace EventRace1vs1;

/// <summary>The race's button on the map. It shows itself when a race runs.</summary>
public sealed partial class EventRace1vs1Controller : Component
{
    public Button? button;
}
