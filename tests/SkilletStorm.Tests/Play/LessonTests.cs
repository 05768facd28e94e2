using Gameplay;

namespace SkilletStorm.Tests.Play;

public sealed class LessonTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_does_as_the_chef_says_gets_through_every_lesson_and_wins(int restaurant)
    {
        List<string> stuck = [];
        foreach (var level in LevelsWithLessons(restaurant))
        {
            using var game = new LevelStage();
            game.Enter(restaurant, level, withLesson: true);
            if (!TutorialManager.HasTutorial()) stuck.Add($"level {level} teaches nothing");
            for (var wait = 0; wait < 120 && TutorialManager.HasTutorial(); wait++)
            {
                game.Stage.Advance(0.5);
                Follow();
            }
            if (TutorialManager.HasTutorial())
            {
                stuck.Add($"the lesson of level {level} does not end");
                continue;
            }
            // Other lessons come the first time that something happens.
            var player = new LevelPlayer(game.Stage);
            for (var second = 0; second < 300 && !player.Play(1); second++) Follow();
            if (GameplayManager.PreviousGameplayState != PREVIOUS_GAMEPLAY_STATE.WON) stuck.Add($"level {level} is not won after its lesson: {string.Join("; ", player.Diary.TakeLast(5))}");
        }
        Assert.True(stuck.Count == 0, string.Join("\n", stuck));
    }

    static void Follow()
    {
        if (UIFocusHelper.IsActiveFocus()) UIFocusHelper.Instance.OnTap(UIFocusType.Rect1, false);
    }

    static int[] LevelsWithLessons(int restaurant)
    {
        using var game = new LevelStage();
        return [.. ConfigsManager.Instance.GetRestConfig(restaurant).tutorialLevels!.Select(level => level.value_1)];
    }
}
