namespace SkilletStorm;

/// <summary>
/// The tutorials of the map and its screens, and the hints of the warnings in a level. They are rows of a table; selecting one and showing
/// it are two things.
/// </summary>
public sealed partial class TutorialMapManager : SingletonPersistent<TutorialMapManager>
{
    const string LoseHeart = "tut_lose_heart", LoseHeartIsDue = "cache_tut_heart";

    /// <summary>Set when "tut_upgrade2" is due.</summary>
    public static bool showTutUpgrade;

    /// <summary>The one selected last, shown or not.</summary>
    [NonSerialized] public TutorialModel? _currentTut;

    static TutorialMapManager() => StageHost.Stopped += () =>
    {
        showTutUpgrade = false;
        nextStepAction = null;
        lastShowTut = null;
    };

    /// <summary>Made when somebody first asks for it, in whatever scene.</summary>
    public static new TutorialMapManager Instance =>
        IsInstanced ? SingletonPersistent<TutorialMapManager>.Instance : new Node(nameof(TutorialMapManager)).Add<TutorialMapManager>();

    protected override void OnCreated()
    {
        base.OnCreated();
        Scenes.Unloaded += LeaveScene;
        WorldMapUIController.OnShowCanvasCompleted += FollowPanels;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.Unloaded -= LeaveScene;
        WorldMapUIController.OnShowCanvasCompleted -= FollowPanels;
    }

    /// <summary>What points at the map does not follow the player elsewhere; it comes again another time.</summary>
    void LeaveScene(string scene)
    {
        if (CheckHasCurrentTutorial()) TakeDown();
    }

    /// <summary>All rows. The first that fits wins.</summary>
    public static List<TutorialModel> ListTutorial =>
        GameConfigManager.IsInstanced && GameConfigManager.Instance.tableTutorialMap?.datas is { } rows ? rows : [];

    static DataManagerBase Done => DataManager.GetDataModel().tutorial;

    static bool IsDone(string? key) => !string.IsNullOrEmpty(key) && Done.GetInt(key) == 1;

    static bool IsIgnored(TutorialModel row) => row.ignored_keys?.Exists(IsDone) == true;

    static TutorialModel? Row(string? key) => ListTutorial.Find(row => row.key_tut == key);

    /// <summary>The lesson is still ahead. One that did not come at its level never will.</summary>
    public static bool IsToCome(string keyTut) =>
        Row(keyTut) is { } row && !IsDone(keyTut) && DataManager.GetInstance().GetRestaurantLevels(row.res_id) <= row.level_show;

    // By key

    public TutorialModel? GetTutDataByKey(string keyTut) => Row(keyTut);

    /// <summary>Selects it, whether it was seen or not.</summary>
    public bool GetTutorialBykey(string keyTut) => (_currentTut = Row(keyTut)) != null;

    public bool CheckHasTutByKeyTut(string keyTut) => GetTutorialBykey(keyTut);

    public bool CheckHasTutByKeyTutAndNotFinish(string keyTut) => !IsDone(keyTut) && GetTutorialBykey(keyTut) && !IsIgnored(_currentTut!);

    public bool CheckHasTutorialDailyBonusIap() => Unseen("daily_bonus_iap");
    public bool CheckHasTutorialUnlockAchi() => Unseen("unlock_achi");
    public bool CheckHasTutUpgradeDelivery() => Unseen("delivery1");
    public bool CheckHasTutorialUpgradeReminder() => GetTutorialBykey("upgr_reminder");
    public bool CheckHasTutWorldTour() => GetTutorialBykey("world_tour");
    public bool CheckHasTutRoyalPass() => GetTutorialBykey("royal_pass");
    public bool CheckHasTutRoyalPass2() => GetTutorialBykey("royal_pass_2");
    public bool CheckHasTutRecommendKeyLevel() => GetTutorialBykey("recommend_key");

    /// <summary>How the secret meal is cooked. Shown every time, as every meal is cooked once.</summary>
    public void CheckShowTutTsmEvent()
    {
        if (Row("tut_tsm") is { } lesson) SetDataAndActiveTut(lesson);
    }

    bool Unseen(string key) => Done.GetInt(key) == 0 && GetTutorialBykey(key);

    public bool CheckHasTutorialDailyBonus()
    {
        var unlock = GameConfigManager.Instance.tableGlobal.dailyBonusCfg;
        return DataManager.GetInstance().GetRestaurantLevels(unlock.RestID) < unlock.NumLevel && !DailyBonusManager.HasClaimBefore() && !IsDone("daily_bonus")
            && GetTutorialBykey("daily_bonus");
    }

    // One selected before counts too.

    public bool CheckHasTutorialCombo() => GameUtils.IsBoostUnlocked(BOOST_TYPE.COMBO) && UnseenOrSelected("combo");
    public bool CheckHasTutorialHappyHand() => GameUtils.IsBoostUnlocked(BOOST_TYPE.HAPPY_HAND) && UnseenOrSelected("happy_hand");
    public bool CheckHasTutorialFullPiggy() => UnseenOrSelected("piggy_full");

    bool UnseenOrSelected(string key)
    {
        if (Done.GetInt(key) == 0) GetTutorialBykey(key);
        return _currentTut != null;
    }

    /// <summary>What stands for a name in the text of a bubble.</summary>
    static Dictionary<string, string>? GetTextParams(List<string>? names)
    {
        if (names == null) return null;
        Dictionary<string, string> values = [];
        foreach (var name in names)
        {
            BOOST_TYPE? booster = name switch
            {
                "TEFLON_BOOST_PRICE" => BOOST_TYPE.TEFLON, "FLASH_FRY_BOOST_PRICE" => BOOST_TYPE.FLASH_FRY, "MONEY_MAKER_BOOST_PRICE" => BOOST_TYPE.MONEY_MAKER,
                "COMBO_BOOST_PRICE" => BOOST_TYPE.COMBO, "HAPPY_HAND_BOOST_PRICE" => BOOST_TYPE.HAPPY_HAND, _ => null,
            };
            values[name] = booster is { } type ? $"{GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(type, true)?.PackPrice}" : "";
        }
        return values;
    }
}
