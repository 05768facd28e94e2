namespace SkilletStorm;

/// <summary>After some lost levels in a row the boosters are recommended.</summary>
public static class BoostRecommendLogic
{
    public static int countLevelLose;

    static BoostRecommendLogic() => StageHost.Stopped += () => countLevelLose = 0;
}
