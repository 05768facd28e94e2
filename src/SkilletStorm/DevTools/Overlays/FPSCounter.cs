/*
 * Counts frames until at least half a second of real time has passed, then shows their average
 * rate and starts counting anew.
 */
namespace Hearthkit;

/// <summary>Shows how many frames a second has.</summary>
public sealed class FPSCounter : SingletonPersistent<FPSCounter>
{
    Label text = null!;
    double since;
    int frames;

    protected override void OnFirstFrame() =>
        text = Utilities.CreateSimpleBackgroundBox(Node, "FPS", new(8, Screen.Height - 48, 160, 40), new(0, 0, 0, 0.6f));

    protected override void OnFrame()
    {
        frames++;
        var passed = Clock.Real - since;
        if (passed < 0.5) return;
        // 30 frames in 0.5 seconds give "60 FPS".
        text.Text = $"{frames / passed:0} FPS";
        (since, frames) = (Clock.Real, 0);
    }
}
