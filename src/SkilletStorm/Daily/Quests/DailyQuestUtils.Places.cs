/*
 * Decides whether the player can do a daily quest now, and picks the restaurant with the item or
 * level for it. IsTaskAvailable switches on the action and, for actions bound to a place, accepts
 * the quest only if ChoosePlace returns a restaurant above 0. ChoosePlace narrows the unlocked
 * restaurants, with LevelsFor supplying candidate levels. The choice is not stored here and may be
 * random, so a second call can name another place.
 */
namespace SkilletStorm;

// What the player can do now, and where. Nobody gets a quest that he has no way to.
public static partial class DailyQuestUtils
{
    /// <summary>
    /// An action without its own arm is available at once when it needs neither a restaurant nor a
    /// level; otherwise ChoosePlace must find one.
    /// </summary>
    public static bool IsTaskAvailable(DailyQuestData row) => row.action switch
    {
        DailyQuestAction.USE_BOOSTER or DailyQuestAction.PURCHASE_BOOSTER =>
            row.action_params == -1 ? GameUtils.HasBoosterUnlocked() : GameUtils.IsBoostUnlocked((BOOST_TYPE)row.action_params),
        DailyQuestAction.COMPLETE_HAPPINESS or DailyQuestAction.COMPLETE_ALL_HAPPINESS_TASK =>
            HappinessManager.Instance.IsUnlockHappiness() && HappinessManager.Instance.HasAvailableTasks(),
        DailyQuestAction.UPGRADE or DailyQuestAction.UPGRADE_FULL or DailyQuestAction.UPGRADE_ANY_ITEM_IN_REST =>
            UpgradeManager.IsUnlockUpgrade() && ChoosePlace(row).Restaurant > 0,
        DailyQuestAction.UPGRADE_ANY_ITEM_ANY_REST => UpgradeManager.IsUnlockUpgrade() && UpgradeUtils.CanMakeUpgradeItemCount(out _) >= row.score,
        DailyQuestAction.COLLECT_KEYS => CountKeysLeft(NewestRestaurant) >= row.score,
        DailyQuestAction.COLLECT_LOLLIPOP => GameUtils.IsBoostUnlocked(BOOST_TYPE.LOLLIPOP) && !APILollipopSupport.IsCurrentFullCapacity(),
        DailyQuestAction.WATCH_ADS => Services.HasAds,
        DailyQuestAction.JOIN_TEAM => HasTeams && !SocialManager.Instance.IsJoinTeam(),
        DailyQuestAction.REQUEST_HEART or DailyQuestAction.REQUEST_COIN or DailyQuestAction.SEND_HEART or DailyQuestAction.SEND_COIN =>
            HasTeams && SocialManager.Instance.IsJoinTeam(),
        DailyQuestAction.PLAY_VXK_LEVEL => EventControler.IsShowEventBtn() && APIEventManager.GetTimeRemainingEvent(out _) > 0,
        DailyQuestAction.UPDATE_PLAYER_NAME => ProfileManager.NeedShowChangeProfile2(),
        DailyQuestAction.INVITE_FRIEND => InviteManager.IsEnable() && InviteManager.GetMyShortLink() != "",
        DailyQuestAction.CONNECT_FB => !DataLoginUtils.IsDisableLogIn() && !DataLoginUtils.IsSignedIn,
        _ => !IsInRestaurant(row) && !IsAtLevel(row) || ChoosePlace(row).Restaurant > 0,
    };

    /// <summary>It is known whether the player has a team.</summary>
    static bool HasTeams => SocialManager.IsUnlockSocial() && SocialManager.Instance.fetchDataSucess;

    public static int NewestRestaurant => DataManager.GetInstance().GetNewestResId();

    /// <summary>
    /// This compares enum values, so it depends on the declared order: an action inserted between
    /// the two bounds counts as done in a restaurant.
    /// </summary>
    public static bool IsInRestaurant(DailyQuestData row) => row.action is >= DailyQuestAction.ADD_TOPPING_IN_REST and <= DailyQuestAction.EARN_COINS_IN_REST;

    /// <summary>The quest names one level.</summary>
    static bool IsAtLevel(DailyQuestData row) =>
        row.action is DailyQuestAction.REACH_STARS or DailyQuestAction.REACH_STARS_IN_REST or DailyQuestAction.GET_KEY;

