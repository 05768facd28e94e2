namespace SkilletStorm;

public enum LoadFileConfigType
{
    None = 0,
    Old = 1,
    New = 2,
}

/// <summary>
/// The configuration tables that tune the whole game. They are read together: once a downloaded file fails, all of them come
/// from the build, so that no two versions ever mix. Reading never stops the start.
/// </summary>
public sealed partial class GameConfigManager : SingletonPersistent<GameConfigManager>
{
    /// <summary>A file failed in this run.</summary>
    public static bool MarkDirty;

    /// <summary>Once for the process: what it has warmed up stays warm.</summary>
    static Task? preparation;
    LoadFileConfigType loadFileConfigType;

    static GameConfigManager() => StageHost.Stopped += () => MarkDirty = false;

    static LoadFileConfigType Needed => GameUtils.IsNewUserEconomy() ? LoadFileConfigType.New : LoadFileConfigType.Old;

    /// <summary>Reads the tables, unless they are here already and sound.</summary>
    public void Init()
    {
        if (IsReadConfigOk() && !MarkDirty) return;
        loadFileConfigType = Needed;
        preparation?.Wait();
        if (!MarkDirty) Load(inBuild: false);
        if (MarkDirty)
        {
            StageLog.Warning("Load config error => fallback all config to inbuild");
            GameAnalyticManager.TrackEvent("Fallback_All_Config_To_Inbuild");
            Load(inBuild: true);
        }
        InitAchievementAndDailyTask();
    }

    public bool IsReadConfigOk() => loadFileConfigType == Needed;

    /// <summary>After a login or another save: what depends on the player is read again.</summary>
    public void CheckReloadConfig()
    {
        tableUpgrade.ClearAllDictData();
        GemPackManager.ResetPiggyBankCurrentData();
        Init();
    }

    /// <summary>Testers replace single files while the game runs.</summary>
    public void GetTableMapPersistent() => Reload(TableMap.TABLE_NAME);

    public void GetTableComboPersistent() => Reload(TableCombo.TABLE_NAME);

    protected override void OnCreated()
    {
        base.OnCreated();
        // The first frame has the machine to itself.
        if (preparation == null) Tween.Delay(0.2f, () => preparation ??= PrepareReading(Path.Combine(Stage.Files.Build, "tables"))).InRealTime().For(this);
        adsConfig.InitDefaultConfig();
        EventManager.onAfterLoginEvent += OnAfterLoginEvent;
        EventManager.onLogoutEvent += CheckReloadConfig;
        EventManager.onAfterChooseDataEvent2 += OnAfterChooseDataEvent2;
    }

    protected override void OnDestroyed()
    {
        EventManager.onAfterLoginEvent -= OnAfterLoginEvent;
        EventManager.onLogoutEvent -= CheckReloadConfig;
        EventManager.onAfterChooseDataEvent2 -= OnAfterChooseDataEvent2;
    }

    /// <summary>
    /// The first reading of a kind of record costs twenty times the later ones. While the game still shows its title, other threads
    /// read every table once for nothing.
    /// </summary>
    static Task PrepareReading(string folder) => Task.Run(() => Parallel.ForEach(Files, file =>
    {
        try
        {
            Json.Read(EncryptUtils.DecryptStringDefault(File.ReadAllText(Path.Combine(folder, file.Name))), file.FileType);
        }
        catch (Exception)
        {
            // Whoever needs the table will tell.
        }
    }));

    /// <summary>Counts that belong to one day begin again on another.</summary>
    static void InitAchievementAndDailyTask() => AchievementManager.CheckResetDateTimeAchievement();

    void Load(bool inBuild)
    {
        foreach (var file in Files) file.Load(this, inBuild);
    }

    void Reload(string name) => Files.First(file => file.Name == name).Load(this, inBuild: false);

    /// <summary>While the player has to choose between two saves, the choice brings the reload.</summary>
    void OnAfterLoginEvent(APIResultBase? result, bool loginCloud)
    {
        if (result is APILoginResult { showChoicePopup: not 1 } login && login.IsSucessRequest()) CheckReloadConfig();
    }

    void OnAfterChooseDataEvent2(bool chooseLocal) => CheckReloadConfig();
}
