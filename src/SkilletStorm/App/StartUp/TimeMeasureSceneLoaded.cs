/*
 * Takes the time at the end of the first frame, so that the work of that frame counts too;
 * SceneName only labels the line.
 */
using System.Collections;

namespace SkilletStorm;

/// <summary>Times the first frame of its scene.</summary>
public sealed class TimeMeasureSceneLoaded : Component
{
    public string SceneName = "";

    protected override void OnFirstFrame() => Run(AfterFrame());

    IEnumerator AfterFrame()
    {
        yield return Wait.EndOfFrame;
        TimeMeasure.Instance.Log(TimeMeasure.Instance.LogWithSinceTime("Loaded scene " + SceneName));
    }
}
