namespace SkilletStorm;

/// <summary>A tap removes the part.</summary>
[Serializable]
public sealed class InteractToHideData
{
    public HideByInteractionInfo[] interactions = [];
}

[Serializable]
public sealed class HideByInteractionInfo
{
    public USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE.CLICK;
    public SpineState? animation;
    public bool isTrash; // counts as food thrown away
}
