namespace SkilletStorm;

// A button that opens the next restaurant, for whoever does not wait for the map to do it.
public sealed partial class UISelectLevel
{
    [FromTemplate] Node groupBtnUnlock = null!;
    [FromTemplate] Button btnUnlock = null!;
    [FromTemplate] Label txtCurrentKey = null!;

    /// <summary>A reward for finishing here still waits. Whoever already cooks next door has passed it by.</summary>
    public bool IsLastStageDue => APIItemMapSupport.CheckEnoughKeyToUnlockRest(idCurrentRest) && APIItemMapSupport.GetKeyClaimGiftUnlockRest(idCurrentRest) == 0
        && (!APIItemMapSupport.PlayerIsPlayRest(idNextRest) || CheatRestaurantManager.idResReSet == idCurrentRest);

    public void SetRewardLastStage() => rewardLastStage = true;

    public void OnClickBtnUnlock()
    {
        if (IsNavigationOpen) return;
        if (!APIItemMapSupport.CheckEnoughKeyToUnlockRest(idCurrentRest)) UIRequireKeyRestaurant.Open();
        else if (!HasNextRest) APIItemMapSupport.ShowMessage("comming_soon");
        else if (IsLastStageDue)
        {
            GiveLastStageGift(btnUnlock.Node, EVENT_NAME.UNLOCK_REST, null);
            NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.MSG_UNLOCK_REST, idNextRest);
            ResetLevel();
        }
    }

    public void CheckShowBtnUnlock()
    {
        if (!APIItemMapSupport.RestCanPlayNow(idNextRest)
            || APIItemMapSupport.GetKeyClaimGiftUnlockRest(idCurrentRest) != 1 && !APIItemMapSupport.PlayerIsPlayRest(idNextRest)) ShowBtnUnlock();
        else HideBtnUnlock();
    }

    /// <summary>Keys are counted on the last stretch of the road. That of the last win is still on its way.</summary>
    public void ShowBtnUnlock()
    {
        groupBtnUnlock.Active = true;
        if (NumLevelShow < APIItemMapSupport.GetMaxLevelRestaurant(idCurrentRest) && !APIItemMapSupport.IsInPreviousLastState(idCurrentRest)) return;
        var keys = Progress.GetRestaurantKeys(idCurrentRest) - (APIItemMapSupport.lastLvPlay == null ? 0 : 1);
        txtCurrentKey.Text = $"{keys}/{APIItemMapSupport.GetKeyRequireToUnlockRest(idCurrentRest)}";
    }

    public void HideBtnUnlock() => groupBtnUnlock.Active = false;

    /// <summary>After another save was chosen: to the last restaurant that can be played, and to the list when the save is further.</summary>
    public static void CheckSyncData()
    {
        var listener = SupportListener.Instance;
        if (!listener.CheckHasCacheChooseData()) return;
        var (chosen, isAhead) = (listener.idRestSync, listener.IsSyncUp());
        listener.ResetCacheChooseData();
        WorldMapController.Instance?.SrollToPageWorldMap(APIItemMapSupport.GetLastRestCanPlayNow(), false);
        if (isAhead) PopupManager.Instance.OpenPopupWindows(Navigation, popup => (popup as UINavigation)?.ScrollToRest(chosen));
    }
}
