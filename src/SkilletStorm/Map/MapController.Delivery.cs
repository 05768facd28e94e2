using Gameplay;

namespace SkilletStorm;

// Upgrades that were ordered arrive while the player looks at the map.
public sealed partial class MapController
{
    const string DeliveryPopup = "Prefabs/UI/Map/Upgrade/UIUpgradeDeliver";

    Routine? coroutineCheck;
    bool startedCoroutineCheck;

    /// <summary>Watches the current restaurant until the next upgrade arrives.</summary>
    public void DoCheckDeliveringItemLoop()
    {
        StopCheckDelivering();
        var restaurant = GameplayManager.CurrentRestaurant;
        if (UpgradeManager.GetMinTimeDeliveringItems(restaurant) == null && UpgradeManager.GetListUnClaimItems(restaurant) is not { Count: > 0 }) return;
        startedCoroutineCheck = true;
        coroutineCheck = this.InvokeRepeatingSafe(CheckDelivered, 0, UpgradeManager.GetMinTimeLeft(restaurant));
    }

    void StopCheckDelivering()
    {
        if (!startedCoroutineCheck) return;
        startedCoroutineCheck = false;
        coroutineCheck.Stop();
    }

    void CheckDelivered()
    {
        if (IsFree && !UpgradeDeliverController.isShowing && !TutorialMapManager.IsShowing) CheckDeliveredItem();
    }

    void CheckDeliveredItem()
    {
        if (UpgradeManager.GetListUnClaimItems(GameplayManager.CurrentRestaurant) is not { Count: > 0 } arrived) return;
        StopCheckDelivering();
        OpenDelivery(arrived, null);
    }

    void OpenDelivery(List<UpgradeData> arrived, Action? next)
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        var sprites = LoadRestaurantManager.Instance.UpgradeSprites_Load(restaurant);
        UpgradeDeliverController.SetIsShowing();
        OpenOrGoOn(DeliveryPopup, next, popup => (popup as UpgradeDeliverController)?.Init(restaurant, arrived, sprites));
    }
}
