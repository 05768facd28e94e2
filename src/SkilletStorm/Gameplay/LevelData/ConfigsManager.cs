using Hearthkit;

namespace Gameplay;

/// <summary>Answers from the settings that all restaurants share and from those of each.</summary>
public sealed partial class ConfigsManager : SingletonTiny<ConfigsManager>
{
    readonly Dictionary<int, GameplayConfig> gameplayConfigs = [];
    Configs? main;

    public ConfigsManager() => LoadWholeConfig();

    /// <summary>What is the same in all restaurants.</summary>
    public Configs Main => main ?? (LoadWholeConfig() ? main! : throw new InvalidDataException($"Cant load {WholeFile}"));

    static string WholeFile => BroiloUtilities.FileId(0, BroiloUtilities.WHOLE_CONFIGS_FILENAME);

    /// <summary>False when the file cannot be read; the next call tries again.</summary>
    public bool LoadWholeConfig()
    {
        if (main != null) return true;
        main = BroiloUtilities.ReadFile<Configs>(0, BroiloUtilities.WHOLE_CONFIGS_FILENAME);
        if (main == null) return false;
        APIManager.Instance.SetupSounds(main.females, main.males);
        return true;
    }

    /// <summary>False when the file cannot be read; the next call tries again.</summary>
    public bool LoadGameplayConfig(int rest)
    {
        if (gameplayConfigs.ContainsKey(rest)) return true;
        var config = BroiloUtilities.ReadFile<GameplayConfig>(rest, BroiloUtilities.GAMEPLAY_CONFIGS_FILENAME);
        if (config == null) return false;
        gameplayConfigs[rest] = config;
        return true;
    }

    /// <summary>The settings of the restaurant being played, unless another is given.</summary>
    public GameplayConfig GetRestConfig(int rest = -1)
    {
        if (rest < 1) rest = GameplayManager.CurrentRestaurant;
        if (gameplayConfigs.TryGetValue(rest, out var config) || (LoadGameplayConfig(rest) && gameplayConfigs.TryGetValue(rest, out config))) return config;
        throw new InvalidDataException($"(Impossible!) Cant load rest configs of rest: {rest}");
    }

    /// <summary>Lets go of the settings of one restaurant, -1 of all.</summary>
    public void Reset(int rest = -1) => BroiloUtilities.DisposeDictionary(gameplayConfigs, rest);

    /// <summary>The file with the settings of a restaurant.</summary>
    public string GetFilepath(int rest = -1) =>
        BroiloUtilities.FileId(rest < 1 ? GameplayManager.CurrentRestaurant : rest, BroiloUtilities.GAMEPLAY_CONFIGS_FILENAME);

    /// <summary>For tests and tools, which have no files.</summary>
    internal void Set(Configs main, int rest, GameplayConfig config) => (this.main, gameplayConfigs[rest]) = (main, config);
}
