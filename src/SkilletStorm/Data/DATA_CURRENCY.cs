/*
 * Tells coins from gems; an unset value counts as coins.
 */
namespace SkilletStorm;

public enum DATA_CURRENCY
{
    COINS = 0,
    GEMS = 1,
}
