/*
 * Answers taps on the item's unlock, download and main buttons. OnClickUnlockRestaurant is the
 * hub: it refuses, hands over to Download, or records the unlock, resolves the state again and
 * tells the level panel. Download puts the restaurant in the queue of Downloads and lets the
 * item's own handlers run before the caller's callbacks. OpenNewestMapOK turns the world map, and
 * the list also uses it when it closes.
 */
namespace SkilletStorm;

public sealed partial class NaviItem
{
    /// <summary>Opens the restaurant if the player has earned it. The callbacks follow its download; without one it is complete at once.</summary>
    public void OnClickUnlockRestaurant(Action? onDownloading, Action? onComplete, Action? onError)
    {
        AudioManager.Instance.PlaySoundBtn();
        var isFree = Gameplay.Hero.IsInstanced && Gameplay.Hero.Instance.cheatUnlockRest;
        // A refusal calls none of the three callbacks, and during a lesson the popup stays away
        // too.
        if (!isFree && !APIItemMapSupport.CheckCanToUnlockCurrentRest(idRest) && GameUtils.GetDataRest(idRest).UnlockState != 1)
        {
            if (!IsTeaching) APIItemMapSupport.ShowPopupWarring(idRest, txtName.Text ?? "");
            return;
        }
        // With the cheat on, missing files do not lead to a download: the restaurant is unlocked
        // at once.
        if (!IsReady && !isFree)
        {
            Download(onDownloading, onComplete, onError);
            return;
        }
        APIItemMapSupport.UpdateKeyUnlockForRest(idRest);
        ResolveState(false);
        TellLevelPanel();
        onComplete?.Invoke();
    }

    static void TellLevelPanel()
    {
        if (!UISelectLevel.Instance.IsAlive()) return;
        UISelectLevel.Instance.CheckShowAnimGiftBox(false, null, null);
        UISelectLevel.Instance.CheckShowBtnNextBack();
    }

    void OnButtonUnlockClicked()
    {
        if (APIItemMapSupport.IsStillToCome(idRest))
        {
            AudioManager.Instance.PlaySoundBtn();
            APIItemMapSupport.ShowMessage("comming_soon");
        }
        else OnClickUnlockRestaurant(null, null, null);
    }

    void OnButtonDownloadClicked() => Download(null, null, null);

    void Download(Action? onDownloading, Action? onComplete, Action? onError)
    {
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            onError?.Invoke();
            return;
        }
        // A restaurant already under way or in the queue is left alone, and this caller's
        // callbacks are dropped.
        if (Downloads.IsRestaurantDownloading(idRest) || Downloads.IsRestaurantInQueue(idRest)) return;
        // The queuing state must stand before the request goes out, because
        // OnDownloadRestaurantStart only moves on from a queuing state.
        ChangeState(NaviItemState.QueuingInState);
        Downloads.AddRestaurantToQueue(idRest, () =>
        {
            OnDownloadRestaurantStart();
            onDownloading?.Invoke();
        }, OnDownloadRestaurantProgress, isSuccess =>
        {
            OnDownloadRestaurantComplete(isSuccess);
            (isSuccess ? onComplete : onError)?.Invoke();
        });
    }

    // Going there.

    void OnButtonMainClicked()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The result is not looked at: the list closes even if the map did not turn.
        OpenNewestMapOK();
        UINavigation.Instance?.ClosePopup();
    }

    public void OnClickBtnNavi()
    {
        if (IsReady) OnButtonMainClicked();
        else OnClickUnlockRestaurant(null, null, null);
    }

    /// <summary>Turns the map to the restaurant, if it can be played.</summary>
    public bool OpenNewestMapOK()
    {
        if (!APIItemMapSupport.RestCanPlayNow(idRest)) return false;
        if (WorldMapController.Instance.IsAlive()) WorldMapController.Instance.SrollToPageWorldMap(idRest, justDownloaded);
        return true;
    }
}
