using SkilletStorm;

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

    public TestStage Stage { get; }
    public static DataModel Data => DataManager.GetDataModel();
    public static DataManager Player => DataManager.GetInstance();

    /// <summary>The errors so far, which the test expects.</summary>
    public IEnumerable<string> Complaints => Stage.Log.Where(line => line.Level != LogLevel.Info).Select(line => line.Text);

    public void Dispose() => Stage.Dispose();
}
