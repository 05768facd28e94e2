namespace SkilletStorm;

/// <summary>Who the player is for the server. All of it stays on this device.</summary>
public static partial class DataLoginUtils
{
    const string LoginPopup = "Prefabs/UI/Map/UIRecomentLogin", AwaitedKey = "sync_save_awaited", ChoiceKey = "sync_choice", LastTimesKey = "sync_last_times",
        DeviceKey = "SyncDeviceId";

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

    /// <summary>
    /// The server's save is to replace an emptied one and has not arrived yet. The mark goes with the save that is replaced.
    /// </summary>
    public static bool IsSaveAwaited { get => Settings.GetInt(AwaitedKey) == 1; set => Settings.Set(AwaitedKey, value ? 1 : 0); }

    /// <summary>Whose save this is; 0 for an emptied one, and then the server sends its own.</summary>
    public static int UserIdOfSave => IsSaveAwaited ? 0 : SyncUserId;

    /// <summary>A <see cref="LOGIN_TYPE"/>, -1 before any login.</summary>
    public static int SyncLoginType { get => Settings.GetInt("SyncLoginType", -1); set => Settings.Set("SyncLoginType", value); }

    public static string SyncUserName { get => Settings.GetText("SyncUserName"); set => Settings.Set("SyncUserName", value); }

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

    /// <summary>One of two saves was chosen, and the server has not heard of it.</summary>
    public static bool IsChoiceUnheard { get => Settings.GetInt(ChoiceKey) == 1; set => Settings.Set(ChoiceKey, value ? 1 : 0); }

    /// <summary>
    /// The server's time of the account's newest save that this one goes on from: its own last push, or one that the player has seen beside his own.
    /// Another server has another account, and the times of all stay, so that he can come back. They go with the save.
    /// </summary>
    public static string SyncLastTime
    {
        get => GetLastTime(SyncUserId);
        set
        {
            var times = LastTimes;
            times[SyncUserId] = value;
            Settings.Set(LastTimesKey, Json.Write(times));
        }
    }

    /// <summary>The same for any account; "" for one that this save never belonged to.</summary>
    public static string GetLastTime(int userId) => LastTimes.GetValueOrDefault(userId, "");

    static Dictionary<int, string> LastTimes => Json.Read<Dictionary<int, string>>(Settings.GetText(LastTimesKey, "{}")) ?? [];

    /// <summary>1: the next push takes the whole save along, and that save wins over any other.</summary>
    public static int SyncForceLastDeviceId { get => Settings.GetInt("SyncForceLastDeviceId"); set => Settings.Set("SyncForceLastDeviceId", value); }

    /// <summary>1: the next push takes the whole save along.</summary>
    public static int SyncAllDatas { get => Settings.GetInt("SyncAllDatas"); set => Settings.Set("SyncAllDatas", value); }

    /// <summary>Opens the server to this player. It lies with the secrets, as does what renews it.</summary>
    public static string Token { get => Secrets.Get("Token") ?? ""; set => Secrets.Set("Token", value == "" ? null : value); }

    public static string RefreshToken { get => Secrets.Get("RefreshToken") ?? ""; set => Secrets.Set("RefreshToken", value == "" ? null : value); }

    public static int IsBanned { get => Settings.GetInt("IsBn"); set => Settings.Set("IsBn", value); }

    public static string ReferralCode { get => Settings.GetText("player_referal_code"); set => Settings.Set("player_referal_code", value); }

    public static string FBEmail { get => Settings.GetText("fb_email"); set => Settings.Set("fb_email", value); }

    /// <summary>The friends' ids that the server has yet to hear of.</summary>
    public static string FBFriendData { get => Settings.GetText("fb_friend_data"); set => Settings.Set("fb_friend_data", value); }

    /// <summary>1 once the list of friends was read.</summary>
    public static int FetchFBFriendData { get => Settings.GetInt("fetch_fb_friend_data"); set => Settings.Set("fetch_fb_friend_data", value); }

    public static string UserSegment
    {
        get => Settings.GetText("UserSegment");
        set
        {
            Settings.Set("UserSegment", value);
            Services.Push.Tag("USER_SEGMENT", value);
        }
    }

    /// <summary>Made once and kept, also when the save is replaced. With its copy among the secrets a lost save comes back from the server.</summary>
    public static string GetDeviceID()
    {
        var id = Settings.GetText(DeviceKey) is { Length: > 0 } own ? own : Secrets.Get(DeviceKey) ?? App.DeviceId;
        return id is "" or "Default" or "=" or "AndroidDefault" ? CreateNewDeviceID() : KeepDeviceID(id);
    }

    /// <summary>For a device without an id of its own, and when the server knows the old one as somebody else's.</summary>
    public static string CreateNewDeviceID() => KeepDeviceID($"{Environment.OSVersion.Platform}{Guid.NewGuid()}reskin");

    static string KeepDeviceID(string id)
    {
        Settings.Set(DeviceKey, id);
        Secrets.Set(DeviceKey, id);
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

    /// <summary>The player is in with the account by which friends know him. Where nobody can sign in, one from another server counts for nothing.</summary>
    public static bool IsSignedIn => Services.HasSignIn && SyncLoginType == (int)LOGIN_TYPE.FACEBOOK;

    /// <summary>Nobody is asked to sign in where there is nothing to sign in to.</summary>
    public static bool IsDisableLogIn() =>
        !Services.HasSignIn || !APIServerManager.ENABLE || GameConfigManager.Instance.tableGlobal.disable_login_fb == 1;

    public static bool IsDisableLogOut() => GameConfigManager.Instance.tableGlobal.disable_logout_fb == 1;

    /// <summary>Only one way to sign in is offered.</summary>
    public static bool IsMultipleLoginOption() => false;

    /// <summary>The player's number as the support asks for it.</summary>
    public static string GetUserIdSetting() => APIServerManager.userType + (GameUtils.IsNewUserEconomy() ? "E" : "") + DataUtils.Key(SyncUserId);

    public static void SetKeyShowPopupError() => isShowServerErrorPopup = true;

    public static bool IsShowServerError() => isShowServerErrorPopup;

    /// <summary>Recommends to sign in, then goes on.</summary>
    public static void ShowLoginPopup(Action? nextAction) => PopupManager.Instance.OpenPopupWindows(LoginPopup, onHideCallBack: nextAction);

    /// <summary>The gift for the first sign-in. Guests do not wait for its box.</summary>
    public static void ShowLoginReward(Vector2 start, Action? onClaim)
    {
        if (GameConfigManager.Instance.tableGlobal.reward_tut_login is not { } gift) return;
        var box = new RewardBox(gift.config, "LOGIN") { From = start, OnTaken = onClaim };
        if (!Gameplay.GameplayManager.IsLevelOn)
        {
            UIUtils.CreateGiftBox(box);
            return;
        }
        box.Pay(true);
        onClaim?.Invoke();
    }
}
