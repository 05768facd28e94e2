using Hearthkit;

namespace Gameplay;

/// <summary>The level being played.</summary>
public sealed partial class GameplayManager : SingletonPersistent<GameplayManager>
{
    /// <summary>From the start of play until the level ends or is left.</summary>
    public static bool LevelStarted { get; set; }

    /// <summary>USELESS: stopped, TRUE: paused, FALSE: running.</summary>
    public static BOOL_EXTRA IsPausedOrStoppedAllMotions { get; set; }

    static GameplayManager() => StageHost.Stopped += () =>
    {
        (LevelStarted, IsPausedOrStoppedAllMotions) = (false, BOOL_EXTRA.USELESS);
        ForgetLevel();
    };

    protected override void OnFrame() => GameplayTweenManager.Update();
}
