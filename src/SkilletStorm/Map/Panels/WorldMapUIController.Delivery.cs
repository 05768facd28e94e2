/*
 * Shows the upgrade button when it is due and counts down to the earliest delivery in the current
 * restaurant; when a countdown ends, the check runs again and the next delivery takes over.
 */
using Gameplay;

namespace SkilletStorm;

// How long the next upgrade is still on its way, on the button of the upgrades.
public sealed partial class WorldMapUIController
{
    public Button btnUpgrade = null!;
    [FromTemplate] Node objDeliveringTime = null!;
    [FromTemplate] Label txtDeliveringTime = null!;

    public void CheckDeliveringTime()
    {
        btnUpgrade.Node.Active = UpgradeManager.IsShowBtnUpgrade();
        var timeLeft = UpgradeManager.GetMinTimeLeft(GameplayManager.CurrentRestaurant);
        var isOnItsWay = timeLeft > 1;
        objDeliveringTime.Active = isOnItsWay;
        if (!isOnItsWay) return;
        // Kept as a fixed moment; rounding up shows 2.3 seconds left as 3.
        var end = Clock.Real + timeLeft;
        txtDeliveringTime.CountDown(() => (int)Math.Ceiling(end - Clock.Real), OnDelivered, TimeFormat.Plain);
    }

    void OnDelivered()
    {
        UpdateUpgradeRedDot();
        CheckDeliveringTime();
    }
}
