/*
 * Swaps the button's picture and recolours the shadows below it according to whether a video is
 * available.
 */
namespace SkilletStorm;

/// <summary>A button for a video looks pale while there is none.</summary>
public sealed class UIAdsButton : Component
{
    [FromTemplate] Sprite watchAdsSprite_Active = null!, watchAdsSprite_Inactive = null!;
    [FromTemplate] Color watchAdsTextOutline_Active = Color.White, watchAdsTextOutline_Inactive = Color.White;

    List<Shadow>? outlines;

    public void SetAvailable(bool available)
    {
        if (Node.Get<Image>() is { } picture) picture.Sprite = available ? watchAdsSprite_Active : watchAdsSprite_Inactive;
        // Collected on the first call and kept, so shadows added below the button later are not
        // recoloured.
        if (outlines == null) Node.AllBelow(outlines = [], true);
        foreach (var outline in outlines) outline.Color = available ? watchAdsTextOutline_Active : watchAdsTextOutline_Inactive;
    }
}
