/*
 * Shows the world tour at chosen star counts, and the won and lost end of a tour level, on a
 * made-up tour. Entries over the map go through ShowTour, which calls PrepareTour, writes the
 * player's progress and runs the opener last. The two level ends use StartTourLevel instead, which
 * lays the same tour under the level that is current. The tour lives in static fields of
 * WorldTourManager, so it has to be set before a window or level asks for it.
 */
using Gameplay;

namespace SkilletStorm;

// The world tour with some stars, and the end of one of its levels.
public static partial class ScreenPreview
{
    static void AddTour()
    {
        mapPopups["world_tour/UIWorldTour"] = (23, () => ShowTour(0, () => PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template)));
        mapPopups["world_tour/UIWorldTour+won"] = (23, () => ShowTour(3, () =>
        {
            // Raised before the window opens, with the three stars already written by ShowTour.
            WorldTourManager.playAnimCollectStar = true;
            PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        }));
        mapPopups["world_tour/UIWorldTour+late"] = (23, () => ShowTour(7, () =>
        {
            // Overrides the 23 levels that ShowOverMap gave restaurant 1. Seven stars meet the 5
            // that restaurant 2 requires but not the 12 of restaurant 3, so only these two are
            // filled.
            foreach (var restaurant in (ReadOnlySpan<int>)[1, 2])
            {
                APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
                DataManager.GetInstance().SetRestaurantKeys(restaurant, 9);
                DataManager.GetInstance().SetRestaurantLevels(restaurant, 30);
            }
            // Counted from zero, index 4 of the reward list is the entry for 7 stars, just the
            // number held here.
            WorldTourManager.SetClaimIndex(4);
            PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        }));
        mapPopups["world_tour/UIWorldTour+help"] = (23, () => ShowTour(2, () =>
        {
            PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
            // Relies on Instance being set by the time OpenPopupWindows returns.
            UIWorldTour.Instance!.OnClickBtnInfor(null);
        }));
        mapPopups["world_tour/UIWorldTour+new"] = (23, () => ShowTour(0, () =>
        {
            // Takes back the 1 that ShowTour has just written; it works only because the opener
            // runs after that and before the window exists.
            DataManager.GetDataModel().tutorial.SetInt("world_tour", 0);
            PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        }));
        mapPopups["world_tour/UIWorldTour+lesson"] = (23, () => ShowTour(0, () =>
        {
            PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
            // The window may be closed within the half second, and then nothing happens.
            UIUtils.DelayCall(0.5f, () => UIWorldTour.Instance?.CheckTutBubble());
        }));
        mapPopups["world_tour/UIWorldTour+bubble"] = (23, () => ShowTour(2, () =>
        {
            PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
            UIUtils.DelayCall(0.5f, () => UIWorldTour.Instance?.ShowMsgInfor(Vector3.Zero, I18nExtension.GetTextI18n("Event/world_tour_help_1")));
        }));
        Samples["UIRewardClaim"] = (null, popup => (popup as UIRewardClaim)?.InitData(new(-6, 3.5f, 0), null));
        mapPopups["UILevelGoalWorldTour"] = (23, () => ShowTour(4, () =>
        {
            PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
            UIWorldTour.Instance!.OnClickBtnPlay();
        }));
        Openers["UIGameWinWorldTour"] = () => EndLevel(true, StartTourLevel);
        Openers["UIGameLoseWorldTour"] = () => EndLevel(false, () =>
        {
            // Has to come first, as it sets up the tour and its current row before the loss is
            // written.
            StartTourLevel();
            GameplayDataManager.Instance.CurrentGameplayDataRow!.isFinish = 15;
            GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
            DataManager.GetInstance().SetRestaurantLevels(1, 30);
        });
    }

    static void ShowTour(int stars, Action open)
    {
        PrepareTour();
        var (won, progress) = (DataManager.GetDataModel().dataWorldTour, DataManager.GetDataModel().dataWorldTourProgress);
        // Goes round the three levels of restaurant 1, raising the stage after each round. Seven
        // stars give level 1 stage 3 and levels 2 and 3 stage 2; nine would fill all three levels.
        for (var star = 0; star < stars; star++) won.SetLevelStage(1, star % 3 + 1, star / 3 + 1);
        progress.TotalStars = stars;
        // With no star or one the index stays at 0; from two stars on it is 1, the entry for one
        // star.
        progress.SetInt("claim_idx", stars > 1 ? 1 : 0);
        progress.SetInt("intro", 1);
        DataManager.GetDataModel().tutorial.SetInt("world_tour", 1);
        // Runs last, so that an entry can still change what was written above.
        open();
    }

    static void PrepareTour()
    {
        static GameRewardItem Gift(REWARD_TYPE type, int quantity) => new() { type = (int)type, quantity = quantity };
        // Replaces the whole tour on each call, with an end five days after the server's time. The
        // first restaurant names no required stars; the others need 5, 12 and 20.
        WorldTourManager.worldTourData = new()
        {
            event_data = new() { id = 1, time_to = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddDays(5)) },
            rest_data = [new() { rest_id = 1, levels = [12, 19, 20] }, new() { rest_id = 2, levels = [12, 21, 23], require_star = 5 },
                new() { rest_id = 3, levels = [14, 22, 23], require_star = 12 }, new() { rest_id = 4, levels = [14, 19, 20], require_star = 20 }],
        };
        // Kept in rising order of stars. The entries with reward_rest_id belong to a restaurant,
        // and the one for restaurant 2 stands at 5 stars, which must agree with its require_star
        // above.
        WorldTourManager.listWorldTourRewardData =
        [
            new() { reward_rest_id = 1, reward = [] }, new() { star = 1, gift_type = 1, reward = [Gift(REWARD_TYPE.COIN, 300)] },
            new() { star = 3, gift_type = 1, reward = [Gift(REWARD_TYPE.GEM, 5), Gift(REWARD_TYPE.FLASH_FRY, 1)] },
            new() { star = 5, reward_rest_id = 2, reward = [Gift(REWARD_TYPE.COIN, 500)] }, new() { star = 7, gift_type = 2, reward = [Gift(REWARD_TYPE.LOLLIPOP, 2)] },
            new() { star = 9, gift_type = 3, reward = [Gift(REWARD_TYPE.GEM, 15)] }, new() { star = 18, gift_type = 4, reward = [Gift(REWARD_TYPE.GEM, 50)] },
        ];
    }

    static void StartTourLevel()
    {
        PrepareTour();
        (WorldTourManager.currentTier, WorldTourManager.worldTourLvl) = (2, 3);
        // Takes over whatever row is current, so a level has to be loaded before this runs.
        WorldTourManager.currentGamePlayDataRow = GameplayDataManager.Instance.CurrentGameplayDataRow;
        // Called last, when the tour, tier, level and row are all in place.
        WorldTourManager.SetPlayWorldTour();
    }
}
