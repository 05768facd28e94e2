namespace SkilletStorm;

/// <summary>Gives its picture a sprite of the common atlas. A name that is not there changes nothing.</summary>
public sealed class LoadSpriteFromCommonAtlas : Component
{
    public string iconName = "";

    protected override void OnFirstFrame()
    {
        if (Node.Get<Image>() is { } img) Load(iconName, img);
    }

    internal static void Load(string name, Image image) => ResourceManager.LoadSpriteFromCommonAtlas(name, sprite => image.Sprite = sprite ?? image.Sprite);
}

/// <summary>Shows the coin whenever it appears.</summary>
public sealed class CoinAutoLoad : Component
{
    [FromTemplate] Image icon = null!;

    protected override void OnEnabled() => LoadSpriteFromCommonAtlas.Load("coin", icon);
}
