/*
 * Shows a text and a progress value on the loading bar. The public setters store them in
 * currentText and currentProgress, and Refresh writes both to the labels and the fill; the late
 * frame then reads the fill back to place the floating water. ShowProgressBar makes the bar
 * visible, which the other setters don't do.
 */
namespace SkilletStorm;

/// <summary>The bar of the loading screen.</summary>
public sealed partial class DownloadController : SingletonPersistent<DownloadController>
{
    [FromTemplate] Image imgProcess = null!;
    [FromTemplate] Node processBar = null!;
    [FromTemplate] Label txtPercent = null!, txtPercentInner = null!;

    /// <summary>What floats on the fill, and its height at both ends.</summary>
    [FromTemplate] Node waterAnimation = null!;
    [FromTemplate] float startWaterAnim, endWaterAnim;

    float currentProgress;
    string currentText = "";

    public void ShowProgressBar(string text)
    {
        processBar.Active = true;
        (currentText, currentProgress) = (text, 0);
        Refresh();
    }

    public void UpdateProgressBarText(string text)
    {
        currentText = text;
        Refresh();
    }

    public void UpdateProgressBarProgress(float value)
    {
        currentProgress = Math.Min(value, 1);
        Refresh();
    }

    /// <summary>Shows a percentage until the next change of the bar.</summary>
    public void UpdateTextProgressInner(int percent)
    {
        // Goes past currentProgress, so the next Refresh overwrites this with the stored value.
        txtPercentInner.Text = $"{percent}%";
        imgProcess.FillAmount = percent / 100f;
    }

    public float GetCurrentProcessValue() => imgProcess.FillAmount;

    protected override void OnFirstFrame()
    {
        GameAnalyticManager.TimeSplash = (float)Clock.Real;
        GameAnalyticManager.TrackEvent("Download_Scene_Start");
    }

    protected override void OnLateFrame()
    {
        // Taken from the image, not currentProgress, so the water follows UpdateTextProgressInner
        // too.
        var fill = GetCurrentProcessValue();
        waterAnimation.Active = fill > 0;
        // A straight line between both ends: from -100 to 100, a fill of 0.25 gives -50.
        if (fill > 0) waterAnimation.AnchorOffset = new(waterAnimation.AnchorOffset.X, startWaterAnim + ((endWaterAnim - startWaterAnim) * fill));
    }

    void Refresh()
    {
        var percent = (int)MathF.Round(currentProgress * 100);
        txtPercentInner.Text = percent < 1 ? "" : $"{percent}%";
        txtPercent.Text = currentText;
        imgProcess.FillAmount = currentProgress;
    }
}
