namespace SkilletStorm;

/// <summary>Parts that are drawn right after a part of another item.</summary>
[Serializable]
public sealed class SplitData
{
    public SplitInfo[] info = [];
}

[Serializable]
public sealed class SplitInfo
{
    public int[] thisIndexes = [];
    public string itemName = "";
    public int itemIndex;
}
