namespace Gameplay;

/// <summary>
/// Starts a level directly, without the map. While it is there the level stands alone: nothing is paid, counted or learnt, and the restaurant
/// is read from the player's folder RuntimeData/Downloaded/Restaurant, where its files can be changed.
/// </summary>
public sealed partial class DebugGo : SingletonPersistent<DebugGo>
{
    /// <summary>Covers the screen while the level loads; its second child goes at once.</summary>
    public Node? tmpCanvas;
    public RestCode restCheat = RestCode.Donut10;
    public int levelCheat = 10, classCheat = 2;

    /// <summary>English, if empty.</summary>
    public string tutorialLang = "";
    public bool logGameModes;

    /// <summary>Tells of sprites that an atlas lacks.</summary>
    public bool logLoadSprite;

    /// <summary>Lists the levels with this rule.</summary>
    public MODE_GAMEPLAY findModeGameplay = MODE_GAMEPLAY.MODE_GAMEPLAY_COUNT;
    public bool endlessMode, notAutoLoadRest;

    UpgradeCfg? upgrades;

    public int RestCheat => (int)restCheat + 1;

    /// <summary>Those of the file that can be changed; null without one.</summary>
    public UpgradeData[]? UpgradeDatas => (upgrades ??= BroiloUtilities.ReadFile<UpgradeCfg>(RestCheat, "upgrade_config"))?.datas;

    protected override void OnCreated()
    {
        if (App.IsDeveloper) base.OnCreated();
        else Node.Destroy();
    }

    protected override void OnFirstFrame()
    {
        if (tutorialLang != "")
        {
            I18nManager.Instance.ChangeLanguage(tutorialLang);
            StageLog.Info($"changed lang tut: {I18nManager.Instance.GetCurrentLanguage()}");
        }
        else if (I18nManager.Instance.GetCurrentLanguage() != "English") I18nManager.Instance.ChangeLanguage("English");
        if (!notAutoLoadRest) LoadRest();
    }

    public void LoadRest()
    {
        if (tmpCanvas is { ChildCount: > 1 }) tmpCanvas.Child(1).Destroy();
        if (endlessMode) LoadRestaurantManager.Instance.LoadGameplayEndless(RestCheat, null, OnLoaded);
        else LoadRestaurantManager.Instance.LoadGameplay(RestCheat, Math.Max(levelCheat, 1), Math.Max(classCheat, 1), null, OnLoaded, debubMode: true);

        void OnLoaded()
        {
            tmpCanvas?.Destroy();
            if (endlessMode) GameplayManager.Instance.OnStartGameplay(true);
            else FindLevelMode();
        }
    }

    public void FindLevelMode()
    {
        if (findModeGameplay is MODE_GAMEPLAY.NONE or MODE_GAMEPLAY.MODE_GAMEPLAY_COUNT) return;
        var rows = GameplayDataManager.Instance;
        for (var level = 1; rows.GetGameplayData(RestCheat, level, 1) is { } row; level++)
            for (var tier = 1; row != null; row = rows.GetGameplayData(RestCheat, level, ++tier))
                if (row.IsMode(findModeGameplay))
                {
                    StageLog.Info($"{findModeGameplay}: {level}");
                    break;
                }
    }

    /// <summary>A file that is not there yet begins as that of the build, in plain text.</summary>
    internal static void CopyFromBuild(string id, string path)
    {
        if (!File.Exists(path) && Cores.ServiceContainer.Instance.FileService.LoadTextFileInBuild(id) is { } built)
            Hearthkit.Utilities.WriteAllText(path, EncryptUtils.DecryptStringDefault(built), true);
    }

    /// <summary>The number of the restaurant is one more.</summary>
    public enum RestCode
    {
        French1 = 0,
        Burger2 = 1,
        Cake3 = 2,
        Deli4 = 3,
        Sushi5 = 4,
        Sea6 = 5,
        Mexican7 = 6,
        IceCream8 = 7,
        Pizza9 = 8,
        Donut10 = 9,
        Indian11 = 10,
        Canada12 = 11,
        VietNam13 = 12,
        Peru14 = 13,
        Turkey15 = 14,
        Jungle16 = 15,
        Iceland17 = 16,
        UK18 = 17,
        Egypt19 = 18,
        Hospital20 = 19,
        Russian21 = 20,
        Japan22 = 21,
        Pirates23 = 22,
        Flying24 = 23,
        Jamaica25 = 24,
        Prison26 = 25,
        Brazil27 = 26,
        Spanish28 = 27,
        Champion29 = 28,
        Candy30 = 29,
        China31 = 30,
        Germany32 = 31,
        Persian33 = 32,
        Rest99 = 98,
        Rest1000 = 999,
        Rest1001 = 1000,
        Rest1002 = 1001,
    }
}
