namespace SkilletStorm;

/// <summary>The start or end of an animation changes the state of another item. The first rule that is taken ends the search.</summary>
[Serializable]
public sealed class ChangeStateToChangeStateData
{
    public bool runAllTargetParts;
    public ChangeStateToChangeStateInfo[] flows = [];
}

[Serializable]
public sealed class ChangeStateToChangeStateInfo
{
    public SpineState thisAnimation = new(); // isComplete: at its end, else at its start
    public ItemChains? chains;
    public string targetName = ""; // empty: this part itself
    public SpineState? targetAnimationFrom;
    public string targetAnimationTo = "";
    public bool isLoop;
}
