namespace SkilletStorm;

/// <summary>The bar runs by itself, and steps that are ready wait for its end.</summary>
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
        float gap = targetProcess - currentProcess;
        float progressSpeed = isFakeProgressExtraSpeed || gap < INTERPOLATION_THRESHOLD ? EXTRA_SPEED_LOADING : gap * INTERPOLATION_SPEED_MODIFIER;
        currentProcess = Math.Min(targetProcess, currentProcess + progressSpeed * Clock.Delta);
        var run = currentProcess;
        if (currentProcess >= targetProcess)
        {
            isFakeProgressFinish = true;
            CoFinishFakeProgress();
        }
        if (!DownloadController.IsInstanced) return;
        DownloadController.Instance.UpdateProgressBarProgress(run);
        DownloadController.Instance.UpdateTextProgressInner((int)(run * 100));
    }

    void CoFinishFakeProgress()
    {
        isFakeProgressRunning = false;
        var step = finishCallback;
        finishCallback = null; // the step may set the next one
        step?.Invoke();
    }
}
