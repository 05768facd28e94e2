using System.Collections;
using Gameplay;

namespace SkilletStorm;

// Upgrades that were ordered arrive while the player looks at the map.
public sealed partial class MapController
{
    const string DeliveryPopup = "Prefabs/UI/Map/Upgrade/UIUpgradeDeliver";

    Routine? coroutineCheck;

    /// <summary>Watches the current restaurant until the next upgrade arrives.</summary>
    public void DoCheckDeliveringItemLoop()
    {
        coroutineCheck.Stop();
        var restaurant = GameplayManager.CurrentRestaurant;
        if (UpgradeManager.GetMinTimeDeliveringItems(restaurant) != null || UpgradeManager.GetListUnClaimItems(restaurant) is { Count: > 0 })
            coroutineCheck = Run(AwaitDelivery());
    }

    /// <summary>What arrives while the player is busy is handed over as soon as he is back.</summary>
    IEnumerator AwaitDelivery()
    {
        yield return null;
        while (true)
        {
            if (!IsAtRest || UpgradeDeliverController.isShowing || TutorialMapManager.IsShowing) yield return null;
            else if (UpgradeManager.GetListUnClaimItems(GameplayManager.CurrentRestaurant) is { Count: > 0 } arrived)
            {
                OpenDelivery(arrived, null);
                yield break;
            }
            else yield return Wait.RealSeconds(UpgradeManager.GetMinTimeLeft(GameplayManager.CurrentRestaurant));
        }
    }

    void OpenDelivery(List<UpgradeData> arrived, Action? next)
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        var sprites = LoadRestaurantManager.Instance.UpgradeSprites_Load(restaurant);
        UpgradeDeliverController.SetIsShowing();
        OpenOrGoOn(DeliveryPopup, next, popup => (popup as UpgradeDeliverController)?.Init(restaurant, arrived, sprites));
    }
}
