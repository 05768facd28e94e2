namespace SkilletStorm;

public static class SceneName
{
    /// <summary>The title.</summary>
    public const string SCENE_START_GAME = "StartGame";
    /// <summary>The start-up with its moving bar.</summary>
    public const string SCENE_DOWNLOAD_DATA = "DownloadData";
    public const string SCENE_MAP = "SceneMap";
    /// <summary>Hosts a level.</summary>
    public const string SCENE_BLANK = "Blank";
    public const string SCENE_EMPTY = "Gameplay";
}
