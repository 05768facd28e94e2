namespace SkilletStorm;

// From one restaurant to the next.
public sealed partial class UISelectLevel
{
    public void OnClickBtnNavigation()
    {
        if (IsNavigationOpen) return;
        AudioManager.Instance.PlaySoundBtn();
        DataManager.GetDataModel().common.SetInt("click_navi", 1);
        redDotNavi?.Active = false;
        OpenNavigation();
    }

    public void OpenNavigation() => PopupManager.Instance.OpenPopupWindows(Navigation,
        popup => (popup as UINavigation)?.ScrollToIndex(APIItemMapSupport.GetIndexResById(idCurrentRest), false));

    /// <summary>After the last level the next restaurant opens by itself, for the player to see.</summary>
    /// <param name="onDontShowGift">When there is nothing to open.</param>
    /// <param name="onShowComingSoon">When there is no next restaurant yet, with this one.</param>
    public void CheckShowAnimGiftBox(bool isAuto, Action? onDontShowGift, Action<int>? onShowComingSoon)
    {
        var isFinished = APIItemMapSupport.CheckCanToUnlockNextRest(idCurrentRest);
        if (isFinished && isAuto && CheckClaimLastStage()) return;
        if (isFinished && !HasNextRest && onShowComingSoon != null) onShowComingSoon(idCurrentRest);
        else onDontShowGift?.Invoke();
    }

    bool HasNextRest => idNextRest != -1 && !APIItemMapSupport.IsStillToCome(idNextRest);

    /// <summary>Opens the next restaurant, once. One that only a later version brings has to wait for it.</summary>
    /// <returns>Whether it took over; the map goes on when the player comes back to it.</returns>
    public bool CheckClaimLastStage()
    {
        if (IsNavigationOpen || !HasNextRest || !APIItemMapSupport.CheckEnoughKeyToUnlockRest(idCurrentRest)
            || APIItemMapSupport.GetKeyClaimGiftUnlockRest(idCurrentRest) != 0 || APIItemMapSupport.PlayerIsPlayRest(idNextRest)
            && CheatRestaurantManager.idResReSet != idCurrentRest) return false;
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(idCurrentRest);
        GameUtils.GetDataRest(idNextRest).NeedShowRewardOpen = 1;
        APIItemMapSupport.UpdateKeyUnlockForRest(idNextRest);
        AnHourEvent.EventManager.RaiseOnNewRestUnLocked();
        EventRace1vs1.EventRace1vs1Listener.RaiseOnUpdateBtn();
        EventManager.RaiseOnNewRestUnLocked();
        TsmEvent.EventManager.RaiseOnUpdateButton();
        rewardLastStage = true;
        ResetLevel();
        var opening = idNextRest;
        MiniGameController.Open(() => ShowUnlocking(opening));
        return true;
    }

    static void ShowUnlocking(int restaurant)
    {
        var place = APIItemMapSupport.GetIndexResById(restaurant);
        UINavigation.mapIdPlayAnimUnLock = restaurant;
        PopupManager.Instance.OpenPopupWindows(Navigation, popup =>
        {
            if (popup is not UINavigation navigation) return;
            navigation.onHideCallBack = () =>
            {
                APILevelSupport.GetListLevelRecoment();
                if (MapController.Instance.IsAlive()) MapController.Instance.CanAutoPopLists();
            };
            navigation.ScrollToIndex(place, true);
            navigation.PlayAnimKeyUnLockRest(() => navigation.Download3(place));
        });
    }
}
