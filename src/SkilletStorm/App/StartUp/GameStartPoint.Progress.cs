namespace SkilletStorm;

/// <summary>The bar runs by itself from 0 for each step, and a step that is ready waits for its end.</summary>
public sealed partial class GameStartPoint
{
    const float EXTRA_SPEED_LOADING = 2, INTERPOLATION_THRESHOLD = 0.1f, INTERPOLATION_SPEED_MODIFIER = 0.4f, targetProcess = 1;

    float currentProcess;
    bool isFakeProgressRunning, isFakeProgressFinish, isFakeProgressExtraSpeed;
    Action? finishCallback;

    public void SetFinishCallback(Action? callback) => finishCallback = callback;

    public void SetupNewRunFakeProgress()
    {
        (isFakeProgressFinish, isFakeProgressRunning, isFakeProgressExtraSpeed) = (false, true, false);
        currentProcess = 0;
    }

    /// <summary>Lets the progress of downloads move the bar.</summary>
    public void SetupNewRunRealProgress()
    {
        isFakeProgressRunning = false;
        OnUpdatePercentProgress(0);
    }

    static void OnUpdatePercentProgress(float progress)
    {
        if (DownloadController.IsInstanced) DownloadController.Instance.UpdateProgressBarProgress(progress);
    }

    /// <summary>With the end of a download the next phase begins, at 0: a small file would fill the bar for a moment only.</summary>
    static void OnDownloadProgress(float progress)
    {
        if (progress < 1) OnUpdatePercentProgress(progress);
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
        currentProcess = Math.Min(targetProcess, currentProcess + progressSpeed * Clock.Delta);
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
