/*
 * Runs scripted players by key when the first frame comes: one key plays alone, "all" plays the
 * whole journey in order, and an empty key starts nothing. Both ways leave the title screen first,
 * then wait for each LaunchTest to end before going on. The keys are method names, under which the
 * scenarios register themselves.
 */
using System.Collections;

namespace TestAutomation;

/// <summary>Plays one scenario, or all of them: a new player's first three levels.</summary>
public sealed class TestAutomationInitializer : Component
{
    /// <summary>Each begins where the one before ends. The pauses between them are in seconds.</summary>
    static readonly (string Key, float Pause)[] journey =
    [
        (nameof(TutorialTests.PlayTutorial), 0), (nameof(GameplayTests.PlayGame), 2), (nameof(SceneMapTutorialTests.SceneMapTutorial), 4),
        (nameof(Tutorial2Tests.PlayTutorial2), 4), (nameof(GameplayTests.PlayGame), 2), (nameof(Tutorial3Tests.PlayTutorial3), 4),
        (nameof(GameplayTests.PlayGame), 4),
    ];

    /// <summary>
    /// Read once, on the first frame, so it must be set right after the object is made; a later
    /// change starts nothing.
    /// </summary>
    [NonSerialized] public string Scenario = "";

    protected override void OnFirstFrame()
    {
        if (Scenario == "all") Run(WaitStartTest());
        else if (Scenario != "") Run(Play(Scenario));
    }

    static void Log(string text) => Logger.Instance.Test(typeof(TestAutomationInitializer), text);

    static IEnumerator Play(string key)
    {
        yield return TitleScreen.Leave();
        Log("Run Test");
        yield return AutomationMaster.Instance!.LaunchTest(key);
        Log("Finish Test");
    }

    public IEnumerator WaitStartTest()
    {
        Log("Wait Start Test");
        yield return Wait.EndOfFrame;
        yield return TitleScreen.Leave();
        Log("Run Test");
        foreach (var (key, pause) in journey)
        {
            if (pause > 0) yield return Wait.Seconds(pause);
            yield return AutomationMaster.Instance!.LaunchTest(key);
        }
        Log("Finish Test");
    }
}
