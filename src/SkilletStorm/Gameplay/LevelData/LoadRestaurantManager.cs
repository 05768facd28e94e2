using System.Collections;
using GlobalHearthkits;
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>
/// Turns "this level of this restaurant" into a kitchen that stands in the scene. The restaurant stays until a level of another one
/// is asked for, so the next level of the same restaurant begins sooner.
/// </summary>
public sealed partial class LoadRestaurantManager : SingletonPersistent<LoadRestaurantManager>
{
    // How far a load is after each of its steps. 100 is done, -1 has failed.
    public const float GENERAL_PERCENT = 10, DATAFILE_PERCENT = 30, PARTS_PERCENT = 50, CUSTOMERS_PERCENT = 60, REST_CONTROLLER_PERCENT = 70,
        CUSTOMER_SETUP_PERCENT = 80, BUILD_FOOD_TIMERS_PERCENT = 95, DONE_PERCENT = 100, FAILED_PERCENT = -1;
    const string LoadedDayKey = "IsLoadedAnyLevelToday";

    /// <summary>Between the end of a load and the start of play, in real time.</summary>
    [FromTemplate] float delayLoadingNewAndStartGame = 0.5f;
    /// <summary>How long a load seems to take that needs nothing.</summary>
    [FromTemplate] float simulateTimeWhenRestAlreadyLoaded = 1.5f;

    /// <summary>The file being read, for messages.</summary>
    public static string path = "";

    Routine? loading;

    /// <summary>The moment between a load and the start of play. One that another load has replaced starts nothing.</summary>
    Tween? starting;
    Node? root;

    /// <summary>Icons that the HUD shares with the map.</summary>
    public AtlasHub? MapCommonAtlas { get; private set; }

