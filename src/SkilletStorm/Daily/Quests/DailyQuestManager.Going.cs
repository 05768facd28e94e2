/*
 * Takes the player from a quest to the place where it is done: an upgrade screen, a popup, the
 * store, a video or a level. OnTaskAction chooses by the action of the row and reads the
 * restaurant and item from the saved model. Many of the windows get BackOnMap, so that the map
 * goes on with its lists when they close. Videos go through ShowVideo, which the rows of the list
 * also use for swaps. CheckAutoPopupAlert leads the other way and tells on the map of a quest that
 * was reached.
 */
using Gameplay;

namespace SkilletStorm;

// From a quest to the place where it is done.
public static partial class DailyQuestManager
{
    const string Popups = "Prefabs/UI/Map/";

    /// <param name="button">What the player pressed.</param>
    public static void OnTaskAction(DailyQuestData row, Node button)
    {
        // The row holds what the table says, the model what was chosen when the quest was handed
        // out: res_id is the restaurant, and task_param the item or level in it.
        var model = GetModel(row);
        switch (row.action)
        {
            case DailyQuestAction.UPGRADE:
                // A restaurant without upgrade data becomes an empty array, so the search below
                // ends in the warning and not in a null error.
                var items = GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(model.res_id) ?? [];
                if (Array.Find(items, item => item.id == model.task_param) is { } upgrade) UIUtils.OpenUpgrade(model.res_id, BackOnMap, upgrade.tab);
                else StageLog.Warning("DailyQuestAction.UPGRADE is NULL");
                break;
            // Must stand before the next case, which takes the same action without a condition. A
            // restaurant that cannot be played now is fetched first, and its upgrades are not
            // opened.
            case DailyQuestAction.UPGRADE_ANY_ITEM_IN_REST when !APIItemMapSupport.RestCanPlayNow(model.res_id):
                DailyQuestUtils.Fetch(model.res_id, (navigation, place) => navigation.Download3(place));
                break;
            case DailyQuestAction.UPGRADE_FULL or DailyQuestAction.UPGRADE_ANY_ITEM_IN_REST:
                UIUtils.OpenUpgrade(model.res_id, BackOnMap);
                break;
            case DailyQuestAction.UPGRADE_ANY_ITEM_ANY_REST:
                // The list decides where to go: the current restaurant if it is in it, otherwise
                // the last one. With restaurants 1, 2 and 4 listed and the player in 3, restaurant
                // 4 opens. An empty list opens nothing.
                UpgradeUtils.CanMakeUpgradeItemCount(out var restaurants);
                if (restaurants.Count > 0)
                    UIUtils.OpenUpgrade(restaurants.Contains(GameplayManager.CurrentRestaurant) ? GameplayManager.CurrentRestaurant : restaurants[^1], BackOnMap);
                break;
            case DailyQuestAction.COMPLETE_HAPPINESS or DailyQuestAction.COMPLETE_ALL_HAPPINESS_TASK:
                WorldMapUIController.Instance?.OnClickButtonHappiness();
                break;
            case DailyQuestAction.SPEND_GEMS or DailyQuestAction.PURCHASE_BOOSTER:
                UIUtils.OpenStoreTab(tab: STORE_TYPE.BOOSTER, onCloseCb: BackOnMap);
                break;
            case DailyQuestAction.COLLECT_LOLLIPOP:
                // The cart may be missing or already destroyed, and a reference to a destroyed one
                // is not null, so both are checked.
                if (LollipopManager.Instance is { } cart && cart.IsAlive()) cart.OnClickButtonLollipop();
                break;
            case DailyQuestAction.INVITE_FRIEND:
                PopupManager.Instance.OpenPopupWindows(Popups + "invite/UIInviteFriend", onHideCallBack: BackOnMap);
                break;
            case DailyQuestAction.CONNECT_FB:
                PopupManager.Instance.OpenPopupWindows(Popups + "UIRecomentLogin", onHideCallBack: BackOnMap);
                break;
            case DailyQuestAction.WATCH_ADS:
                WatchVideo(button);
                break;
            case DailyQuestAction.JOIN_TEAM:
                UIUtils.OpenSocial(SOCIAL_TAB.JOIN_TEAM);
                break;
            case DailyQuestAction.REQUEST_HEART or DailyQuestAction.REQUEST_COIN or DailyQuestAction.SEND_HEART or DailyQuestAction.SEND_COIN:
                WorldMapUIController.Instance?.btnSocialController.OnClickBtnSocial(openFromDailyQuest: true);
                break;
            case DailyQuestAction.PLAY_VXK_LEVEL:
                // No time left means that no event is running. The player then gets a message, and
                // closing it leads back to the map like closing the event would.
                if (APIEventManager.GetTimeRemainingEvent(out _) > 0) UIEvent.Open(BackOnMap);
                else UIUtils.ShowMsgBox(new() { title = "no_vxk_event_title", message = "no_vxk_event_content", yesText = "no_vxk_event_button" }, onHide: BackOnMap);
                break;
            case DailyQuestAction.UPDATE_PLAYER_NAME:
                APILevelSupport.ShowPopupProfile(BackOnMap);
                break;
            case DailyQuestAction.COLLECT_KEYS:
                DailyQuestUtils.OpenHighestLevelHighestRest();
                break;
            case DailyQuestAction.EARN_STARS or DailyQuestAction.REACH_STARS:
                DailyQuestUtils.OpenLatestLevel(DailyQuestUtils.NewestRestaurant);
                break;
            default:
                // Actions without a case of their own end here, such as SERVE_CUSTOMERS or
                // EARN_COINS_IN_REST. A res_id of 0 means that the quest names no restaurant, and
                // any next level will do.
                if (model.res_id > 0) DailyQuestUtils.OpenLatestLevel(model.res_id); // a level that a quest names is the next one there
                else OpenNextLevel();
                break;
        }
    }

