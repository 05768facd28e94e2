/*
 * Names the kind under which a PackOrder is taken. Orders are saved as JSON and read back later,
 * so changing existing values can make saved ones unreadable or mean another kind.
 */
namespace SkilletStorm;

/// <summary>As which kind a pack is taken.</summary>
public enum PurchasePack
{
    /// <summary>
    /// The default of this enum is 0, Piggy_Bank, not None.
    /// </summary>
    None = -1,
    Piggy_Bank = 0,
    Bundle_Pack = 1,
    IAP_Pack = 2,
    Event_Popup = 3,
    Starter_Pack = 4,
    Starter_Pack_Failure = 5,
    Dynamic_Offer_NonPurchaser = 6,
    Dynamic_Offer = 7,
    Daily_Bonus_Pack1 = 8,
    Daily_Bonus_Pack2 = 9,
    Recommend_Boosts = 10,
    Beginner_Pack = 11,
    No_Ads1 = 12,
    No_Ads2 = 13,
    Heart_Refill = 14,
    Instance_Delivery = 15,
    Special_Offer_V2 = 16,
    Special_Offer = 17,
    Starter_Pack_New = 18,
    Coin_Pack = 19,
    DeliveryOffer1 = 20,
    DeliveryOffer2 = 21,
    DeliveryOffer3 = 22,
    Build_Own_Pack = 23,
    Holiday_Offer = 24,
    Royal_Pass = 25,
}
