using Hearthkit;

namespace SkilletStorm.Tests.Data;

/// <summary>A stage with the player's data and the configuration, on the game's own tables.</summary>
public sealed class GameStage : IDisposable
{
    public GameStage(string? data = null, string? content = null)
    {
        Stage = new TestStage(data: data, content: content ?? Content.FindFolder(), game: typeof(DataManager).Assembly);
        new Node("DataManager").Add<DataManager>();
        new Node("GameConfigManager").Add<GameConfigManager>();
        Cores.ServiceContainer.Instance.FileService.LoadInBuildFileMetas();
        GameConfigManager.Instance.Init();
    }

    /// <summary>With what popups and the map need, and the first restaurant open.</summary>
    /// <param name="offers">Packs open by themselves on the map, as they do for a player.</param>
    /// <param name="lessons">The chef shows each feature of the map when it opens.</param>
    public static GameStage WithScreens(string? data = null, bool offers = false, bool lessons = false)
    {
        var game = new GameStage(data);
        var managers = new Node("Managers");
        managers.Add<I18nManager>();
        managers.Add<AudioManager>();
        managers.Add<AssetBundleLoader>();
        new Node("PopupManager").Add<PopupManager>();
        AddMapManagers();
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        Data.dataRoyalPass.FIRST_TIME = 1; // else the season's first visit comes before anything else
        TsmEvent.EventManager.Renew();
        TsmEvent.EventManager.SetIntroShown();
        EventCL.EventManager.CheckHasEvent();
        EventCL.EventManager.SetKeyShowPopupOneTime(EventCL.EventManager.GetCurrentEventData()!.event_id);
        EventSP.SpecialEventManager.SetEventData(null); // it opens every day
        if (!offers) SwitchOffersOff();
        if (!lessons) ScreenPreview.HoldLessonsBack();
        return game;
    }

    public static void SwitchOffersOff()
    {
        ScreenPreview.HoldOffersBack();
        GameConfigManager.Instance.tableStarterPack.listCfg.Clear();
    }

    /// <summary>What the map needs besides the progress, the tables and popups.</summary>
    public static void AddMapManagers()
    {
        var managers = new Node("MapManagers");
        managers.Add<GameManager>();
        managers.Add<MonoManager>();
        managers.Add<EffectManager>();
        new Node("TopBar") { LowerAnchor = Vector2.Zero, UpperAnchor = Vector2.One, ExtraSize = Vector2.Zero }.Add<UITopbarManager>();
    }

    /// <summary>A player who has won the first levels, and whom the map has nothing else to tell.</summary>
    public static void WinFirst(int levels)
    {
        Player.SetRestaurantLevels(1, levels);
        for (var level = 1; level <= levels; level++) Player.SetLevelStage(1, level, 1);
        while (StarGiftBoxManager.GetDueBox(1) is { } box) StarGiftBoxManager.Claim(1, box);
        foreach (var gate in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(1, gate.level);
        Data.tutorial.SetInt("next_level", 1);
        ScreenPreview.HoldLessonsBack();
        DailyBonusManager.Claim();
    }

    public TestStage Stage { get; }
    public static DataModel Data => DataManager.GetDataModel();
    public static DataManager Player => DataManager.GetInstance();

    /// <summary>The errors so far, which the test expects.</summary>
    public IEnumerable<string> Complaints => Stage.Log.Where(line => line.Level != LogLevel.Info).Select(line => line.Text);

    public void Dispose() => Stage.Dispose();
}
