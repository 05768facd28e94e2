namespace Gameplay;

/// <summary>A speed that a tutorial step forces on an animation of the kitchen: either its seconds or its factor.</summary>
[Serializable]
public sealed class SpecificSpineTimeConfig
{
    public string itemName = "";
    public string animName = "";
    public float playTime;
    public float multi;
}
