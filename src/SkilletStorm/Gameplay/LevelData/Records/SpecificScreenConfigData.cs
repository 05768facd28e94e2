using Hearthkit;

namespace SkilletStorm;

/// <summary>Changes for some shapes of screen. The first entry that fits is used.</summary>
[Serializable]
public sealed class SpecificScreenConfigData
{
    public SpecificScreenConfigInfo[] infos = [];
}

[Serializable]
public sealed class SpecificScreenConfigInfo
{
    public float radio; // longer side divided by the shorter
    public bool validIfBigger;
    public bool removeIt;
    public RectTransformData[] newRectTransformData = []; // numbers that are 0 keep what the part has
}
