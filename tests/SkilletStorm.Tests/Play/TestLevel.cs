/*
 * Puts the managers that a level's rules work with on a single node, gives them a row made from
 * the constructor's arguments and marks the level as running. A test then drives Loop directly and
 * lets time pass with Wait.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>A level that runs without a kitchen and without customers.</summary>
sealed class TestLevel : IDisposable
{
    readonly GameStage game = new();

    /// <param name="code">The rules, as level tables name them.</param>
    public TestLevel(int code = 1, int goal = 100, int seconds = 0)
    {
        var node = new Node("Level");
        node.Add<GameplayManager>();
        node.Add<CustomersManager>();
        node.Add<UIManager>();
        TemplateParts.LevelTopBar();
        node.Add<AudioManager>();
        ConfigsManager.Instance.Set(new(), 1, new());
        GameplayDataManager.Instance.OnSetupLevel(true, new() { isFinish = code, winScore = goal, timeLevel = seconds, convertCoinRatio = 5 });
        Loop.ResetStatusVariables(true);
        // Set after the reset, so that whatever it leaves in these flags does not decide whether
        // the level runs.
        GameplayManager.LevelStarted = true;
        GameplayManager.IsPausedOrStoppedAllMotions = BOOL_EXTRA.FALSE;
    }

    public static GameplayManager Loop => GameplayManager.Instance;
    public TestStage Stage => game.Stage;
    public void Wait(double seconds) => Stage.Advance(seconds);
    public void Dispose() => game.Dispose();
}
