using Hearthkit;
using SkilletStorm;

namespace Gameplay;

// What the rest of the game knows of the level being played or played last.
public sealed partial class GameplayManager
{
    public static bool IsEndless { get; set; }
    public static int CurrentRestaurant { get; set; } = 1;
    public static int LastPlayRestaurant { get; set; } = 1;
    public static int CurrentLevel { get; set; } = 1;

    /// <summary>The tier of the level; below 1 in the endless mode.</summary>
    public static int CurrentClass { get; set; } = 1;

    /// <summary>USELESS until a level was left.</summary>
    public static BOOL_EXTRA LastPlayModeIsEndless { get; set; }
    public static PREVIOUS_GAMEPLAY_STATE PreviousGameplayState { get; set; } = PREVIOUS_GAMEPLAY_STATE._COUNT;

    static void ForgetLevel()
    {
        (IsEndless, LastPlayModeIsEndless, PreviousGameplayState) = (false, BOOL_EXTRA.USELESS, PREVIOUS_GAMEPLAY_STATE._COUNT);
        CurrentRestaurant = LastPlayRestaurant = CurrentLevel = CurrentClass = 1;
    }
}
