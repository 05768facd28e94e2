namespace Gameplay;

/// <summary>The pictures of the HUD, set in its template.</summary>
[Serializable]
public sealed partial class UIConfigs
{
    public Sprite? foodTimerSprite_Cooking;
    public Sprite? foodTimerSprite_Cooked;
}
