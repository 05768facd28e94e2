/*
 * Answers what a level demands from its isFinish number, which picks an entry in the table of
 * default modes; the IsLevel methods each ask HasMode for one mode.
 */
using Gameplay;

namespace SkilletStorm;

// What a kind of level asks for and forbids.
public static partial class GameUtils
{
    static readonly ModeGameplayArray[] kinds = Configs.DefaultModes();

    /// <summary>
    /// Numbers start at 1, so 1 reads entry 0. For 0 or a number past the end, ElementAtOrDefault
    /// gives null and the answer is false.
    /// </summary>
    internal static bool HasMode(int isFinish, MODE_GAMEPLAY mode) => kinds.ElementAtOrDefault(isFinish - 1)?.modes.Contains(mode) ?? false;

    public static bool IsLevelCoin(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.COIN);
    public static bool IsLevelDish(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.SERVED_FOOD);
    public static bool IsLevelLike(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.LIKE);
    public static bool IsLevelCustomer(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.SERVED_CUSTOMERS);
    /// <summary>
    /// Goes by the number alone, 15 and 20 included, without a look at the modes.
    /// </summary>
    public static bool IsHardLevel(int isFinish) => isFinish is >= 15 and <= 20;
    public static bool IsLevelTimer(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.TIME);
    public static bool IsLevelNoBurnt(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.NO_BURNT);
    public static bool IsLevelNoTrash(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.NO_TRASH);
    public static bool IsLevelNoCustomerLeave(int isFinish) => HasMode(isFinish, MODE_GAMEPLAY.CUSTOMER_NO_LEAVES);
}
