namespace SkilletStorm;

// From one restaurant to the next.
public sealed partial class UISelectLevel
{
    public void OnClickBtnNavigation()
    {
        if (IsNavigationOpen) return;
        AudioManager.Instance.PlaySoundBtn();
        OpenNavigation();
    }

    /// <summary>Whoever has seen the list, however it opened, needs no dot on the way there.</summary>
    public void OnNavigationSeen()
    {
        DataManager.GetDataModel().common.SetInt("click_navi", 1);
        redDotNavi.Active = false;
    }

    public void OpenNavigation() => PopupManager.Instance.OpenPopupWindows(Navigation,
        popup => (popup as UINavigation)?.ScrollToIndex(APIItemMapSupport.GetIndexResById(idCurrentRest), false));

    /// <summary>After the last level the next restaurant opens by itself, for the player to see.</summary>
    /// <param name="onDontShowGift">When there is nothing to open.</param>
    /// <param name="onShowComingSoon">When there is no next restaurant yet, with this one.</param>
    public void CheckShowAnimGiftBox(bool isAuto, Action? onDontShowGift, Action<int>? onShowComingSoon)
    {
        HideBtnUnlock();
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
        if (IsNavigationOpen || !HasNextRest || !IsLastStageDue) return false;
        GameUtils.GetDataRest(idNextRest).NeedShowRewardOpen = 1;
        APIItemMapSupport.UpdateKeyUnlockForRest(idNextRest);
        EventChampion.EventChampionListener.RaiseOnUpdateBtn();
        EventRace1vs1.EventRace1vs1Listener.RaiseOnUpdateBtn();
        AnHourEvent.EventManager.RaiseOnNewRestUnLocked();
        EventManager.RaiseOnNewRestUnLocked();
        TsmEvent.EventManager.RaiseOnUpdateButton();
        rewardLastStage = true;
        ResetLevel();
        var opening = idNextRest;
        MiniGameController.Open(() => ShowUnlocking(opening));
        return true;
    }

    /// <summary>The lock of a restaurant springs open in the list, unless a lesson leads there. Neither covers a question.</summary>
    public static void ShowUnlocking(int restaurant)
    {
        UINavigation.mapIdPlayAnimUnLock = restaurant;
        var lesson = TutorialMapManager.SelectForMap() ? TutorialMapManager.Instance._currentTut : null;
        var isTaught = lesson is { key_tut: "finish_minigame" or "unlock_rest3" };
        if (isTaught) UIUtils.ClearAllGiftBox();
        if (lesson is { key_tut: "finish_minigame" }) MapController.Instance.WhenAlone(Teach);
        else MapController.Instance.WhenFree(() =>
        {
            PopupManager.Instance.OpenPopupWindows(Navigation, popup =>
            {
                if (popup is UINavigation navigation) ShowLockOpening(navigation, restaurant, isTaught);
            });
            if (isTaught) Teach();
        });

        void Teach() => TutorialMapManager.Instance.SetDataAndActiveTut(lesson);
    }

    static void ShowLockOpening(UINavigation navigation, int restaurant, bool isTaught)
    {
        var place = APIItemMapSupport.GetIndexResById(restaurant);
        navigation.ScrollToIndex(place, true);
        if (isTaught) navigation.AddFocusToItem(place);
        else navigation.onHideCallBack = () =>
        {
            APILevelSupport.GetListLevelRecoment();
            if (MapController.Instance.IsAlive()) MapController.Instance.CanAutoPopLists();
        };
        navigation.PlayAnimKeyUnLockRest(() => navigation.Download3(place));
    }
}
