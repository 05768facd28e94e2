/*
 * Stores and answers whether a tutorial was seen, as integers under text keys in the tutorial data
 * model. A tutorial belongs either to a level, keyed by restaurant, level and stage, or to an
 * event, keyed by its name alone. SetFinishedTutorial writes a single key or the pair of reached
 * markers, and IsFinishedTutorial accepts either. Both build keys with the same helpers, so a
 * changed format would lose what is already saved.
 */
namespace Gameplay;

// Which tutorials of the kitchen the player has seen.
public sealed partial class APIManager
{
    /// <summary>
    /// Restaurant 2, level 5, stage 1 gives "gameplay_2_5_1".
    /// </summary>
    public const string TUT_LEVEL_KEY = "gameplay_{0}_{1}_{2}";

    /// <summary>All tutorials of a restaurant up to this level and stage count as seen.</summary>
    public const string TUT_REACHED_LEVEL_KEY = "gameplay_reached_{0}_level", TUT_REACHED_STAGE_KEY = "gameplay_reached_{0}_stage";

    public const string TUT_GENERAL_KEY = "gameplay_{0}";

    /// <summary>
    /// Without a data manager this is null: reading then answers "seen" and writing does nothing.
    /// </summary>
    static DataManagerBase? Tutorials => DataManager.IsInstanced ? DataManager.GetDataModel().tutorial : null;

    public string GetKeyTutorial(int rest, int lv, int stage) => Key(TUT_LEVEL_KEY, rest, lv, stage);

    /// <summary>
    /// The invariant culture keeps keys equal whatever the device's language.
    /// </summary>
    static string Key(string format, params object[] values) => string.Format(System.Globalization.CultureInfo.InvariantCulture, format, values);

    public string GetTutKeyOfCurrentRestLevelStage(TutorialEvent trigger) => trigger == TutorialEvent.None
        ? GetKeyTutorial(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass)
        : Key(TUT_GENERAL_KEY, trigger);

    /// <param name="trigger">None: the tutorial of a level.</param>
    /// <param name="rest">Below 1, like the others: what is being played.</param>
    public bool IsFinishedTutorial(TutorialEvent trigger = TutorialEvent.None, int rest = -1, int lv = -1, int stage = -1)
    {
        // Answers "seen" in these modes before any key is read.
        if (GameplayManager.IsEndless || GameplayManager.HasWholeKitchen || Tutorials is not { } seen) return true;
        // Any value but USELESS overrides the saved data. The sense is reversed: FALSE means
        // finished and returns true.
        if (Hero.IsInstanced && Hero.Instance.notFinishedTutorial != Hearthkit.BOOL_EXTRA.USELESS)
            return Hero.Instance.notFinishedTutorial == Hearthkit.BOOL_EXTRA.FALSE;
        // An event ignores restaurant, level and stage.
        if (trigger != TutorialEvent.None) return seen.GetInt(GetTutKeyOfCurrentRestLevelStage(trigger)) != 0;
        Complete(ref rest, ref lv, ref stage);
        var reachedLevel = seen.GetInt(Key(TUT_REACHED_LEVEL_KEY, rest));
        var reachedStage = seen.GetInt(Key(TUT_REACHED_STAGE_KEY, rest));
        // Both markers must be at least 1 before they count; otherwise the ignore list and then
        // the level's own key decide.
        return reachedLevel >= 1 && reachedStage >= 1 && BroiloUtilities.IsBiggerOrEqualsCurrentLevel(reachedLevel, reachedStage)
            || APIItemMapSupport.IsIgnoredKeyTut(rest, lv, stage)
            || seen.GetInt(GetKeyTutorial(rest, lv, stage)) != 0;
    }

    /// <param name="setPreviousLevels">Also of all levels before it.</param>
    public void SetFinishedTutorial(TutorialEvent trigger, int rest = -1, int level = -1, int stage = -1, bool setPreviousLevels = false)
    {
        if (Tutorials is not { } seen || DebugGo.IsInstanced) return;
        if (trigger != TutorialEvent.None)
        {
            seen.SetInt(GetTutKeyOfCurrentRestLevelStage(trigger), 1);
            return;
        }
        Complete(ref rest, ref level, ref stage);
        // Writes the two markers instead of the level's own key; the reader needs both.
        if (setPreviousLevels)
        {
            seen.SetInt(Key(TUT_REACHED_LEVEL_KEY, rest), level);
            seen.SetInt(Key(TUT_REACHED_STAGE_KEY, rest), stage);
        }
        else seen.SetInt(GetKeyTutorial(rest, level, stage), 1);
    }

    /// <summary>
    /// Fills each value on its own: while restaurant 2, level 7, stage 1 is played, (-1, 3, 0)
    /// becomes (2, 3, 1).
    /// </summary>
    static void Complete(ref int rest, ref int level, ref int stage)
    {
        if (rest < 1) rest = GameplayManager.CurrentRestaurant;
        if (level < 1) level = GameplayManager.CurrentLevel;
        if (stage < 1) stage = GameplayManager.CurrentClass;
    }
}