    /// <summary>Returns at once; the callbacks tell the rest.</summary>
    /// <param name="level">0, as a stage of 0: the endless mode.</param>
    /// <param name="processCallback">How far the load is, in per cent; -1 when it has failed.</param>
    /// <param name="loadScene">Start to play when all is there.</param>
    /// <param name="customGamePlayDataRow">A goal instead of the one of the level.</param>
    /// <param name="isShowGoal">The caller shows the goal first and starts to play itself.</param>
    public void LoadGameplay(int rest, int level, int stage, Action<float>? processCallback, Action? onFinish, bool debubMode = false, bool loadScene = true,
        GameplayDataRow? customGamePlayDataRow = null, bool isShowGoal = false)
    {
        if (rest < 1 || level < 0 || stage < 0) throw ExceptionMan.GetException("LoadGameplay with params fail!", rest, level, stage);
        Note("LoadGameplay");
        var isNormal = level >= 1 && stage >= 1;
        rest = CheatManager.GetValue(CHEAT_TAG.CURRENT_REST, rest);
        GameplayManager.CurrentLevel = CheatManager.GetValue(CHEAT_TAG.CURRENT_LEVEL, isNormal ? level : 1);
        GameplayManager.Instance.SetStage(isNormal ? CheatManager.GetValue(CHEAT_TAG.CURRENT_STAGE, stage) : 0);
        if (CheatManager.IsActive(CHEAT_TAG.CURRENT_LEVEL)) StageLog.Warning($"cheating level: {GameplayManager.CurrentLevel}");
        if (CheatManager.IsActive(CHEAT_TAG.CURRENT_STAGE)) StageLog.Warning($"cheating stage: {CheatManager.GetValue(CHEAT_TAG.CURRENT_STAGE, -1)}");
        GameplayManager.CurrentRestaurant = rest;
        if (loading is { IsRunning: true }) // the player changed their mind
        {
            loading.Stop();
            Unload();
        }
        starting = null;
        CheckAndUnloadPreviousRest();
        if (!DebugGo.IsInstanced) SetIsLoadedAnyLevelToday();

        if (IsLoadedRestaurant(rest)) Reuse();
        else
        {
            if (GameplayHierachyManager.IsInstanced) GameplayHierachyManager.Instance.IsActive = true;
            RestaurantUpgradeManager.Instance.CheckAndUpgradeBeforeLoadingRest(rest);
            loading = Run(LoadRestaurant_CRT(rest, OnProgress));
        }

        void Reuse()
        {
            if (!Try(() =>
            {
                GameplayHierachyManager.Instance.IsActive = true;
                RestaurantUpgradeManager.Instance.CheckAndUpgrade(rest);
                GameplayManager.Instance.OnSetupLevel(true, false, true, customGamePlayDataRow);
                if (GameplayManager.IsEndless != GameplayManager.LastPlayModeIsEndless.IsTrue()) RestaurantController.Instance!.SwitchModeInSameRest();
            }))
            {
                Fail();
                return;
            }
            FinishAfter(Tween.Value(simulateTimeWhenRestAlreadyLoaded, 0, DONE_PERCENT, percent => processCallback?.Invoke(percent)).Eased(Ease.Linear));
        }

        void OnProgress(float percent)
        {
            if (percent == FAILED_PERCENT)
            {
                Fail();
                return;
            }
            processCallback?.Invoke(percent);
            if (percent != DONE_PERCENT) return;
            GameplayManager.Instance.OnSetupLevel(false, false, true, customGamePlayDataRow);
            FinishAfter(Tween.Delay(delayLoadingNewAndStartGame).InRealTime());
        }

        void FinishAfter(Tween wait)
        {
            starting = wait;
            wait.Finally(() =>
            {
                if (starting == wait && this.IsAlive()) Finish();
            });
        }

        void Finish()
        {
            Note("EndLoadGameplay");
            onFinish?.Invoke();
            if (loadScene && !GameplayManager.IsEndless && !isShowGoal) GameplayManager.Instance.OnStartGameplay(true);
        }

        static void Note(string what)
        {
            if (MeasureDisplayer.IsInstanced) MeasureDisplayer.Instance.Add(what);
        }

        void Fail()
        {
            processCallback?.Invoke(FAILED_PERCENT);
            StageLog.Error($"Load gameplay fail! ({FAILED_PERCENT}%)");
        }
    }

    public void LoadGameplayEndless(int rest, Action<float>? processCallback, Action? onFinish, bool loadScene = true) =>
        LoadGameplay(rest, 0, 0, processCallback, onFinish, loadScene: loadScene);

    /// <summary>Loads all that a restaurant needs and builds it. What goes wrong is logged, leaves nothing behind and reports -1.</summary>
    public IEnumerator LoadRestaurant_CRT(int restaurant_s, Action<float> done_s)
    {
        var steps = Steps(restaurant_s, done_s);
        var goesOn = true;
        while (goesOn)
        {
            if (!Try(() => goesOn = steps.MoveNext()))
            {
                done_s(FAILED_PERCENT);
                yield break;
            }
            if (goesOn) yield return steps.Current;
        }
    }

