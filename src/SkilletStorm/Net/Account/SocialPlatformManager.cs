using Hearthkit;

namespace SkilletStorm;

/// <summary>The accounts that players have elsewhere.</summary>
public sealed class SocialPlatformManager : SingletonTiny<SocialPlatformManager>
{
    public FacebookManager facebookManager { get; } = new();
    public AppleManager appleManager { get; } = new();

    public SocialPlatformManager() => EventManager.onLogoutEvent += OnLogOutEvent;

    void OnLogOutEvent()
    {
        (DataLoginUtils.FBFriendData, DataLoginUtils.FetchFBFriendData) = ("", 0);
        facebookManager.ClearFriendDatas();
    }
}

public sealed class AppleManager
{
    /// <summary>Answers with the id, the name and the proof of it; without an id when nobody signed in.</summary>
    public void TryQuickLogin(Action<string?, string?, string?> onFinish) =>
        Services.SignIn.SignIn(SignInKind.Apple, end => onFinish(end.Id, end.Name, end.Token));

    public bool IsLoggedIn() => DataManager.GetDataModel().social.appleId != "";
}
