/*
 * Starts a chosen level in two steps: ClickSetLevel reads the typed numbers, finds the level's
 * rows, shows their figures and sets isReady, and ClickBtnPlay refuses until that is set. Ids from
 * foodEventRestId upwards take a separate path through the special event's data and popup. For
 * ordinary restaurants, levels past the map's count are replays, whose rows are looked up under
 * translated numbers. Preparing such a level also switches the current restaurant and may rewrite
 * its upgrades.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

// Any level of any restaurant, without having earned it.
public sealed partial class CheatRestaurantManager
{
    /// <summary>
    /// As typed; a number that fails to parse leaves the earlier value.
    /// </summary>
    int levelChoose = 1, tierChoose = 1;

    /// <summary>The tables' names for the level: a replay is one of the restaurant's levels under another number.</summary>
    int levelLoadData = 1, tierLoadData = 1;
    /// <summary>
    /// isReady guards ClickBtnPlay. Opening the panel, choosing another restaurant or being sent to
    /// the download clears it, so the level must then be set again.
    /// </summary>
    bool isLvEndless, isReady;

    /// <summary>
    /// Writes on success alone. With level "12" and tier "x", levelChoose becomes 12, tierChoose
    /// stays, and the caller gives up.
    /// </summary>
    static bool Read(TextInput field, ref int number)
    {
        if (!int.TryParse(field.Text, CultureInfo.InvariantCulture, out var typed)) return false;
        number = typed;
        return true;
    }

    [FromTemplate] void ClickSetLevel()
    {
        // Cleared first, so that every early return below leaves Play blocked.
        isReady = false;
        if (idResChoose >= foodEventRestId)
        {
            if (!Read(inputLevel, ref levelChoose) || !Read(inputTier, ref tierChoose)) return;
            var special = SpecialLevel;
            // Without event data or a matching level both arguments are null, which blanks the
            // figures.
            ShowLevel(special?.gameplay, special?.menu);
            isReady = special != null;
            Log(isReady ? $"Level {levelChoose} is ready" : "not found level info");
            return;
        }
        if (!HasFile("DataFile.json"))
        {
            Log("Need Download  " + nameResChoose);
            ShowNavigation();
            return;
        }
        if (!Read(inputLevel, ref levelChoose) || !Read(inputTier, ref tierChoose)) return;
        var tables = GameplayDataManager.Instance;
        GameplayDataRow? row;
        MenuDataRow? menu;
        (levelLoadData, tierLoadData) = (levelChoose, tierChoose);
        // With num_level 40, level 40 is ordinary and 41 is a replay. A restaurant without a map
        // entry counts as ordinary.
        isLvEndless = APIItemMapSupport.FindItemMapConfigure(idResChoose) is { } map && map.num_level < levelChoose;
        if (isLvEndless)
        {
            // The compiler cannot tell from the bool that the pattern matched, so the entry is
            // looked up again; isLvEndless implies that there is one.
            map = APIItemMapSupport.FindItemMapConfigure(idResChoose)!;
            // Non-zero means that replays have tables of their own; with zero the translated
            // number points into the ordinary ones.
            var isNew = map.new_replay_db != 0;
            (levelLoadData, tierLoadData) = isNew ? APILevelSupport.GetRealDataLevelReplayNew(map, levelChoose) : APILevelSupport.GetRealDataLevelReplayOld(map, levelChoose);
            row = isNew ? tables.GetGameplayDataReplay(idResChoose, levelLoadData, tierLoadData) : tables.GetGameplayData(idResChoose, levelLoadData, tierLoadData);
            menu = isNew ? tables.GetCurrentMenuDataRowReplay(idResChoose, levelLoadData, tierLoadData) : tables.GetMenuDataRow(idResChoose, levelLoadData, tierLoadData);
        }
        else
        {
            row = tables.GetGameplayData(idResChoose, levelChoose, tierChoose);
            menu = tables.GetMenuDataRow(idResChoose, levelChoose, tierChoose);
        }
        // Comes before the null check, so that a missing level wipes the figures of the previous
        // one.
        ShowLevel(row, menu);
        if (row == null)
        {
            Log("not found level info");
            return;
        }
        // Takes the typed number, while loading uses the translated one in levelLoadData.
        if (isLvEndless) APILevelSupport.SetLevelReplay(levelChoose);
        else APILevelSupport.ResetLevelReplay();
        if (idResChoose != GameplayManager.CurrentRestaurant)
        {
            if (idResChoose < foodEventRestId) GameplayManager.CurrentRestaurant = idResChoose;
            tables.ResetAndLoad(idResChoose);
        }
        // Does nothing unless the upgrade table was fetched for this restaurant; otherwise it
        // overwrites the saved upgrades to suit the level.
        LoadUpgradeCheat();
        isReady = true;
        txtLog1.Text = $"Level {levelChoose} is ready";
    }

    /// <summary>Its tier is the set of levels.</summary>
    DataRow? SpecialLevel =>
        EventSP.SpecialEventManager.eventData is { } data ? GameplayDataManager.Instance.GetSpecialLevel(data.restaurantId, levelChoose, tierChoose) : null;

    void PlaySpecialLevel()
    {
        // Looked up anew, since the event's data may have gone since the level was set; then
        // nothing opens.
        if (SpecialLevel is not { } special) return;
        EventSP.SpecialEventManager.testersVoyage = tierChoose;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UILevelGoalSpecialEvent", popup => (popup as EventSP.UILevelGoal)?.SetData(special.gameplay, levelChoose));
    }

    /// <summary>
    /// The order of the twelve figures must match the order of the labels in txtLevelInfo. Labels
    /// beyond them, or all of them without a row, become empty.
    /// </summary>
    void ShowLevel(GameplayDataRow? row, MenuDataRow? menu)
    {
        object?[] figures = row == null ? [] :
        [
            row.isFinish, row.hardLvl, row.timeLevel, menu?.TotalCusByOrdersColumn, row.numCus, row.winScore, row.timeInitMin, row.timeInitMax, row.timeCusWait,
            row.timeBar, row.IsKey, row.refillOrder,
        ];
        for (var i = 0; i < txtLevelInfo.Count; i++) txtLevelInfo[i].Text = figures.ElementAtOrDefault(i)?.ToString() ?? "";
    }

    [FromTemplate] void ClickBtnPlay()
    {
        if (!isReady)
        {
            Log("Click button Ready");
            return;
        }
        Node.Active = false;
        if (idResChoose >= foodEventRestId)
        {
            PlaySpecialLevel();
            return;
        }
        isPlayCheat = true;
        LevelLeaderBoardCtrl.Reset();
        WorldTourManager.ResetVariables();
        AudioManager.Instance.StopAllMusic();
        AudioManager.Instance.PlaySoundBtn();
        // Copied because the bundle loads first and Go runs later, when the fields may already
        // hold another choice.
        var (restaurant, level, tier) = (idResChoose, levelLoadData, tierLoadData);
        // Go serves as both callbacks, so the level starts whichever of them is called.
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(restaurant, Go, Go);

        void Go()
        {
            UITopbarManager.Instance?.HideTopbarMap();
            PopupManager.Instance.ClearAllPopWindows();
            PopupManager.Instance.CreatLoadingGamePlay(() => LoadRestaurantManager.Instance.LoadGameplay(restaurant, level, tier,
                percent =>
                {
                    // A failed load would otherwise leave the tester on the loading screen.
                    if (percent == LoadRestaurantManager.FAILED_PERCENT) LevelGoalController.ReturnToMap(0);
                }, LevelGoalController.EnterLevel, isShowGoal: true));
            AssetBundleLoader.Instance.RemoveCacheMap(-1);
        }
    }

    /// <summary>With what the level teaches, also for who knows it.</summary>
    [FromTemplate] void ClickBtnPlayWithTut()
    {
        // Set before the level is started, so that it is already in place when loading begins.
        if (Hero.IsInstanced) Hero.Instance.notFinishedTutorial = Hearthkit.BOOL_EXTRA.TRUE;
        ClickBtnPlay();
    }
}
