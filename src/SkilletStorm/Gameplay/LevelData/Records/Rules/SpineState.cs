namespace SkilletStorm;

/// <summary>Asks for a state of a part: none, or an empty name, allows every state.</summary>
[Serializable]
public sealed class SpineState
{
    public string name = "";
    public bool isComplete; // its animation must also have played to the end
    public override string ToString() => $"anim: {name}, isComplete: {isComplete}";
}

/// <summary>An animation that a part shall play; an empty name plays nothing.</summary>
[Serializable]
public sealed class PlaySpine
{
    public string name = "";
    public bool loop;
}
