/*
 * Names the kinds of reward box, with variants for gift boxes and chests.
 */
namespace SkilletStorm;

public enum GiftBoxType
{
    Type1 = 0,
    Type2 = 1,
}

public enum BoxType
{
    GiftBox = 0,
    Chest = 1,
    Event = 2,
    DeliveryOffer = 3,
}

public enum ChestType
{
    Normal = 0,
    Special = 1,
}