    IEnumerator Steps(int restaurant, Action<float> report)
    {
        GeneralResourcesManager.Instance.Load();
        report(GENERAL_PERCENT);

        if (!ConfigsManager.Instance.LoadWholeConfig()) throw Missing(BroiloUtilities.FileId(0, BroiloUtilities.WHOLE_CONFIGS_FILENAME));
        if (!ConfigsManager.Instance.LoadGameplayConfig(restaurant)) throw Missing(ConfigsManager.Instance.GetFilepath(restaurant));
        if (!GameplayDataManager.Instance.CheckAndLoad(restaurant))
            throw Missing(BroiloUtilities.FileId(restaurant,
                GameplayManager.IsEndless ? BroiloUtilities.DATA_FILE_ENDLESS_FILENAME : BroiloUtilities.DATA_FILE_FILENAME));
        report(DATAFILE_PERCENT);

        RestaurantUpgradeManager.Instance.UpdateCoinOfServeItemList();
        root = CreateRoot(restaurant);
        var parts = LoadParts(restaurant);
        report(PARTS_PERCENT);

        MapCommonAtlas ??= new(APIManager.Instance.LoadMapCommonAtlas() ?? throw new InvalidDataException("LoadMapCommonAtlas is null"));
        CustomerItemDataInRest? customers = null;
        var answered = false;
        CustomersManager.Instance.LoadCustomers(restaurant, data => (customers, answered) = (data, true));
        while (!answered) yield return null;
        if (customers == null) throw Missing(BroiloUtilities.FileId(restaurant, BroiloUtilities.CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME));
        report(CUSTOMERS_PERCENT);

        var kitchen = root.Add<RestaurantController>();
        Exception? failure = null;
        var built = false;
        kitchen.SetData(restaurant, parts, () => built = true, e => failure = e);
        while (!built && failure == null) yield return null;
        if (failure != null) throw new InvalidDataException($"{failure.Message}, path: {path}", failure);
        report(REST_CONTROLLER_PERCENT);

        CustomersManager.Instance.SetupCustomers(restaurant, CreateNodeOfCustomers(root));
        report(CUSTOMER_SETUP_PERCENT);
        GeneralResourcesManager.Instance.BuildTimers(root);
        report(BUILD_FOOD_TIMERS_PERCENT);
        GameplayManager.Instance.OnFirstLoadedRestaurant();
        report(DONE_PERCENT);
    }

    static Node CreateRoot(int restaurant)
    {
        var scaler = GameplayHierachyManager.IsInstanced ? GameplayHierachyManager.Instance.ScreenScalerRectTransform : null;
        return Utilities.CreateRectTransformGo($"Rectaurant {restaurant}",
            scaler ?? throw new InvalidOperationException("There is no place for a restaurant"))!;
    }

    /// <summary>Customers stand behind the counter and before the wall.</summary>
    static Node CreateNodeOfCustomers(Node root)
    {
        var behind = root.Find(BroiloUtilities.GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS)
            ?? throw new InvalidDataException($"{path}: no item lies in \"{BroiloUtilities.GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS}\"");
        var customers = Utilities.CreateRectTransformGo(BroiloUtilities.GO_NAME_CUSTOMERS_FATHER, root)!;
        BroiloUtilities.CreateCanvas(customers, false);
        customers.Index = behind.Index + 1;
        return customers;
    }

    static InvalidDataException Missing(string file) => new($"{file} is missing or damaged");

    /// <summary>False when it failed. Then the cause is logged and the restaurant is gone.</summary>
    bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e)
        {
            StageLog.Error(e);
            Unload();
            if (GameplayHierachyManager.IsInstanced) GameplayHierachyManager.Instance.IsActive = false; // the HUD would stay
            return false;
        }
    }

    // The restaurant that is there

    public static bool IsLoadedRestaurant(int rest) => stuffs.ContainsKey(rest);

    /// <param name="force">Also the restaurant of the level that is asked for.</param>
    public void CheckAndUnloadPreviousRest(bool force = false)
    {
        if (stuffs.Count > 0 && (force || !IsLoadedRestaurant(GameplayManager.CurrentRestaurant))) Unload();
    }

    void Unload()
    {
        Dispose();
        GameplayManager.Instance.Dispose();
        root.Destroy(); // also one that has no kitchen yet
    }

    // The first level of a day

    public static bool IsLoadedAnyLevelToday() =>
        DataManager.GetDataModel().common.GetString(LoadedDayKey) is { Length: > 0 } day
        && (day == DateTimeUtils.ToShortDateStringExact(Clock.Local) || day == Clock.Local.ToShortDateString());

    public static void SetIsLoadedAnyLevelToday() =>
        DataManager.GetDataModel().common.SetToday(LoadedDayKey);
}
