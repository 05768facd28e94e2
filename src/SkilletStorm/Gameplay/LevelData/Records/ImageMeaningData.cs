namespace SkilletStorm;

/// <summary>The item is a sign that a booster is on.</summary>
[Serializable]
public sealed class ImageMeaningData
{
    public ImageMeaningInfo meaning = new();
}

[Serializable]
public sealed class ImageMeaningInfo
{
    public string referenceItem = ""; // shown only where this item is in play
    public IMAGE_MEANING_TYPE type;
}

public enum IMAGE_MEANING_TYPE
{
    IS_DOUBLE_COIN_ICON = 0,
    IS_NO_BURNT_ICON = 1,
    IMAGE_MEANING_TYPE_COUNT = 2,
}
