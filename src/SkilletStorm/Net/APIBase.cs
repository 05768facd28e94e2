namespace SkilletStorm;

/// <summary>A request to the server: its path and the fields that are posted.</summary>
public abstract partial class APIBase
{
    /// <summary>Whether the access token goes with it.</summary>
    public bool NeedAuthenticate = true;

    protected APIBase()
    {
        AddField("device_id", DataLoginUtils.GetDeviceID());
        AddField("app_ver", App.Version);
    }

    public abstract string protocol { get; }

    public List<KeyValuePair<string, string?>> data { get; } = [];

    public void AddField(string name, string? value) => data.Add(new(name, value ?? ""));

    protected void AddUserInfoParams()
    {
        AddField("user_id", DataUtils.Key(DataLoginUtils.SyncUserId));
        AddField("username", DataLoginUtils.GetUserName());
        AddField("login_type", DataUtils.Key(DataLoginUtils.SyncLoginType));
    }
}
