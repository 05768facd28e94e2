namespace SkilletStorm;

/// <summary>The flavor pack on the map.</summary>
public sealed partial class UIFlavorButton : Component
{
    /// <summary>Shows while the offer runs.</summary>
    public void UpdateUi() => Node.Active = false;
}
