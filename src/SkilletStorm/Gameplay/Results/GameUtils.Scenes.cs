namespace SkilletStorm;

// Which scene the player is in.
public static partial class GameUtils
{
    public static bool InSceneDownloadData() => Scenes.Active == "DownloadData";
    public static bool InSceneMap() => Scenes.Active == "SceneMap";
    public static bool InSceneGamePlay() => Scenes.Active == "Blank";
}
