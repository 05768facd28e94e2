namespace SkilletStorm;

/// <summary>
/// The player's outside accounts and avatar. They stay on the device. What signs the player in is not among the texts
/// but with the secrets.
/// </summary>
public sealed class DataSocial : DataManagerBase
{
    static readonly string[] credentials = ["fbToken", "googleAuthCode", "appleToken"];

    public override string StorageKeyPrefix => "social";

    public string fbId { get => GetString("fbId", ""); set => SetString("fbId", value); }
    public string fbName { get => GetString("fbName", ""); set => SetString("fbName", value); }
    public string fbToken { get => GetSecret("fbToken"); set => SetSecret("fbToken", value); }
    public string avatarUrl { get => GetString("avatarUrl", ""); set => SetString("avatarUrl", value); }
    public string fbAvatarUrl { get => avatarUrl; set => avatarUrl = value; }
    public string googleAvatarUrl { get => avatarUrl; set => avatarUrl = value; }
    public string googleId { get => GetString("googleId", ""); set => SetString("googleId", value); }
    public string googleName { get => GetString("googleName", ""); set => SetString("googleName", value); }
    public string googleAuthCode { get => GetSecret("googleAuthCode"); set => SetSecret("googleAuthCode", value); }
    public string appleId { get => GetString("appleId", ""); set => SetString("appleId", value); }
    public string appleName { get => GetString("appleName", ""); set => SetString("appleName", value); }
    public string appleToken { get => GetSecret("appleToken"); set => SetSecret("appleToken", value); }
    public int avatarId { get => GetInt("avatarId", 0); set => SetInt("avatarId", value); }
    public string deviceId { get => GetString("deviceId", ""); set => SetString("deviceId", value); }

    /// <summary>After a logout: the next sign-in brings new ones.</summary>
    public void ForgetCredentials()
    {
        foreach (var key in credentials) SetSecret(key, "");
    }

    /// <summary>For exports: never with a credential.</summary>
    public override string StringValuesToJson()
    {
        foreach (var key in credentials) GetSecret(key);
        return base.StringValuesToJson();
    }

    /// <summary>A credential that an older save still holds as a text moves to the secrets.</summary>
    string GetSecret(string key)
    {
        if (Secrets.Get(SecretName(key)) is { } secret) return secret;
        var text = GetString(key);
        if (text != "") SetSecret(key, text);
        return text;
    }

    void SetSecret(string key, string value)
    {
        Secrets.Set(SecretName(key), value == "" ? null : value);
        if (HasKey(key)) Delete(key);
    }

    static string SecretName(string key) => "social_" + key;
}
