namespace Hearthkit;

/// <summary>Holds an atlas for as long as its owner needs it.</summary>
public sealed class AtlasHub(Atlas atlas) : IDisposable
{
    Atlas? atlas = atlas ?? throw new ArgumentException("Atlas null!");

    public Sprite? GetSprite(string? name) => string.IsNullOrEmpty(name) ? null : atlas?.Get(name);

    public void Dispose()
    {
        atlas.Destroy();
        atlas = null;
    }
}
