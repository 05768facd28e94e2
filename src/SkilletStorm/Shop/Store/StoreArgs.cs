/*
 * StoreController opens the tab named here, and its swipes need the enum's values to stay
 * consecutive.
 */
namespace SkilletStorm;

public enum STORE_TYPE
{
    IAP = 0,
    BUNDLE = 1,
    BOOSTER = 2,
}

/// <summary>How the store opens.</summary>
public sealed record StoreArgs(STORE_TYPE storeTab, int mapId, bool showAll = false);
