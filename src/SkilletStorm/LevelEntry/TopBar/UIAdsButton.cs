namespace SkilletStorm;

/// <summary>A button for a video looks pale while there is none.</summary>
public sealed class UIAdsButton : Component
{
    [FromTemplate] Image? btnWatchImg;
    [FromTemplate] Sprite? watchAdsSprite_Active, watchAdsSprite_Inactive;
    [FromTemplate] Color watchAdsTextOutline_Active = Color.White, watchAdsTextOutline_Inactive = Color.White;

    List<Outline>? outlines;

    public void SetAvailable(bool available)
    {
        if (btnWatchImg != null) btnWatchImg.Sprite = available ? watchAdsSprite_Active : watchAdsSprite_Inactive;
        if (outlines == null) Node.AllBelow(outlines = [], true);
        foreach (Outline outline in outlines) outline.Color = available ? watchAdsTextOutline_Active : watchAdsTextOutline_Inactive;
    }
}
