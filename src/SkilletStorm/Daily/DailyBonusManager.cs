namespace SkilletStorm;


/// <summary>A gift for every day. It is not given yet.</summary>
public static partial class DailyBonusManager
{
    public static bool IsUnlock() => false;

    /// <summary>The player has taken one before.</summary>
    public static bool HasClaimBefore() => DataManager.GetDataModel().dailyBonus.GetString("next_time") != "";
}
