using System.Collections;

namespace TestAutomation;

/// <summary>The lesson of the first level.</summary>
public sealed class TutorialTests : Scenario
{
    protected override void OnCreated() => Master.Register(nameof(PlayTutorial), PlayTutorial);

    public IEnumerator PlayTutorial() => FollowLesson();
}

/// <summary>The lesson of the second level.</summary>
public sealed class Tutorial2Tests : Scenario
{
    protected override void OnCreated() => Master.Register(nameof(PlayTutorial2), PlayTutorial2);

    public IEnumerator PlayTutorial2() => FollowLesson();
}

/// <summary>Back on the map: takes the gifts that wait there, and goes into the next level.</summary>
public sealed class Tutorial3Tests : Scenario
{
    protected override void OnCreated() => Master.Register(nameof(PlayTutorial3), PlayTutorial3);

    public IEnumerator PlayTutorial3()
    {
        yield return ArriveOnMap();
        if (Circle() is { } circle) PressCircle(circle);
        else Press("btnNextLevel");
        yield return Rest;
        yield return PlayFromGoal();
    }
}

/// <summary>From the map into the level at which the chef points.</summary>
public sealed class SceneMapTutorialTests : Scenario
{
    protected override void OnCreated() => Master.Register(nameof(SceneMapTutorial), SceneMapTutorial);

    public IEnumerator SceneMapTutorial()
    {
        yield return ArriveOnMap();
        Log("Wait circle_select_1");
        yield return UntilUsable(Circle);
        yield return Rest;
        if (Circle() is { } circle) PressCircle(circle);
        Log("1st click circle_select_1");
        yield return Rest;
        yield return PlayFromGoal();
    }
}
