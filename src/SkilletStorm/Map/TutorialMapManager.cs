namespace SkilletStorm;

/// <summary>Leads new players through the map and its screens. No lesson is written yet.</summary>
public sealed partial class TutorialMapManager : SingletonPersistent<TutorialMapManager>
{
    public static bool showTutUpgrade;

    /// <summary>A lesson is on the screen.</summary>
    public static bool IsShowing => false;

    /// <summary>A lesson waits for the player on the map.</summary>
    public static bool IsDueOnMap() => false;

    /// <summary>Whether the tutorial shown last was that of a booster.</summary>
    public bool IsShowTutForBoost(BOOST_TYPE type) => false;
    public void ResetLastShowTut() { }

    // Steps of the map's popups: lessons about buying a booster.
    public static Action CheckTutBuyHappyHand(Action? next) => () => next?.Invoke();
    public static Action CheckTutBuyCombo(Action? next) => () => next?.Invoke();
    public static Action CheckTutBuyFlashFry(Action? next) => () => next?.Invoke();
    public static Action CheckTutBuyBoostTeflon(Action? next) => () => next?.Invoke();
    public static Action CheckTutBuyBoostMoneyMaker(Action? next) => () => next?.Invoke();
}
