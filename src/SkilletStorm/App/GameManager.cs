namespace SkilletStorm;

/// <summary>The application: it lives as long as the program runs.</summary>
public sealed partial class GameManager : SingletonPersistent<GameManager>
{
    /// <summary>Tells the server which level was started.</summary>
    public void SendAPIUserLastLevel(int rest_id, string lvlFormat) { }

    /// <summary>Tells the server which level was left.</summary>
    public void SendAPIUserQuitGame(int rest_id, string lvlFormat) { }
}
