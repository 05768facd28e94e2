namespace SkilletStorm;

/// <summary>A gift for levels won in a row. It is not given at present.</summary>
public static partial class StoreGiftManager
{
    public static void IncreaseLevelWin()
    {
    }

    public static void ResetLevelWin()
    {
    }
}
