namespace SkilletStorm;

/// <summary>One bar for the whole start: each step has its part of it, which runs by itself, and a step that is ready waits for its end.</summary>
public sealed partial class GameStartPoint
{
    const float EXTRA_SPEED_LOADING = 2, INTERPOLATION_THRESHOLD = 0.1f, INTERPOLATION_SPEED_MODIFIER = 0.4f, targetProcess = 1;

    float currentProcess;

    /// <summary>The part of the bar that belongs to this step.</summary>
    float partStart, partEnd;
    bool isFakeProgressRunning, isFakeProgressFinish, isFakeProgressExtraSpeed;
    Action? finishCallback;

    public void SetFinishCallback(Action? callback) => finishCallback = callback;

    /// <param name="end">How full the bar is after this step.</param>
    public void SetupNewRunFakeProgress(float end = targetProcess)
    {
        BeginPart(end);
        (isFakeProgressFinish, isFakeProgressRunning, isFakeProgressExtraSpeed) = (false, true, false);
        currentProcess = 0;
    }

    /// <summary>Lets the progress of downloads move the bar.</summary>
    public void SetupNewRunRealProgress(float end = targetProcess)
    {
        BeginPart(end);
        isFakeProgressRunning = false;
        OnUpdatePercentProgress(0);
    }

    void BeginPart(float end) => (partStart, partEnd) = (Math.Min(partEnd, end), end);

    void OnUpdatePercentProgress(float progress)
    {
        if (!DownloadController.IsInstanced) return;
        // Several downloads follow each other in one part; the bar never goes back.
        var shown = Math.Max(DownloadController.Instance.GetCurrentProcessValue(), partStart + Math.Clamp(progress, 0, 1) * (partEnd - partStart));
        DownloadController.Instance.UpdateProgressBarProgress(shown);
        DownloadController.Instance.UpdateTextProgressInner((int)(shown * 100));
    }

    public void TryRunNextStepOrWaitFakeProgress(Action? nextStep)
    {
        if (isFakeProgressFinish)
        {
            isFakeProgressRunning = false;
            nextStep?.Invoke();
            return;
        }
        finishCallback = nextStep;
        isFakeProgressExtraSpeed = true;
    }

    protected override void OnFrame()
    {
        if (!isFakeProgressRunning || isFakeProgressFinish) return;
        var gap = targetProcess - currentProcess;
        var progressSpeed = isFakeProgressExtraSpeed || gap < INTERPOLATION_THRESHOLD ? EXTRA_SPEED_LOADING : gap * INTERPOLATION_SPEED_MODIFIER;
        currentProcess = Math.Min(targetProcess, currentProcess + progressSpeed * Clock.Delta / Math.Max(0.1f, partEnd - partStart));
        OnUpdatePercentProgress(currentProcess);
        if (currentProcess < targetProcess) return;
        isFakeProgressFinish = true;
        CoFinishFakeProgress();
    }

    void CoFinishFakeProgress()
    {
        isFakeProgressRunning = false;
        var step = finishCallback;
        finishCallback = null; // the step may set the next one
        step?.Invoke();
    }
}
