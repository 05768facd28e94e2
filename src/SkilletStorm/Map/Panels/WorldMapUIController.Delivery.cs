using Gameplay;

namespace SkilletStorm;

// How long the next upgrade is still on its way, on the button of the upgrades.
public sealed partial class WorldMapUIController
{
    const float DeliveryPeriod = 0.5f;

    public Button? btnUpgrade;
    [FromTemplate] Node objDeliveringTime = null!;
    [FromTemplate] Label txtDeliveringTime = null!;
    Routine? deliveringTimeCoroutine;

    public void CheckDeliveringTime()
    {
        btnUpgrade?.Node.Active = UpgradeManager.IsShowBtnUpgrade();
        var timeLeft = UpgradeManager.GetMinTimeLeft(GameplayManager.CurrentRestaurant);
        var isOnItsWay = timeLeft > 1;
        objDeliveringTime.Active = isOnItsWay;
        if (!isOnItsWay) return;
        var end = Clock.Real + timeLeft;
        deliveringTimeCoroutine.Stop();
        deliveringTimeCoroutine = this.InvokeRepeatingSafe(() => ShowDelivery(end - Clock.Real), 0, DeliveryPeriod);
    }

    void ShowDelivery(double seconds)
    {
        if (seconds > 0)
        {
            txtDeliveringTime.Text = GameUtils.GetTimeStringMapBtn((int)seconds);
            return;
        }
        objDeliveringTime.Active = false;
        deliveringTimeCoroutine.Stop();
        CheckDeliveringTime();
    }
}
