/*
 * Offers the next starter pack of the current restaurant once that pack was started. Each refresh
 * works out the pack again, and the badge and the tap rely on that result.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>The starter pack on the map.</summary>
public sealed partial class StarterPackBtn : MapButtonBase
{
    /// <summary>
    /// Set by CanShow before the discount is read. It can name a pack that has not started, so it
    /// does not tell whether the button shows.
    /// </summary>
    STARTERPACK_TYPE currentPack = STARTERPACK_TYPE.NONE;

    /// <summary>Only a pack that was shown has a button.</summary>
    public static bool IsAvailable2(int resId, out STARTERPACK_TYPE availablePack) =>
        (availablePack = StarterPackManager.GetNextPackType(resId)) != STARTERPACK_TYPE.NONE && StarterPackManager.IsStarted(resId, availablePack);

    protected override int Discount => StarterPackManager.GetDiscount(currentPack);

    protected override bool CanShow(out int secondsLeft)
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        var canShow = IsAvailable2(restaurant, out currentPack);
        // The manager gives the moment of the end, not a duration: an end at 12:00:00 seen at
        // 11:58:30 leaves 90 seconds.
        secondsLeft = canShow ? (int)(StarterPackManager.GetCountDownNewPack(restaurant, currentPack) - Clock.Local).TotalSeconds : 0;
        return canShow;
    }

    protected override void Open()
    {
        var row = StarterPackManager.FindDataForStarterPack(GameplayManager.CurrentRestaurant, currentPack);
        OpenPopup<StarterPackController>(StarterPackManager.GetPopupName(currentPack), popup => popup.Init(row, POPUP_SHOW_TYPE.CLICK_OPEN, currentPack));
    }
}
