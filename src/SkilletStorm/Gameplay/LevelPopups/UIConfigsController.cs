using Gameplay;

namespace SkilletStorm;

/// <summary>Brings the parts of the HUD out of its template. The HUD takes them and removes it.</summary>
public sealed class UIConfigsController : Component
{
    public UIConfigs configs = new();
}
