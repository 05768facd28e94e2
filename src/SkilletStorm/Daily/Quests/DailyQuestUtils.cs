/*
 * Builds quest names, keeps the marks for what the player has been told, and leads him to a level
 * on the map. The marks are saved data: notify on each quest's model, and one flag for new quests.
 * OpenHighestLevelHighestRest hands over to OpenLatestLevel, which turns to Fetch when the
 * restaurant cannot be played yet.
 */
namespace SkilletStorm;

/// <summary>What the player is told about his quests, and where they are done.</summary>
public static partial class DailyQuestUtils
{
    const string HasNewQuests = "task_expried";
    const int FlashFryQuest = 31;

    static DataDailyQuest Data => DataManager.GetDataModel().dataDailyQuest;

    /// <summary>
    /// The place is read from the saved model, not chosen again by ChoosePlace, whose random draw
    /// could name another restaurant.
    /// </summary>
    public static string GetDailyQuestName(DailyQuestData row)
    {
        var model = DailyQuestManager.GetModel(row);
        var values = new Dictionary<string, string> { ["NUM"] = row.score.ToShown() };
        // A res_id of 0 or -1 stands for no restaurant, so RES_NAME is then left out.
        if (model.res_id > 0) values["RES_NAME"] = APIItemMapSupport.GetNameRestI18(model.res_id);
        if (IsAtLevel(row)) values["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(model.res_id, model.task_param));
        if (row.action == DailyQuestAction.UPGRADE)
            values["ITEM_NAME"] = I18nExtension.GetTextI18n(UpgradeUtils.GetUpgradeNameKey(model.res_id, model.task_param));
        return I18nExtension.GetTextI18n("DailyQuest/dailyquest_" + DataUtils.Key(row.id) + (row.id == FlashFryQuest ? "_InstantCook" : ""), values);
    }

    /// <summary>Those that were reached without the player being told.</summary>
    public static List<DailyQuestData> listUnClaimItems =>
        DailyQuestManager.GetCurrentDailyQuests().FindAll(row => DailyQuestManager.CanClaim(row) && DailyQuestManager.GetModel(row).notify == 0);

    public static bool HasUnClaimItem() => listUnClaimItems.Count > 0;

    /// <summary>
    /// Once notify is saved as 1, listUnClaimItems leaves the quest out, though its reward can
    /// still be claimed.
    /// </summary>
    public static void SetViewedTask(int id)
    {
        var model = Data.GetModelData(id);
        model.notify = 1;
        Data.SaveModelState(model);
    }

    /// <summary>
    /// The property builds its list once before the loop, so saving each model does not disturb the
    /// iteration.
    /// </summary>
    public static void ForceClearAlertAllItem() => listUnClaimItems.ForEach(row => SetViewedTask(row.id));

    // The map's button says "New" until the player has looked.

    public static void OnExpriedTask() => Data.SetInt(HasNewQuests, 1);

    public static bool CanShowBubbleNewQuest() => Data.GetInt(HasNewQuests) == 1;

    public static void ResetBubbleNewQuest()
    {
        // The flag is written only if it was set, so repeated calls save nothing.
        if (CanShowBubbleNewQuest()) Data.SetInt(HasNewQuests, 0);
    }

    // The ways to a level.

    /// <summary>A restaurant that is not here yet is fetched first.</summary>
    public static void OpenLatestLevel(int rest_id)
    {
        // A restaurant that cannot be played yet has no level to open, so this path ends with the
        // download.
        if (!APIItemMapSupport.RestCanPlayNow(rest_id))
        {
            Fetch(rest_id, (navigation, place) => navigation.Download(place, true));
            return;
        }
        // The map scrolls only when another restaurant is current, and the level window advances
        // only if it is alive.
        if (rest_id != Gameplay.GameplayManager.CurrentRestaurant) WorldMapController.Instance?.SrollToPageWorldMap(rest_id, true);
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    }

    public static void OpenHighestLevelHighestRest()
    {
        // Both conditions must hold for the "no level" notice; a finished restaurant that allows
        // replay is still opened.
        if (APILevelSupport.DisableReplayRest(NewestRestaurant) && IsPlayedThrough(NewestRestaurant)) APILevelSupport.ShowNoLevel(null);
        else OpenLatestLevel(NewestRestaurant);
    }

    static bool IsPlayedThrough(int restaurant) =>
        DataManager.GetInstance().GetRestaurantLevels(restaurant) >= APIItemMapSupport.GetMaxLevelRestaurant(restaurant);

    /// <summary>Shows a restaurant among the islands, and starts its download.</summary>
    public static void Fetch(int restaurant, Action<UINavigation, int> download)
    {
        // The navigation works with the position among the islands, not with the restaurant's id.
        var place = APIItemMapSupport.GetIndexResById(restaurant);
        // Shared by both callbacks: the first stores the popup, the second needs it to start the
        // download. If the popup is not a UINavigation, it stays null and nothing is fetched.
        UINavigation? navigation = null;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINavigation", popup => (navigation = popup as UINavigation)?.ScrollToIndex(place, false),
            onShowCallBack: () =>
            {
                if (navigation != null) download(navigation, place);
            });
    }
}
