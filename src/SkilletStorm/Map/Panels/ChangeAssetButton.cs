namespace SkilletStorm;

public enum UiAssetMode
{
    Normal = 0,
    Endless = 1,
}

/// <summary>A button of the map with a second look for the endless mode.</summary>
public sealed class ChangeAssetButton : Component
{
    [FromTemplate] Sprite spriteButtonNormal = null!, spriteButtonEndless = null!;
    [FromTemplate] Image image = null!;

    public void ChangeState(UiAssetMode mode) => image.Sprite = mode == UiAssetMode.Endless ? spriteButtonEndless : spriteButtonNormal;
}
