namespace SkilletStorm;

// How a popup comes and goes.
public abstract partial class UIPopWindows
{
    const float Small = 0.85f, Large = 1.01f, Slightly = 0.995f, Vanished = 0.9f;

    /// <summary>How much of its size it has when it appears.</summary>
    protected virtual float StartScale => Small;

    public virtual void OnShow()
    {
        showCallBack?.Invoke();
        if (!Node.Active) Node.Active = true;
        OnShowAnimation();
        orderInLayer = PopupManager.popupOrderInLayer;
        if (uiCanvas != null && popupName != ChooseData) (uiCanvas.Layer, uiCanvas.Order) = (PopupManager.UI_LAYER, orderInLayer);
    }

    public virtual void OnShowAnimation()
    {
        OnFadeBlurShow();
        PlaySoundOpenPopup();
        if (popupName != ChooseData && WorldMapUIController.Instance is { IsHideCanvas: false } map) map.HideCanvas();
        PopUp(Node);
    }

    /// <summary>Lets only the content pop up, for screens that fill everything.</summary>
    public virtual void ScaleContentAnimation()
    {
        if (root.IsAlive()) PopUp(root);
    }

    /// <summary>Runs in real time: popups also come while the level stands still.</summary>
    void PopUp(Node node)
    {
        showTween?.Kill();
        var full = node.LocalScale;
        node.LocalScale = new(StartScale, StartScale, 0);
        showTween = new Sequence()
            .Then(node.ScaleTo(0.15f, full * Large).Eased(Ease.Linear))
            .Then(node.ScaleTo(0.1f, full * Slightly).Eased(Ease.Linear))
            .Then(node.ScaleTo(0.1f, full).Eased(Ease.Linear))
            .For(node).InRealTime().OnDone(ComeToRest);
    }

    void ComeToRest()
    {
        btnOutSide?.Interactable = true;
        onShowCallBack?.Invoke();
    }

    public virtual void OnFadeBlurShow()
    {
        fadeBlurTween?.Kill();
        fadeBlurTween = btnOutSide?.Node.Get<Image>() is { } veil ? Veil.Come(veil, FadeBlur) : null;
    }

    public virtual void OnFadeBlurHide() { }

    public virtual void PlaySoundOpenPopup() => AudioManager.Instance?.PlaySoundOpenPopup();

    public virtual void HideAnimationSound() => AudioManager.Instance?.PlaySoundClosePopup();

    public virtual void HideAnimator() => anim?.Play("hide");

    public virtual void OnHide(Action? onHideDone = null)
    {
        BeginClosing();
        OnHideAnimation(onHideDone);
    }

    public virtual void OnClickBtnClose() => CloseByButton();

    public virtual void OnClickBtnOutSide() => CloseByButton();

    void CloseByButton()
    {
        if (!BeginClosing()) return;
        OnHideAnimation();
        // A kept popup may have been opened again by its opener's callback.
        if (isClosing) RemoveBtnListeners();
        HideAnimationSound();
    }

    /// <summary>False when it is closing already: a second tap, or a button that closes it after its own work did.</summary>
    bool BeginClosing()
    {
        if (isClosing) return false;
        isClosing = true;
        hideCallBack?.Invoke();
        return true;
    }

    /// <summary>Only its picture stays for a moment, so that nobody who waits for the end of it has to wait for the eye.</summary>
    internal Afterimage? LeavePicture()
    {
        if (!Node.ActiveInScene) return null;
        var picture = Veil.Leave(Node);
        picture.Node.ScaleTo(Veil.LeavesIn, Vanished).Eased(Ease.InQuad).InRealTime();
        return picture;
    }

    /// <summary>Takes it away at once. Popups with an animation of their own call this at its end, when others may have cleared them away.</summary>
    public virtual void OnHideAnimation(Action? onHideDone = null)
    {
        if (isClosed || !this.IsAlive())
        {
            onHideDone?.Invoke();
            return;
        }
        isClosing = isClosed = true;
        OnFadeBlurHide();
        var picture = LeavePicture();
        PopupManager.Instance.ClosePopupWindows(popupName, this);
        onHideCallBack?.Invoke();
        onHideDone?.Invoke();
        // The callbacks may have opened the next one.
        if (PopupManager.Instance.IsNoActivePopup()) GiveMapBack();
        // Over the map the counters stay bright that it had lifted above itself.
        if (PopupManager.Instance.IsNoActivePopup() && !UIUtils.AnyGiftBoxActive() && UITopbarManager.IsInstanced && UITopbarManager.Instance.IsLiftedBy(this))
            picture?.Sort(PopupManager.UI_LAYER, 0);
    }

    /// <summary>The veil stays: only gifts on their way to the top bar are seen now.</summary>
    internal void FadeContent(float seconds) => canvasGroup?.FadeTo(seconds, 0).InRealTime().OnDone(() => root!.Active = false);

    static void GiveMapBack()
    {
        var map = MapController.Instance;
        if (!map.IsAlive() || map.isPlayAnimUnlockRest) return;
        if (UIUtils.AnyGiftBoxActive()) return; // the box gives it back
        map.CanAutoPopMapWhenAllPopupsClosed();
        if (PopupManager.Instance.IsNoActivePopup() && WorldMapUIController.Instance is { } panels) panels.ShowCanvas(null);
    }
}
