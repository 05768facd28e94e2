namespace SkilletStorm;

/// <summary>Who the player is for the server. All of it stays on this device.</summary>
public static partial class DataLoginUtils
{
    /// <summary>The server's failure was shown in this run.</summary>
    public static bool isShowServerErrorPopup;

    static DataLoginUtils() => StageHost.Stopped += () => isShowServerErrorPopup = false;

    /// <summary>0 until the server knows the player.</summary>
    public static int SyncUserId
    {
        get => Settings.GetInt("SyncUserId");
        set
        {
            Settings.Set("SyncUserId", value);
            GameAnalyticManager.SetPlayerValue("SERVER_USER_ID", DataUtils.Key(value));
            GameAnalyticManager.SetDeviceRamProperty();
            GameAnalyticManager.SetBoostProperty();
        }
    }

    /// <summary>A <see cref="LOGIN_TYPE"/>, -1 before any login.</summary>
    public static int SyncLoginType { get => Settings.GetInt("SyncLoginType", -1); set => Settings.Set("SyncLoginType", value); }

    /// <summary>The name that other players see.</summary>
    public static string SyncFullName
    {
        get => Settings.GetText("SyncFullName");
        set
        {
            Settings.Set("SyncFullName", value);
            Services.Push.Tag("SERVER_FULLNAME", value);
        }
    }

    /// <summary>For texts that address the player, who may not have chosen a name.</summary>
    public static string SyncFullNameWithDefaultName =>
        SyncFullName == "" || ProfileController.ChangedNameCount < 1 ? I18nExtension.GetTextI18n("Notification/chef_name") : SyncFullName;

    public static string PlayerCountry { get => Settings.GetText("country", "United States"); set => Settings.Set("country", value); }

    /// <summary>Empty until the country was looked up.</summary>
    public static string PlayerCountryCode { get => Settings.GetText("countryCode"); set => Settings.Set("countryCode", value); }

    public static string ReferralCode { get => Settings.GetText("player_referal_code"); set => Settings.Set("player_referal_code", value); }

    public static int IsBanned { get => Settings.GetInt("IsBn"); set => Settings.Set("IsBn", value); }

    /// <summary>Made once and kept, also when the save is replaced.</summary>
    public static string GetDeviceID()
    {
        var id = Settings.GetText("SyncDeviceId");
        if (id != "") return id;
        id = App.DeviceId != "" ? App.DeviceId : Guid.NewGuid().ToString("N");
        Settings.Set("SyncDeviceId", id);
        return id;
    }

    /// <summary>What the server calls the account.</summary>
    public static string GetUserName() => (LOGIN_TYPE)SyncLoginType switch
    {
        LOGIN_TYPE.FACEBOOK => DataManager.GetDataModel().social.fbId,
        LOGIN_TYPE.APPLE => DataManager.GetDataModel().social.appleId,
        _ => GetDeviceID(),
    };

    public static bool IsLoginedServer() => SyncUserId != 0;

    public static bool IsDisableLogIn() => GameConfigManager.Instance.tableGlobal.disable_login_fb == 1;

    public static bool IsDisableLogOut() => GameConfigManager.Instance.tableGlobal.disable_logout_fb == 1;

    /// <summary>Only one way to sign in is offered.</summary>
    public static bool IsMultipleLoginOption() => false;

    /// <summary>The player's number as the support asks for it.</summary>
    public static string GetUserIdSetting() => (GameUtils.IsNewUserEconomy() ? "E" : "") + DataUtils.Key(SyncUserId);

    public static void SetKeyShowPopupError() => isShowServerErrorPopup = true;

    /// <summary>Recommends to sign in, then goes on. There is no account to sign in to yet.</summary>
    public static void ShowLoginPopup(Action? next) => next?.Invoke();
}
