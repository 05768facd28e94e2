/*
 * Switches a page between a download button and a progress bar with a percentage. The derived
 * class starts the download in OnClickBtnDownload, calls Begin to note the time, and reports
 * through OnProgress and EnterState. A download that is still running after downloadTimeShowNotice
 * gets a message.
 */
using System.Globalization;

namespace TsmEvent;

/// <summary>Fetches pictures of the book: a button, then a bar.</summary>
public abstract class DownloadPage : Component
{
    public enum DownloadState { None, Downloading, Downloaded, Error }

    const float downloadTimeShowNotice = 5;

    /// <summary>Tells, once, that a slow download takes a while.</summary>
    [FromTemplate] protected bool showDownloadTakeTimePopup;
    [FromTemplate] protected Label txtDownloadContent = null!;
    [FromTemplate] Label txtProgress = null!;
    [FromTemplate] Button btnDownload = null!;
    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] Node downloadingRoot = null!, notDownloadedRoot = null!;

    /// <summary>
    /// Nothing sets it back, so the message comes at most once for each page object.
    /// </summary>
    bool showingDownloadTakeTimePopup;

    /// <summary>When the player pressed the button here.</summary>
    double? downloadTime;

    protected override void OnCreated() => btnDownload.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        OnClickBtnDownload();
    });

    protected abstract void OnClickBtnDownload();

    protected void Begin() => downloadTime = Clock.Real;

    protected void EnterState(DownloadState state)
    {
        // A failed download shows the button again, so it can be retried. Downloaded hides both
        // the button and the bar.
        notDownloadedRoot.Active = state is DownloadState.None or DownloadState.Error;
        downloadingRoot.Active = state == DownloadState.Downloading;
        if (state == DownloadState.Downloading) ShowPopupTakeTimeIfNeed();
    }

    protected void OnProgress(float part)
    {
        progressBar.FillAmount = part;
        // The cast cuts off the fraction: 0.999 shows 99%, and 100% appears only when the part
        // reaches 1.
        txtProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)(part * 100)}%");
        EnterState(DownloadState.Downloading);
    }

    void ShowPopupTakeTimeIfNeed()
    {
        // Without Begin the time is null, the difference is null too, and "is not >=" holds, so no
        // message comes. The check runs only when Downloading is entered, which each progress
        // report does.
        if (!showDownloadTakeTimePopup || showingDownloadTakeTimePopup || Clock.Real - downloadTime is not >= downloadTimeShowNotice) return;
        showingDownloadTakeTimePopup = true;
        UIUtils.ShowMsgBox(new MessageBoxData
        {
            title = "TSMEvent/download_take_time_title", message = "TSMEvent/download_take_time_content", yesText = "TSMEvent/download_take_time_button",
        });
    }
}
