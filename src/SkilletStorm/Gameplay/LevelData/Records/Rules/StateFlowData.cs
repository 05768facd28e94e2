/*
 * Plain rows that pair an ended animation with its successor, which loops unless a row says
 * otherwise.
 */
namespace SkilletStorm;

/// <summary>What follows when an animation ends.</summary>
[Serializable]
public sealed class StateFlowData
{
    public StateFlowInfo[] flows = [];
}

[Serializable]
public sealed class StateFlowInfo
{
    public string fromAnimation = "";
    public string toAnimation = "";
    public bool isLoop = true;
}
