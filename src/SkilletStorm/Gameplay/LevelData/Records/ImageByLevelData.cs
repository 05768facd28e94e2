namespace Gameplay;

/// <summary>A picture that changes with the level. The first entry is also the one for all levels that no other covers.</summary>
[Serializable]
public sealed class ImageByLevelData
{
    public ImageByLevelInfor[] items = [];

    public string GetImageName()
    {
        foreach (var item in items)
        {
            if (item.levelFrom > GameplayManager.CurrentLevel || GameplayManager.CurrentLevel > item.levelTo) continue;
            if (!string.IsNullOrEmpty(item.imageName)) return item.imageName;
            break;
        }
        return items[0].imageName;
    }
}

[Serializable]
public sealed class ImageByLevelInfor
{
    public int levelFrom;
    public int levelTo;
    public string imageName = "";
}
