namespace SkilletStorm;

/// <summary>Leads new players through the map and its screens.</summary>
public sealed partial class TutorialMapManager : SingletonPersistent<TutorialMapManager>
{
    /// <summary>Whether the tutorial shown last was that of a booster.</summary>
    public bool IsShowTutForBoost(BOOST_TYPE type) => false;
    public void ResetLastShowTut() { }
}
