namespace SkilletStorm;

/// <summary>A request to the server: its path and the fields that are posted.</summary>
public abstract partial class APIBase
{
    double sentAt;

    /// <summary>Whether the access token goes with it.</summary>
    public bool NeedAuthenticate = true;

    /// <param name="withDevice">False for requests that say nothing about the device.</param>
    protected APIBase(bool withDevice = true)
    {
        if (!withDevice) return;
        AddField("device_id", DataLoginUtils.GetDeviceID());
        AddField("app_ver", App.Version);
    }

    public abstract string protocol { get; }

    /// <summary>Tries that got no answer. Each of them may have arrived.</summary>
    public int Failures { get; internal set; }

    /// <summary>It is not tried again, and fails.</summary>
    public bool IsGivenUp { get; set; }

    public List<KeyValuePair<string, string?>> data { get; } = [];

    public void AddField(string name, string? value) => data.Add(new(name, value ?? ""));

    public void AddField(string name, int value) => AddField(name, DataUtils.Key(value));

    protected void AddUserInfoParams()
    {
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("username", DataLoginUtils.GetUserName());
        AddField("login_type", DataLoginUtils.SyncLoginType);
    }

    /// <summary>As the user fields, with the name that the server gave the account at the login.</summary>
    protected void AddAccountParams()
    {
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("username", DataLoginUtils.SyncUserName);
        AddField("login_type", DataLoginUtils.SyncLoginType);
    }

    internal void SetTimeStart() => sentAt = Clock.Real;

    /// <summary>Seconds since the last attempt was sent.</summary>
    public float GetTimeElapsed() => (float)(Clock.Real - sentAt);
}
