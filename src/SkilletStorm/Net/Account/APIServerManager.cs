namespace SkilletStorm;

/// <summary>
/// Signs the player in and keeps the save on the server. Without a server it does nothing, and the save stays on the device.
/// </summary>
public sealed partial class APIServerManager : SingletonPersistent<APIServerManager>
{
    /// <summary>Always there, so that every scene can sign in.</summary>
    public static new APIServerManager Instance =>
        IsInstanced ? SingletonPersistent<APIServerManager>.Instance : new Node(nameof(APIServerManager)).Add<APIServerManager>();

    /// <summary>There is a server.</summary>
    public static bool ENABLE => APIConstants.API_URL_CONFIG != "";

    /// <summary>The kind of the account, as the server names it.</summary>
    public static string userType { get; private set; } = "";

    /// <summary>The server's note about another device. It is sent back with the next news of this one.</summary>
    public static int sync_other_device { get; private set; }

    static APIServerManager() => StageHost.Stopped += () => (userType, sync_other_device) = ("", 0);

    static DataModel Data => DataManager.GetDataModel();

    /// <summary>A feature that fails over the news must not end the login.</summary>
    static void Tell(Action news)
    {
        try
        {
            news();
        }
        catch (Exception exception)
        {
            DataUtils.LogException(exception);
        }
    }

    static void TrackEvent(string name)
    {
        if (!GameConfigManager.IsInstanced || GameConfigManager.Instance.tableGlobal.enable_tracking_sync_data != 0) GameAnalyticManager.TrackEventWithBB(name);
    }

    static void CheckCreateAndSaveDynamicLink() => InviteManager.NeedCreateAndSaveInviteLink();
}
