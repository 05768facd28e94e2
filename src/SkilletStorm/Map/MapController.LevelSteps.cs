using Gameplay;

namespace SkilletStorm;

// The last steps lead to the next level.
public sealed partial class MapController
{
    /// <summary>A level opened by itself in this visit, for the lesson about a new booster.</summary>
    bool autoPopupLevelGoalForTut;

    /// <summary>After a lost level: there is another try.</summary>
    static Action CanAutoAnimFinger(Action? next) => () =>
    {
        if (UIGameLose.lvGameLose != 0 && UIGameLose.lvGameLose != APILevelSupport.GetLevelRecoment(GameplayManager.CurrentRestaurant).NumLevel)
        {
            if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.ShowAnimHandBtnNextLv();
            UIGameLose.lvGameLose = 0;
        }
        next?.Invoke();
    };

    /// <summary>The level that brings a booster explains it, so it is opened for the player.</summary>
    Action CheckAutoPopupLevelGoalForTutorialBoost(Action? next) => () =>
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        var level = DataManager.GetInstance().GetRestaurantLevels(restaurant) + 1;
        if (!autoPopupLevelGoalForTut && UISelectLevel.Instance.IsAlive()
            && GameConfigManager.Instance.tableBooster.datas?.Any(row => BringsNew(row, restaurant, level)) == true)
        {
            autoPopupLevelGoalForTut = true;
            UISelectLevel.Instance.OnClickBtnNextLevel(null);
        }
        else next?.Invoke();
    };

    static bool BringsNew(BoosterItemCfg booster, int restaurant, int level) =>
        (BOOST_TYPE)booster.type is BOOST_TYPE.FLASH_FRY or BOOST_TYPE.TEFLON or BOOST_TYPE.MONEY_MAKER or BOOST_TYPE.COMBO or BOOST_TYPE.HAPPY_HAND
        && booster.unlockRes == restaurant && booster.unlockLvl == level
        && booster.tutorialKeys is { Length: > 0 } lessons && !lessons.Any(lesson => DataManager.GetDataModel().tutorial.GetInt(lesson) == 1);

    /// <summary>Keys are missing at the end of the first restaurant: the lesson shows which level has one. It ends the pass.</summary>
    static Action CheckHasTutRecommendLevel(Action? next) => Step(next, () =>
    {
        if (!IsKeyMissing() || RecommendLevel(APILevelSupport.GetLevelRecoment(1)) is not { } button
            || !TutorialMapManager.Instance.CheckHasTutRecommendKeyLevel())
            return false;
        button.Node.GetOrAdd<GetWorldPos>().ConfigureName = "recommend_key_lvl";
        TutorialMapManager.Instance.ActiveTutorial();
        return true;
    });

    static bool IsKeyMissing() => GameplayManager.CurrentRestaurant == 1 && DataManager.GetDataModel().tutorial.GetInt("recommend_key") != 1
        && DataManager.GetInstance().GetLevelStage(1, 20) > 0 && APIItemMapSupport.ListItemMap is [var first, ..]
        && DataManager.GetInstance().GetRestaurantKeys(1) < first.require_key;

    static LevelItem? RecommendLevel(LevelConfigure? level)
    {
        APIItemMapSupport.cacheLevelRecommendTut = level;
        return level != null && UISelectLevel.Instance.IsAlive() ? UISelectLevel.Instance.GetItemWithLevel(level.NumLevel) : null;
    }
}
