namespace SkilletStorm;

/// <summary>Takes the player's name and picture to the server, and knows whether to ask for a name.</summary>
public static partial class ProfileManager
{
    const string RetryKey = "need_retry_push_profile_data", Nameless = "Chef";
    const int ShortestName = 3;

    /// <summary>The popup that asks for a name was shown in this run.</summary>
    public static bool haveShowPopup { get; private set; }

    static ProfileManager() => StageHost.Stopped += () => haveShowPopup = false;

    static DataCurrency Currency => DataManager.GetDataModel().currency;

    public static void SetHaveShowPopup(bool shown) => haveShowPopup = shown;

    public static void PushProfileData(string inputName, int avatarId, string? avatarUrl, Action? onSuccess, Action? onError) =>
        APIHandler.SendPost(new APIUserChangeProfile(inputName.Trim(), avatarId, avatarUrl), answer =>
        {
            if (!answer.IsSucessRequest())
            {
                onError?.Invoke();
                return;
            }
            UserChangeNameCount();
            onSuccess?.Invoke();
        }, (_, _) => onError?.Invoke());

    /// <summary>Sends again what did not get through.</summary>
    public static void NeedCheckAndDoRetryPush()
    {
        if (!NeedRetryPushProfileData() || !DataLoginUtils.IsLoginedServer()) return;
        var social = DataManager.GetDataModel().social;
        PushProfileData(DataLoginUtils.SyncFullName, social.avatarId, social.avatarUrl, () => SetNeedRetryPushData(false), () => SetNeedRetryPushData(true));
    }

    public static bool NeedRetryPushProfileData() => Settings.GetInt(RetryKey) == 1;

    public static void SetNeedRetryPushData(bool flag) => Settings.Set(RetryKey, flag ? 1 : 0);

    public static bool IsUserChangedName() => Currency is { NameChangedTimes: >= 1, NameChangedTimes2: > 0 };

    public static void UserChangeNameCount()
    {
        Currency.NameChangedTimes++;
        Currency.NameChangedTimes2++;
    }

    /// <summary>The player has chosen a name, even if the server has not heard of it yet.</summary>
    public static bool KeepsOwnProfile() => IsUserChangedName() || NeedRetryPushProfileData();

    /// <summary>The name that everybody begins with.</summary>
    public static bool IsNameless(string name) => name.Equals(Nameless, StringComparison.OrdinalIgnoreCase);

    public static bool IsValidName(string? name) => !string.IsNullOrEmpty(name) && name.Length >= ShortestName
        && name.Length <= GameConfigManager.Instance.tableGlobal.nameMaxLength && !GameUtils.HasSpecialChars(name);

    /// <summary>Once in a run, until the player has a name.</summary>
    public static bool NeedShowChangeProfile()
    {
        var name = DataLoginUtils.SyncFullName;
        var hasOwnName = IsValidName(name) && !name.Contains("Guest", StringComparison.Ordinal);
        var isFirstChange = !hasOwnName && Currency.NameChangedTimes2 == 0 || Currency.NameChangedTimes == 0;
        return IsUnlocked() && isFirstChange && !haveShowPopup && !DataLoginUtils.IsSignedIn
            && ProfileController.ChangedNameCount < 1 && name is "" or Nameless;
    }

    /// <summary>For features that cannot do without a name.</summary>
    public static bool NeedShowChangeProfile2() =>
        NeedShowChangeProfile() || IsUnlocked()
            && (DataLoginUtils.SyncFullName == "" || IsNameless(DataLoginUtils.SyncFullName));

    static bool IsUnlocked() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockProfile);
}
