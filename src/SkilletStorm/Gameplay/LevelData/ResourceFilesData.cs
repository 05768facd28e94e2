using Gameplay;

namespace SkilletStorm;

/// <summary>The items of a restaurant in the order in which they are drawn, and how the picture of each is packed.</summary>
[Serializable]
public sealed class ResourceFilesDataList : GameplayFileBase { public List<ResourceFilesData> items = []; }

[Serializable]
public sealed class ResourceFilesData
{
    public string uniqueItemName = "";
    public string atlasName = ""; // a picture of that atlas
    public int upgradesNumber = 1; // above 1: a look for each upgrade
    public string atlasSpriteName = ""; // where the picture has another name than the item
    public string spineBundleName = ""; // where the skeleton lies in a bundle with another name than the item
    public bool isImage; // a large picture of its own

    public bool IsAtlas() => !string.IsNullOrEmpty(atlasName);
    public bool IsSpine() => !isImage && !IsAtlas();
    public string GetSpineBundleName() => string.IsNullOrEmpty(spineBundleName) ? uniqueItemName : spineBundleName;

    public static bool Validate(ResourceFilesData? data) =>
        data is { upgradesNumber: > 0 } && !string.IsNullOrEmpty(data.uniqueItemName) && !(data.isImage && data.IsAtlas());
}
