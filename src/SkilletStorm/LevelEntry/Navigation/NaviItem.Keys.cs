/*
 * Shows the key count as it was before the last key, then swaps the key for a star that drops from
 * 20 to -1.6 while it turns from 90 to 0.
 */
namespace SkilletStorm;

// For a motion of the template in which the last key turns into a star.
public sealed partial class NaviItem
{
    const float startPosY = 20, endPosY = -1.6f, DropSeconds = 0.25f;

    [FromTemplate] Node keyRoot = null!, starRoot = null!, imgStar = null!;

    public bool isPlayAnimKey { get; set; }

    /// <summary>
    /// Nothing is played here; the caller is told at once that it is over.
    /// </summary>
    public static void PlayAnimKey(Action? onComplete) => onComplete?.Invoke();

    [FromTemplate]
    public void SetFakeKey()
    {
        var keys = DataManager.GetInstance().GetRestaurantKeys(idRest);
        // With 5 keys this reads 4/5, as if the last one were still to come.
        txtKeys.Text = $"{keys - 1}/{keys}";
    }

    [FromTemplate]
    public void OnPlayAnimKeyComplete()
    {
        (keyRoot.Active, starRoot.Active) = (false, true);
        (imgStar.AnchorOffset, imgStar.LocalAngle) = (imgStar.AnchorOffset with { Y = startPosY }, 90);
        imgStar.MoveAnchored(DropSeconds, y: endPosY);
        // The flag falls only when the turn has ended.
        imgStar.TurnTo(DropSeconds, 0).Finally(() => isPlayAnimKey = false);
    }
}