    /// <summary>The restaurant of a quest, and its item or level there; -1 when there is none, 0 when it needs none.</summary>
    public static (int Restaurant, int Param) ChoosePlace(DailyQuestData row)
    {
        // FindAll builds a new list, so the Remove further down does not touch ListIdMap.
        var open = APIItemMapSupport.ListIdMap.FindAll(GameUtils.IsRestaurantUnLocked);
        switch (row.action)
        {
            // The first unlocked restaurant with an item id above 0 wins; if none has one, the
            // result is (-1, -1).
            case DailyQuestAction.UPGRADE:
                return open.Select(restaurant => (restaurant, UpgradeUtils.FindItemCanUpgradeByLevel(restaurant, row.action_params)))
                    .FirstOrDefault(place => place.Item2 > 0, (-1, -1));
            case DailyQuestAction.UPGRADE_FULL:
                // Find on ints returns 0 when nothing matches, which would read as "needs none",
                // so the pattern turns it into -1.
                return (open.Find(UpgradeUtils.FindResIdNotFullUpgradeAllItemUnlocked) is > 0 and var unfinished ? unfinished : -1, 0);
            case DailyQuestAction.UPGRADE_ANY_ITEM_IN_REST:
                return (UpgradeUtils.CanMakeUpgrade(NewestRestaurant, checkCurrency: false) ? NewestRestaurant : -1, 0);
            case DailyQuestAction.REACH_STARS or DailyQuestAction.GET_KEY:
                // LevelsFor is lazy, so the search stops at the first restaurant that has a
                // fitting level.
                return LevelsFor(row, open).FirstOrDefault((-1, -1));
        }
        // The default is (0, 0): no place is needed.
        if (!IsInRestaurant(row) && row.action != DailyQuestAction.REACH_STARS_IN_REST) return default;
        // The exclusion holds only for the random draw; the cases above have already returned. An
        // id that is not in the list changes nothing.
        open.Remove(row.exclude_rest_id);
        var places = IsInRestaurant(row) ? open.ConvertAll(restaurant => (restaurant, 0)) : [.. LevelsFor(row, open)];
        // An empty list is answered before the draw, since it has no index to pick.
        return places.Count > 0 ? places[Chance.Int(0, places.Count)] : (-1, -1);
    }

    /// <summary>In each restaurant the first level that the player can reach and whose next star is the one that the quest asks for.</summary>
    static IEnumerable<(int Restaurant, int Level)> LevelsFor(DailyQuestData row, List<int> restaurants)
    {
        foreach (var restaurant in restaurants.Where(APIItemMapSupport.RestCanPlayNow))
        {
            var last = APIItemMapSupport.GetLevelCanPlay(restaurant);
            // Levels count from 1, even if level_start is 0. When the start lies beyond the last
            // playable level, the restaurant yields nothing.
            for (var level = Math.Max(row.level_start, 1); level <= last; level++)
            {
                // With action_params 2, only a level whose stage is 1 passes, as 1 + 1 = 2.
                if (DataManager.GetInstance().GetLevelStage(restaurant, level) + 1 != row.action_params) continue;
                var hasKey = APIItemMapSupport.CheckLevelHasKey(restaurant, level, row.action_params);
                // A key quest needs a level with a key. Other quests skip such a level only when
                // exclude_key is 1.
                if (row.action == DailyQuestAction.GET_KEY ? !hasKey : hasKey && row.exclude_key == 1) continue;
                yield return (restaurant, level);
                // At most one level per restaurant, so a restaurant with many fitting levels does
                // not weigh more in the draw.
                break;
            }
        }
    }

    static int CountKeysLeft(int restaurant)
    {
        var left = 0;
        // Counting starts after the levels already reached: with 37 of 40, it checks 38, 39 and
        // 40. At most 3 keys can be left, so a quest for 4 is not available.
        for (var level = DataManager.GetInstance().GetRestaurantLevels(restaurant) + 1; level <= APIItemMapSupport.GetMaxLevelRestaurant(restaurant); level++)
            if (APIItemMapSupport.CheckLevelHasKey(restaurant, level, 1)) left++;
        return left;
    }
}
