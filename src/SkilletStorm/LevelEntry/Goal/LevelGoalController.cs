using Gameplay;

namespace SkilletStorm;

/// <summary>What a level asks for, before it is played.</summary>
public sealed partial class LevelGoalController : UIPopWindows
{
    /// <param name="levelReplay">-1 outside a replay.</param>
    public void SetData(GameplayDataRow row, int level, int tier, int levelReplay, MenuDataRow? menu) { }
}
