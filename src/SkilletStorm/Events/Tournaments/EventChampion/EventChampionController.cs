namespace EventChampion;

/// <summary>The champions' button on the map. It shows itself when their tournament runs.</summary>
public sealed partial class EventChampionController : Component
{
    public Button? button;
}