    static void BackOnMap() => MapController.Instance?.CanAutoPopLists();

    /// <summary>
    /// Stays in the current restaurant unless DisableReplayRest holds for it. Then the one from
    /// GetMapToScroll is opened.
    /// </summary>
    static void OpenNextLevel() => DailyQuestUtils.OpenLatestLevel(
        APILevelSupport.DisableReplayRest(GameplayManager.CurrentRestaurant) ? APIItemMapSupport.GetMapToScroll() : GameplayManager.CurrentRestaurant);

    static void WatchVideo(Node button)
    {
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else ShowVideo(AdplaceType.DailyQuestTask, button, () =>
        {
            // Runs only after the service has reported the video as watched, so one that was
            // broken off adds nothing to the quest.
            TrackWatchAd();
            GameAnalyticManager.CountAds();
            GameAnalyticManager.TrackEvent("WATCHADS_DAILY_QUEST");
            GameAnalyticManager.TrackWatchAdsEvent("DAILY_QUEST");
        });
    }

    /// <summary>Plays a video, or says over the button that there is none.</summary>
    public static void ShowVideo(string place, Node button, Action onWatched) => Cores.ServiceContainer.Instance.AdsService.ShowRewardedVideo2(place,
        isWatched =>
        {
            if (isWatched) onWatched();
        }, canShow =>
        {
            // The answer may come after the button is gone, and the tip needs a living node to
            // point at.
            if (!canShow && button.IsAlive()) TipText.Create(button, TipDirection.Up, "no_ads_available_msg");
        });

    /// <summary>After something on the map that may have finished a quest.</summary>
    public static void CheckAutoPopupAlert() => MapController.Instance?.WhenFree(() =>
    {
        // Asked only once the map is free, because the reward may have been claimed while the call
        // was waiting.
        if (DailyQuestUtils.HasUnClaimItem()) PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIAlertDailyQuest");
    });
}
