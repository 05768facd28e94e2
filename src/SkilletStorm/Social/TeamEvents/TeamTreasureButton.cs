namespace SkilletStorm;

/// <summary>The team's treasure on the map.</summary>
public sealed partial class TeamTreasureButton : Component
{
    public object? currentData { get; private set; }

    public void Initialize(object? data) => currentData = data;
}
