namespace SkilletStorm;

/// <summary>A few words about something that was reached. They come from above, leave the map alone and go by themselves; a tap leads on.</summary>
public abstract class UIAlert : UIPopWindows
{
    const float Stays = 3.5f, Slides = 0.4f, Away = 300;

    [FromTemplate] Button btnAlert = null!;
    [FromTemplate] protected Label txtContent = null!;
    [FromTemplate] protected Image imgIcon = null!;
    [FromTemplate] ClickToSkip skip = null!;
    Tween? stay;
    int? popupsThen;
    bool isAside;

    /// <summary>Fills it, and notes that the player was told of this one.</summary>
    protected abstract void Tell();

    /// <param name="next">What else the map has to show. It waits until the player is back, unless the screen asks the map anew.</param>
    protected abstract void LeadOn(Action? next);

    public override void OnShow()
    {
        base.OnShow();
        Tell();
        stay = Tween.Delay(Stays, OnHideDelayCall).For(this).InRealTime();
        skip.IsHeldUp = () => !isAside && !btnAlert.IsPressed && WorldMapUIController.Instance is { IsAway: true };
    }

    /// <summary>Each alert names one thing, so the map looks again for the next; but not behind something that the player has opened.</summary>
    void OnHideDelayCall()
    {
        if (!isAside) onHideCallBack = () => MapController.Instance?.CanAutoPopLists();
        OnClickBtnClose();
    }

    public override void OnShowAnimation()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Achievement_Alert);
        if (root == null) return;
        var y = root.AnchorOffset.Y;
        root.AnchorOffset += new Vector2(0, Away);
        root.MoveAnchored(Slides, y: y).Eased(Ease.OutBack).InRealTime();
    }

    protected override void OnFrame()
    {
        if (btnAlert.IsPressed) stay?.Pause(); // a slow click, too, leads on
        else stay?.Resume();
        popupsThen ??= PopupManager.popupOrderInLayer;
        if (isAside || root == null || PopupManager.popupOrderInLayer == popupsThen) return;
        isAside = true; // it would cover the title of whatever opens now
        root.MoveAnchored(Slides / 2, y: Away).InRealTime();
    }

    public override void HideAnimationSound() { }

    public override void InitBtnEvents() => btnAlert.Clicked.Add(OnClickButtonAlert);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnAlert.Clicked.Clear();
    }

    void OnClickButtonAlert()
    {
        var next = CacheAndSetNullOnHideCallBack();
        OnClickBtnClose();
        LeadOn(next);
    }
}
