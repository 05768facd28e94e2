using Gameplay;

namespace SkilletStorm;

// "lesson/14" is the map of a new player who has just won level 14, with what the chef says then. "lesson/33" is level 3 of the second restaurant.
public static partial class ScreenPreview
{
    const string Lesson = "lesson/";

    /// <summary>The lessons about what the map opens, each with the level after which it has been seen.</summary>
    static readonly Dictionary<string, int> mapLessons = new()
    {
        ["recommend_key"] = 2, ["tut_lollipop"] = 4, ["daily_bonus"] = 5, ["daily_bonus_iap"] = 5, ["buy_double_coin"] = 9,
        ["tut_lose_heart"] = 10, ["unlock_achi"] = 11, ["buy_teflon"] = 13, ["happiness"] = 14, ["buy_combo"] = 16, ["achievement"] = 18, ["social"] = 19, ["social2"] = 19,
        ["tournaments"] = 17, ["piggy_full"] = 21, ["buy_happy_hand"] = 22, ["friends"] = 26, ["upgr_reminder_machine"] = 28, ["tut_rate"] = 29,
        ["unlock_minigame"] = 30, ["tapball_minigame"] = 30, ["finish_minigame"] = 30, ["start_deli"] = 31,
        ["wheel"] = 33, ["upgr_reminder_lvlg"] = 35, ["long_nights"] = 51, ["shell_rush"] = 55,
    };

    /// <summary>No lesson about a feature of the map comes in front of what is to be seen.</summary>
    public static void HoldLessonsBack() => TutorialMapManager.ListTutorial.RemoveAll(row => mapLessons.ContainsKey(row.key_tut ?? ""));

    static void ShowLesson(string name)
    {
        var won = int.Parse(name[Lesson.Length..], System.Globalization.CultureInfo.InvariantCulture);
        var data = DataManager.GetDataModel();
        var inFirst = APIItemMapSupport.GetMaxLevelRestaurant(1);
        var (restaurant, level) = won > inFirst ? (2, won - inFirst) : (1, won);
        WinFirst(Math.Min(won, inFirst));
        if (restaurant == 2) WinFirst(level, restaurant: 2);
        TakeGifts(won == mapLessons["daily_bonus"] ? "daily" : "Alert");
        HoldOffersBack();
        StarterPackManager.GetCurrentPackData(restaurant, out _); // it opens by itself only the first time
        TutorialMapManager.Instance.ForceSaveTutorial(won - 1, 1);
        if (restaurant == 2) TutorialMapManager.Instance.ForceSaveTutorial(level - 1, 2);
        foreach (var row in TutorialMapManager.ListTutorial.Where(row => row.level_show < 0))
            data.tutorial.SetInt(row.key_tut!, mapLessons.GetValueOrDefault(row.key_tut!, won) < won ? 1 : 0);
        if (App.HasServer) data.tutorial.SetInt("social2", 0); // it is only for who is alone
        if (won >= Tables.tableGlobal.unlockEventRoyalPass.NumLevel) data.dataRoyalPass.FIRST_TIME = 1;
        (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass) = (restaurant, level, 1);
        TutorialMapManager.Instance.CheckInitTutorialBuyBoost();
        // To this player they would be new as well, and come first.
        var gates = Tables.tableGlobal;
        gates.unlockBook = gates.unlockWorldTour = gates.unlockEventRace1vs1 = new(restaurant + 1, 1, 1);
        if (App.HasServer) WithTeams(false, Open);
        else Open();

        void Open() => ShowMap($"{Map}{restaurant}/daily");
    }
}
