namespace SkilletStorm;

/// <summary>A part of another item that shows and hides with this one.</summary>
[Serializable]
public sealed class CoupleData
{
    public CoupleInfo info = new();
}

[Serializable]
public sealed class CoupleInfo
{
    public string linkedItemName = "";
    public int indexOfLinkedItemName;
}
