/*
 * Keeps a login in two places: the plain values in one immutable record, written whole to Settings
 * as JSON, and the two tokens under their own keys in Secrets. Load has to come first, since a new
 * instance starts with an empty record and its first plain setter would overwrite the stored one.
 */
namespace SkilletStorm;

/// <summary>A login as one record, stored at every change. What proves who the player is lies with the secrets.</summary>
public sealed class APILoginData
{
    const string Key = nameof(APILoginData), TokenKey = Key + ".fbToken", CodeKey = Key + ".googleAuthCode";

    Stored stored = new();

    sealed record Stored(int userId = 0, string deviceId = "", string fbName = "", int fbId = 0, string googleName = "", string googleId = "",
        string syncTime = "", int loginType = 0);

    public int UserId { get => stored.userId; set => Save(stored with { userId = value }); }
    public string DeviceId { get => stored.deviceId; set => Save(stored with { deviceId = value }); }
    public string FbName { get => stored.fbName; set => Save(stored with { fbName = value }); }
    public int FbId { get => stored.fbId; set => Save(stored with { fbId = value }); }
    /// <summary>
    /// Empty goes to Secrets as null and null comes back as empty, so callers never see null.
    /// </summary>
    public string FbToken { get => Secrets.Get(TokenKey) ?? ""; set => Secrets.Set(TokenKey, value == "" ? null : value); }
    public string GoogleName { get => stored.googleName; set => Save(stored with { googleName = value }); }
    public string GoogleId { get => stored.googleId; set => Save(stored with { googleId = value }); }
    public string GoogleAuthCode { get => Secrets.Get(CodeKey) ?? ""; set => Secrets.Set(CodeKey, value == "" ? null : value); }
    public string SyncTime { get => stored.syncTime; set => Save(stored with { syncTime = value }); }
    public int LoginType { get => stored.loginType; set => Save(stored with { loginType = value }); }

    /// <summary>Without a stored one it begins empty, also of the secrets that a wiped one left.</summary>
    public static APILoginData Load()
    {
        if (Settings.GetText(Key) is { Length: > 0 } text) return new() { stored = Json.Read<Stored>(text) ?? new() };
        var empty = new APILoginData { FbToken = "", GoogleAuthCode = "" };
        // Writing the empty record now matters: otherwise the next Load would again find no text
        // and blank tokens set in the meantime.
        empty.Save(new());
        return empty;
    }

    /// <summary>
    /// The assignment inside the call updates memory first, then the whole record is written:
    /// setting UserId to 7 rewrites all eight values.
    /// </summary>
    void Save(Stored changed) => Settings.Set(Key, Json.Write(stored = changed));
}

/// <summary>A device in short.</summary>
public sealed class OtherInfo
{
    public string os = "", language = "", device_name = "";
}
