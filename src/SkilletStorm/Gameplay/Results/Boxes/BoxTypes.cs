/*
 * Names the kinds of reward box that the reward screen chooses between, and the variants of gift
 * boxes, event boxes and chests.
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

/// <summary>How the box of an event looks.</summary>
public enum BoxTypeEvent
{
    Chest_1 = 0,
    Chest_2 = 1,
    Chest_3 = 2,
    Box_1 = 3,
    Box_2 = 4,
    Box_3 = 5,
}

public enum ChestType
{
    Normal = 0,
    Special = 1,
}
