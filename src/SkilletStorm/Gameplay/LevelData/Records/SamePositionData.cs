namespace SkilletStorm;

/// <summary>Places that this item shares with others: taken while one of the listed parts stands there.</summary>
[Serializable]
public sealed class SamePositionData
{
    public SamePositionInfo[] infos = [];
}

[Serializable]
public sealed class SamePositionInfo
{
    public int index;
    public SamePositionWith[] withs = [];
}

[Serializable]
public sealed class SamePositionWith
{
    public string itemName = "";
    public int index;
}
