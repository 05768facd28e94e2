/*
 * Previews the happiness tasks and the daily tasks over the map. ShowOverMap looks into
 * inboxPopups when mapPopups lacks the key, builds the map with the given number of won levels and
 * then runs the entry. Many entries first change the saved state and then press the map's own
 * button, so that the window opens the way it does in play.
 */
namespace SkilletStorm;

// Small things away from the kitchen, and what the server sends.
public static partial class ScreenPreview
{
    /// <summary>
    /// The full template path that OpenPopupWindows needs; the keys below leave out the part that
    /// MapPopups adds.
    /// </summary>
    const string Happiness = MapPopups + "happiness/";

    /// <summary>
    /// The lambdas run only once the map stands, so the managers they use need not exist when this
    /// table is made.
    /// </summary>
    static readonly Dictionary<string, (int Won, Action Open)> inboxPopups = new()
    {
        ["UICanvasMap+moments"] = (14, () => { }),
        ["happiness/UIHappiness"] = (12, () => WorldMapUIController.Instance!.OnClickButtonHappiness()),
        ["happiness/UIHappiness+later"] = (12, () =>
        {
            // Shows mixed states at once: the first task claimed and the fourth waiting 1200
            // seconds. At least four tasks are needed.
            var tasks = HappinessManager.Instance.GetTasks();
            HappinessManager.Instance.Claim(tasks[0], out _);
            HappinessManager.Instance.SetTaskTimer(tasks[3].id, 1200);
            WorldMapUIController.Instance!.OnClickButtonHappiness();
        }),
        ["happiness/UIHappiness+done"] = (12, () =>
        {
            DataManager.GetDataModel().happiness.SetInt("dstr", 2);
            var tasks = HappinessManager.Instance.GetTasks();
            // Leaves the fourth task unclaimed, for the controller to claim below.
            foreach (var task in tasks.Take(3)) HappinessManager.Instance.Claim(task, out _);
            // A negative time gives a timer that has already run out.
            HappinessManager.Instance.SetTaskTimer(tasks[3].id, -5);
            WorldMapUIController.Instance!.OnClickButtonHappiness();
            // The items are found in the scene, so the window needs a second to make them.
            Tween.Delay(1, () =>
            {
                List<HappinessItem> items = [];
                Scenes.All(items);
                Scenes.First<HappinessController>()!.Claim(items[3]);
            });
        }),
        ["happiness/UIHappinessInput"] = (12, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessInput",
            popup => ((HappinessInputController)popup!).Init(HappinessManager.GetHappinessData(2)!, () => { }))),
        ["happiness/UIHappinessTimer"] = (12, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessTimer",
            popup => ((HappinessTimerController)popup!).Init(HappinessManager.GetHappinessData(3)!, () => { }))),
        ["happiness/UIHappinessTimer+letter"] = (12, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessTimer",
            popup => ((HappinessTimerController)popup!).Init(HappinessManager.GetHappinessData(6)!, () => { }))),
        ["happiness/UIHappinessShare"] = (12, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessShare")),
        ["UIAchievement+daily"] = (12, () =>
        {
            ReachDailyTask();
            UIAchievement.OpensDaily = true;
            WorldMapUIController.Instance!.OnClickButtonAchievement(null);
        }),
        ["UIAlertDailyTask"] = (12, () =>
        {
            ReachDailyTask();
            MapController.Instance!.CanAutoPopLists();
        }),
    };

    static void ReachDailyTask()
    {
        // Comes first, as the scores below go to the ids of the tasks it returns.
        var today = DailyTaskSupport.CheckResetNewDay();
        DataManager.GetDataModel().dailyTask.SetInt(DailyTaskSupport.KeyDays, 3);
        // The first task gets its whole goal, the second a single point.
        DataManager.GetDataModel().dailyTask.AddScore(today[0].idDaily, today[0].goal);
        DataManager.GetDataModel().dailyTask.AddScore(today[1].idDaily, 1);
    }
}
