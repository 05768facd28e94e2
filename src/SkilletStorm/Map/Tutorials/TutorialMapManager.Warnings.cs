using Gameplay;

namespace SkilletStorm;

// The first warnings in a level come with a helping hand, and the first of all is free.
public sealed partial class TutorialMapManager
{
    public const string MoreCustomers = "nmc_tut", MoreTime = "nmt_tut", SecondChance = "nsc_tut";

    /// <summary>Shown once without being free; afterwards there is nothing left to explain.</summary>
    public const string NoFreeWarning = "nm_tut";

    public bool CheckHasTutUseBoostNMFree() => !IsDone(MoreCustomers) && !IsDone(MoreTime) && !IsDone(SecondChance);
    public bool HasKeyTutorialNMCFree() => IsDone(MoreCustomers);
    public bool HasKeyTutorialNMTFree() => IsDone(MoreTime);
    public bool HasKeyTutorialNMSFree() => IsDone(SecondChance);
    public void SetKeyTutorialUseBoostNMNoFree() => Done.SetInt(NoFreeWarning, 1);
    public bool CheckHasTutUseBoostNMNoFree() => Done.GetInt(NoFreeWarning) == 0;

    /// <summary>After a lost level: the map will explain hearts, and what helps after failing.</summary>
    /// <param name="isBackMap">The player left the level.</param>
    public void CheckInitTutorialCondition(bool isBackMap)
    {
        if (!HeartController.CheckHasTimeInfinity() && Done.GetInt(LoseHeart) == 0 && Done.GetInt(LoseHeartIsDue) == 0) Done.SetInt(LoseHeartIsDue, 1);
        if (isBackMap) return;
        var second = APIItemMapSupport.GetIdRestaurantByIndex(1);
        if (GameplayManager.CurrentRestaurant == 1 && second > 0 && GameUtils.GetDataRest(second).UnlockState == 0 && IsDone("tut_upgrade")
            && Done.GetInt("tut_fail") == 0 && Done.GetInt("cache_tut_fail") == 0) Done.SetInt("cache_tut_fail", 1);
    }
}
