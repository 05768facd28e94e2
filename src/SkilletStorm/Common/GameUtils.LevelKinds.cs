using System.Collections.Frozen;

namespace SkilletStorm;

// What a kind of level asks for and forbids.
public static partial class GameUtils
{
    static readonly FrozenSet<int> timed = Kinds(2, 4, 5, 6, 10, 13, 14, 17, 18, 20, 22, 24, 25, 26, 31, 32, 34, 36, 37, 38, 43, 44, 45);
    static readonly FrozenSet<int> noBurnt =
        Kinds(4, 8, 11, 13, 15, 18, 19, 20, 24, 28, 29, 32, 36, 40, 41, 44, 45, 46, 47, 48, 49, 50, 53, 57, 59, 61, 62, 63, 65, 66);
    static readonly FrozenSet<int> noTrash =
        Kinds(5, 7, 12, 14, 16, 17, 19, 20, 25, 27, 30, 31, 37, 39, 42, 43, 45, 46, 47, 48, 49, 50, 54, 58, 60, 61, 62, 64, 65, 66);
    static readonly FrozenSet<int> noLeaving = Kinds(3, 6, 15, 16, 17, 18, 23, 26, 29, 30, 31, 32, 35, 38, 41, 42, 43, 44, 52, 56, 59, 60, 62, 63, 64, 66);

    static FrozenSet<int> Kinds(params int[] kinds) => kinds.ToFrozenSet();

    public static bool IsLevelCoin(int isFinish) => isFinish is (>= 1 and <= 8) or (>= 15 and <= 18) or 49 or 50;
    public static bool IsLevelDish(int isFinish) => isFinish is (>= 21 and <= 32) or 47 or 48;
    public static bool IsLevelLike(int isFinish) => isFinish is >= 33 and <= 46;
    public static bool IsLevelCustomer(int isFinish) => isFinish is >= 51 and <= 66;
    public static bool IsHardLevel(int isFinish) => isFinish is >= 15 and <= 20;
    public static bool IsLevelTimer(int isFinish) => timed.Contains(isFinish);
    public static bool IsLevelNoBurnt(int isFinish) => noBurnt.Contains(isFinish);
    public static bool IsLevelNoTrash(int isFinish) => noTrash.Contains(isFinish);
    public static bool IsLevelNoCustomerLeave(int isFinish) => noLeaving.Contains(isFinish);
}
