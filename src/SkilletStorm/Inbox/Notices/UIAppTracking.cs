/*
 * Shows a page ahead of the system's tracking question. The next button closes the popup at once
 * when tracking is authorized already; otherwise it covers the page and sends the request. The
 * answer returns through a static event, is reported to analytics and closes the popup.
 */
namespace SkilletStorm;

/// <summary>Prepares the player for the question that the phone itself is about to ask.</summary>
public sealed class UIAppTracking : UIPopWindows
{
    [FromTemplate] Button btnNext = null!;
    [FromTemplate] Node blurObject = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnNext.Clicked.Add(OnClickBtnNext);
        // The event is static and outlives the popup, so OnDestroyed has to take the handler off
        // again, or the event would go on calling a destroyed popup.
        AppTrackingTransparencyManager.onAuthorizationATTDone += OnAnswered;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        AppTrackingTransparencyManager.onAuthorizationATTDone -= OnAnswered;
    }

    public override void OnShow()
    {
        base.OnShow();
        Cover(false);
    }

    void OnClickBtnNext()
    {
        if (AppTrackingTransparencyManager.GetAuthorizationStatus() == TRACKING_STATUS.AUTHORIZED)
        {
            OnClickBtnClose();
            return;
        }
        Cover(true);
        AppTrackingTransparencyManager.Request();
        GameAnalyticManager.TrackEvent("App_Tracking_Show");
    }

    void OnAnswered(TRACKING_STATUS status)
    {
        var answer = status switch
        {
            TRACKING_STATUS.NOT_DETERMINED => "Not_Determined",
            TRACKING_STATUS.RESTRICTED => "Restricted",
            TRACKING_STATUS.DENIED => "Denied",
            TRACKING_STATUS.AUTHORIZED => "Authorized",
            _ => null,
        };
        // DENIED, for example, is reported as "App_Tracking_Denied". A status outside the four is
        // not reported, but the popup still closes.
        if (answer != null) GameAnalyticManager.TrackEvent("App_Tracking_" + answer);
        Schedule(() =>
        {
            Cover(false);
            OnClickBtnClose();
        }, 0);
    }

    void Cover(bool on) => blurObject.Active = on;
}
