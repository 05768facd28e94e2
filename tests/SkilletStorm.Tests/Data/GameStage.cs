using SkilletStorm;

namespace SkilletStorm.Tests.Data;

/// <summary>A stage with the player's data and the configuration, on the game's own tables.</summary>
public sealed class GameStage : IDisposable
{
    static readonly Lazy<string> built = new(BuildTables);

    public GameStage(string? data = null, string? content = null)
    {
        Stage = new TestStage(data: data, content: content ?? built.Value);
        new Node("DataManager").Add<DataManager>();
        new Node("GameConfigManager").Add<GameConfigManager>();
        Cores.ServiceContainer.Instance.FileService.LoadInBuildFileMetas();
        GameConfigManager.Instance.Init();
    }

    /// <summary>The repository.</summary>
    public static string Root { get; } = FindRoot();
    public static string Tables => Path.Combine(Root, "content", "tables");

    public TestStage Stage { get; }
    public static DataModel Data => DataManager.GetDataModel();
    public static DataManager Player => DataManager.GetInstance();

    /// <summary>The errors so far, which the test expects.</summary>
    public IEnumerable<string> Complaints => Stage.Log.Where(line => line.Level != LogLevel.Info).Select(line => line.Text);

    public void Dispose() => Stage.Dispose();

    /// <summary>Enciphers the tables as the build does, with the list that names them, and adds the texts.</summary>
    public static string BuildTables()
    {
        string folder = Directory.CreateTempSubdirectory("skillet-tables-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
        Directory.CreateDirectory(Path.Combine(folder, "FileConfigsV2"));
        List<object> files = [];
        foreach (TableFile file in GameConfigManager.Files)
        {
            File.WriteAllText(Path.Combine(folder, "FileConfigsV2", file.Name), EncryptUtils.EncryptStringDefault(File.ReadAllText(Path.Combine(Tables, file.Name))));
            files.Add(new { id = file.Name, file_name = file.Name, version = 1, in_build_path = "FileConfigsV2" });
        }
        Directory.CreateDirectory(Path.Combine(folder, "texts"));
        foreach (string texts in Directory.GetFiles(Path.Combine(Root, "content", "texts"))) File.Copy(texts, Path.Combine(folder, "texts", Path.GetFileName(texts)));
        File.WriteAllText(Path.Combine(folder, "metas.json"), Json.Write(new { loadings = files, restaurants = Array.Empty<object>() }));
        return folder;
    }

    static string FindRoot()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "SkilletStorm.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
