/*
 * Chooses the lesson that runs and ends it. OnInit lists the unfinished general lessons, and
 * SetupGeneralTut starts one of them when its trigger comes, in the place of the level's own. Both
 * kinds go through LoadDataAndSetupStep, which sets currentLevelIndex and currentStepIndex; these
 * point into the one file that LoadData keeps in data. SetFinish records the lesson and, if asked,
 * takes it down.
 */
using Cores;

namespace Gameplay;

// Which lesson runs: where it comes from, and how it ends.
public static partial class TutorialManager
{
    /// <summary>Looks up which general lessons are left.</summary>
    /// <param name="onSyncServer">The player's progress was replaced.</param>
    public static void OnInit(bool onSyncServer)
    {
        // The list was made from the old progress, so it has to be built again. In an endless
        // level or with the whole kitchen that waits for a later call.
        if (onSyncServer) (inited, tutingGeneral) = (false, TutorialEvent.None);
        // While a finished level is played again everything counts as seen.
        if (inited || GameplayManager.IsEndless || GameplayManager.HasWholeKitchen) return;
        inited = true;
        missingGeneralTuts.Clear();
        missingGeneralTuts.AddRange((ConfigsManager.Instance.Main.generalTutorialConfigs
            ?? []).Where(lesson => !APIManager.Instance.IsFinishedTutorial(lesson.trigger)));
    }

    static TutorialData LoadData(int rest)
    {
        if (data != null && dataRest == rest) return data;
        // The indexes point into the old file and must go with it. If loading then throws, data
        // stays null and the next call tries again.
        Dispose();
        var files = ServiceContainer.Instance.FileService;
        data = files.LoadJsonFile<TutorialData>(PathOf(rest)) ?? throw new InvalidDataException($"{FileName} can not deserialize! Rest: {rest}");
        dataRest = rest;
        return data;
    }

    /// <summary>
    /// General lessons share one file without a prefix; a restaurant's file has its own.
    /// </summary>
    static string PathOf(int rest) => rest == General ? FileName : ServiceContainer.Instance.FileService.GetPrefixRestaurantFile(rest) + FileName;

    /// <param name="level">The id of a general lesson; -1 for that of the level being played.</param>
    static bool LoadDataAndSetupStep(int level)
    {
        var isGeneral = level != General;
        var rest = isGeneral ? General : GameplayManager.CurrentRestaurant;
        var file = LoadData(rest);
        LoadBundle();
        var index = Array.FindIndex(file.steps, isGeneral ? lesson => lesson.level == level
            : static lesson => lesson.level == GameplayManager.CurrentLevel && lesson.stage == GameplayManager.CurrentClass);
        if (index < 0)
            throw new InvalidDataException((isGeneral ? "Could not find steps data of Tutorial (Gen)"
                : "Could not find steps data of Tutorial of current level (Try to repack Tutorial.json / GameplayConfigs.json)") + ": " + PathOf(rest));
        var found = file.steps[index];
        // Leaves before the indexes are set, so an ignored lesson does not start.
        if (CheckIgnoredKeyAndLevel(found.ignored_keys, found.ignored_levels)) return false;
        if (found.setFinishOnShow) APIManager.Instance.SetFinishedTutorial(TutorialEvent.None);
        (currentLevelIndex, currentStepIndex) = (index, 0);
        return true;
    }

    /// <summary>
    /// Either list is enough to skip the lesson, and null skips nothing. A level entry must match
    /// both the number and the class.
    /// </summary>
    static bool CheckIgnoredKeyAndLevel(string[]? keys, LevelConfigure[]? levels) =>
        keys?.Any(static key => DataManager.GetDataModel().tutorial.GetInt(key) == 1) == true
        || levels?.Any(static level => level.NumLevel == GameplayManager.CurrentLevel && level.Class == GameplayManager.CurrentClass) == true;

    static bool SetupGeneralTut(TutorialEvent tutorialEvent)
    {
        // One general lesson runs at a time, and each only while it is still missing. The ignore
        // lists are checked before the level's own lesson is touched, so a lesson ignored here
        // leaves that one running.
        if (GameplayManager.IsEndless || tutingGeneral != TutorialEvent.None
            || missingGeneralTuts.Find(lesson => lesson.trigger == tutorialEvent) is not { } general
            || CheckIgnoredKeyAndLevel(general.ignore_keys, general.ignore_levels)) return false;
        // Must come before Dispose and the new steps: it releases what the old lesson holds, which
        // would otherwise stay held under the new one.
        if (HasTutorial()) LetLevelGo(); // it takes the place of the level's own
        Dispose();
        if (!LoadDataAndSetupStep(general.id)) return false;
        tutingGeneral = tutorialEvent;
        return true;
    }

    /// <summary>Remembers that the player had the lesson.</summary>
    /// <param name="turnAllOff">And ends it.</param>
    public static void SetFinish(bool turnAllOff)
    {
        if (!HasTutorial()) return;
        if (turnAllOff) TakeDown();
        // Needs tutingGeneral as it is, so it is cleared only further down. For the level's own
        // lesson this records None.
        APIManager.Instance.SetFinishedTutorial(tutingGeneral);
        if (tutingGeneral == TutorialEvent.None || !turnAllOff) return;
        // The condition reads tutingGeneral while it runs; clearing that first would leave the
        // finished lesson in the list.
        missingGeneralTuts.RemoveAll(static lesson => lesson.trigger == tutingGeneral);
        tutingGeneral = TutorialEvent.None;
        Dispose();
    }

    static void TakeDown()
    {
        EndLesson();
        Hide(null, false);
        UIFocusHelper.Instance.HideForcus();
    }

    static void EndLesson()
    {
        // Only the index goes. The file stays in data, so LoadData can use it again for the same
        // restaurant.
        currentLevelIndex = -1;
        GameplayManager.BeingTutorialBoost = BOOST_TYPE.BOOST_TYPE_COUNT;
    }

    /// <summary>Drops the file, and the lesson with it.</summary>
    public static void Dispose()
    {
        data = null;
        currentLevelIndex = currentStepIndex = -1;
    }
}
