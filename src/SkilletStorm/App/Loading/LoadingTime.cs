/*
 * Shows a popup that OnLoading turns into a timed wait: when the real-time delay ends, it runs the
 * caller's action, then HideAnimation, then OnHide. OnShowAnimation hides the map's canvas and
 * HideAnimation brings it back, both asking LeavesMapAlone, so args must stay the same in between.
 */
namespace SkilletStorm;

/// <summary>What the overlay does besides covering the screen.</summary>
public sealed class LoadingParams
{
    /// <summary>Hides the map's panels while it is up.</summary>
    public bool hideMapBtn = true;
}

/// <summary>Covers the screen for some seconds.</summary>
public sealed class LoadingTime : UIPopWindows
{
    [FromTemplate] Image iconLoading = null!;
    public bool enableClickClosed;
    Tween? loadingTween;

    bool LeavesMapAlone => args is LoadingParams { hideMapBtn: false };

    public override void OnShowAnimation()
    {
        OnFadeBlurShow();
        PlaySoundOpenPopup();
        if (!LeavesMapAlone && WorldMapUIController.Instance is { IsHideCanvas: false } map) map.HideCanvas();
        btnOutSide?.Interactable = true;
        onShowCallBack?.Invoke();
    }

    public void OnLoading(float timeLoad = 5, Action? onLoadingComplete = null, Vector3 worldPoint = default)
    {
        iconLoading.FillAmount = 0;
        iconLoading.Node.Active = true;
        // The default is the zero vector, so a point of exactly (0, 0, 0) leaves the icon where it
        // is.
        if (worldPoint != default) iconLoading.Node.WorldPosition = worldPoint;
        // One countdown at a time, or an earlier one would close the overlay too soon.
        loadingTween?.Kill();
        loadingTween = Tween.Delay(timeLoad, () =>
        {
            onLoadingComplete?.Invoke();
            HideAnimation();
            OnHide();
        }).InRealTime().For(this);
    }

    public void HideAnimation()
    {
        if (!LeavesMapAlone && PopupManager.Instance.IsNoActivePopup()) WorldMapUIController.Instance?.ShowCanvas(null);
        iconLoading.Node.Active = false;
        loadingTween?.Kill();
    }

    public override void OnClickBtnOutSide()
    {
        if (!enableClickClosed) return;
        // Cleared before the base handles the tap, so that closing by hand does not run it.
        onHideCallBack = null;
        base.OnClickBtnOutSide();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        loadingTween?.Kill();
    }
}
