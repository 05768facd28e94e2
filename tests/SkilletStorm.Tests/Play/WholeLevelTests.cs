using Gameplay;

namespace SkilletStorm.Tests.Play;

/// <summary>Levels of the first restaurant, with other rules where a test needs them.</summary>
public sealed class WholeLevelTests : IDisposable
{
    readonly LevelStage game = new();
    public void Dispose() => game.Dispose();

    static GameplayManager Loop => GameplayManager.Instance;
    static GameplayDataRow Row(int rules, int goal = 10, int patience = 60, int seconds = 0) => new()
    {
        isFinish = rules, winScore = goal, timeLevel = seconds, timeInit = 3, timeCusWait = patience, timeBar = 100, convertCoinRatio = 1, delayFirstCus = 1, numCus = 5,
    };

    LevelPlayer Player => new(game.Stage);

    [Theory]
    [InlineData(1, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_COINS, 0, 5)] // customers leave one by one
    [InlineData(3, PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED, 1, 5)] // the first one ends it
    [InlineData(33, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_LIKE, 0, 5)]
    [InlineData(21, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_DISH, 0, 5)]
    public void Who_serves_nobody_loses(int rules, PREVIOUS_GAMEPLAY_STATE reason, int fewest, int most)
    {
        game.Enter(1, 1, row: Row(rules, patience: 15));
        new LevelPlayer(game.Stage) { Orders = () => [] }.Play(200);
        Assert.False(GameplayManager.LevelStarted);
        Assert.Equal(reason, GameplayManager.PreviousGameplayState);
        Assert.InRange(GameplayManager.CusLeavedCount2, fewest, most);
        Assert.True(Input.Enabled);
    }

    [Fact]
    public void An_endless_run_goes_from_step_to_step_until_a_rule_is_broken()
    {
        game.Enter(1, 0);
        Player.Play(150);
        Assert.True(GameplayManager.LevelStarted && GameplayManager.CurrentLevel > 1, $"{GameplayManager.PreviousGameplayState} in step {GameplayManager.CurrentLevel} with {GameplayManager.Coin} coins");
        game.Stage.Until(() => !GameplayManager.LevelStarted, 120, "over");
        Assert.True(GameplayManager.PreviousGameplayState is PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED or PREVIOUS_GAMEPLAY_STATE.BURNT);
    }

    [Fact]
    public void The_clock_ends_a_level_after_what_is_owed_was_paid()
    {
        game.Enter(1, 1, row: Row(2, seconds: 40));
        Assert.True(Player.Play());
        Assert.Equal(0, Loop.RemainTime);
    }
}
