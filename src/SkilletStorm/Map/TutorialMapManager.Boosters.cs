namespace SkilletStorm;

public sealed partial class TutorialMapManager
{
    /// <summary>After a level: whether the way to the boosters of the shop is to be shown next.</summary>
    public void CheckInitTutorialBuyBoost() { }
}
