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
    public static GameStage WithScreens(string? data = null)
    {
        var game = new GameStage(data);
        var managers = new Node("Managers");
        managers.Add<I18nManager>();
        managers.Add<AudioManager>();
        managers.Add<AssetBundleLoader>();
        managers.Add<GameManager>();
        managers.Add<MonoManager>();
        managers.Add<EffectManager>();
        new Node("PopupManager").Add<PopupManager>();
        new Node("TopBar").Add<UITopbarManager>();
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        Data.dataRoyalPass.FIRST_TIME = 1; // else the season's first visit comes before anything else
        TsmEvent.EventManager.SetIntroShown();
        EventCL.EventManager.SetKeyShowPopupOneTime(EventCL.EventManager.eventData!.event_id);
        EventSP.SpecialEventManager.SetEventData(null); // it opens every day
        return game;
    }

    public TestStage Stage { get; }
    public static DataModel Data => DataManager.GetDataModel();
    public static DataManager Player => DataManager.GetInstance();

    /// <summary>The errors so far, which the test expects.</summary>
    public IEnumerable<string> Complaints => Stage.Log.Where(line => line.Level != LogLevel.Info).Select(line => line.Text);

    public void Dispose() => Stage.Dispose();
}
