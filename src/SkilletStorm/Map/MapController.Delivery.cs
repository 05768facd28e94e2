using Gameplay;

namespace SkilletStorm;

// Upgrades that were ordered arrive while the player looks at the map.
public sealed partial class MapController
{
    const string DeliveryPopup = "Prefabs/UI/Map/Upgrade/UIUpgradeDeliver";

    /// <summary>
    /// Looks every second: upgrades are also ordered over the card of a level, and a pass brings them at once. What arrives while the player is busy
    /// is handed over when he is back.
    /// </summary>
    public void DoCheckDeliveringItemLoop() => this.EverySecond(CheckDeliveredItem);

    void CheckDeliveredItem()
    {
        if (IsAtRest && !UpgradeDeliverController.isShowing && !TutorialMapManager.IsShowing
            && UpgradeManager.GetListUnClaimItems(GameplayManager.CurrentRestaurant) is { Count: > 0 } arrived) OpenDelivery(arrived, null);
    }

    void OpenDelivery(List<UpgradeData> arrived, Action? next)
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        var sprites = LoadRestaurantManager.Instance.UpgradeSprites_Load(restaurant);
        UpgradeDeliverController.SetIsShowing();
        OpenOrGoOn(DeliveryPopup, next, popup => (popup as UpgradeDeliverController)?.Init(restaurant, arrived, sprites));
    }
}
