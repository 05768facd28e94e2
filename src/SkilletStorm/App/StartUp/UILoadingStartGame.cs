/*
 * Fills the bar in fixed steps from 0 to percent and moves an optional end piece along with it. It
 * starts over each time the component is enabled.
 */
using System.Collections;

namespace SkilletStorm;

/// <summary>A small bar on the title that fills to a part and stops there.</summary>
public sealed class UILoadingStartGame : Component
{
    public int percent = 40;
    public float speedLoad = 2;
    public Label txtProgress = null!;
    public Image imgProgress = null!;
    public Image? imgProgressRight;
    float percentCurrent;

    protected override void OnEnabled() => LoadingFake();

    public void LoadingFake()
    {
        txtProgress.Text = "0%";
        imgProgress.FillAmount = percentCurrent = 0;
        // Ends a fill that still runs, or two would write to the same bar.
        StopRoutines();
        Run(Fill());
    }

    IEnumerator Fill()
    {
        yield return Wait.Seconds(0.1f);
        var limit = percent / 100f;
        // With percent 40, speedLoad 2 and a step of 0.02 s, fill grows by 0.04 and reaches its
        // limit of 0.4 after ten steps.
        for (float fill = 0; percentCurrent < percent;)
        {
            yield return Wait.FixedStep;
            fill = Math.Clamp(fill + Clock.FixedStep * speedLoad, 0, limit);
            percentCurrent = MathF.Round(fill * 100);
            imgProgress.FillAmount = fill;
            if (imgProgressRight != null)
            {
                imgProgressRight.Node.Active = fill > 0.05f;
                var width = imgProgress.Node.Size.X;
                // Follows the filled edge: a width of 200 at 0.4 gives -100 - 1 + 80 = -21.
                imgProgressRight.Node.LocalPosition = new(-width / 2 - 1 + width * fill, imgProgress.Node.LocalPosition.Y, 0);
            }
            txtProgress.Text = $"Loading...{percentCurrent}%";
        }
    }
}
