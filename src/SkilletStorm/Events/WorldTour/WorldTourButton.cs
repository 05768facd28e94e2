namespace SkilletStorm;

/// <summary>The world tour on the map.</summary>
public sealed partial class WorldTourButton : Component
{
    public void UpdateButtonUi() => Node.Active = WorldTourManager.IsUnLock() && WorldTourManager.HasAllData();
}
