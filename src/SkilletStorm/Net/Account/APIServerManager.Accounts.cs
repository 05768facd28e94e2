namespace SkilletStorm;

// Linking an account that the player has elsewhere. Until the server has agreed, the old one stays in use.
public sealed partial class APIServerManager
{
    const int ProofRefused = 403;

    /// <summary>The player is with the outside service, or the login waits for what is still to be saved.</summary>
    bool isSigningIn;

    /// <summary>The service has given a new proof, and no login has succeeded since.</summary>
    bool isProvenAnew;

    /// <summary>The player has pressed a button for it. What the game tries by itself fails in silence.</summary>
    bool isAwaited;

    /// <summary>A second click must not take the place of the first, whose answer may bring a gift.</summary>
    bool IsLinking => isSigningIn || login is APILoginByCloud;

    public static SocialPlatformManager socialManager => SocialPlatformManager.Instance;

    /// <summary>Links the account. An event without a result says that it did not happen.</summary>
    public void LoginByFacebook()
    {
        isAwaited = true;
        if (!ENABLE)
        {
            Tween.Delay(0).InRealTime().Finally(TellNoLogin);
            return;
        }
        if (IsLinking) return;
        var facebook = socialManager.facebookManager;
        if (facebook.IsLoggedIn() && Data.social.fbId != "")
        {
            StopSyncAfterSeconds();
            SendAPILoginByFacebook();
            TrackConnection();
            return;
        }
        isSigningIn = true;
        facebook.OnSignIn(_ =>
        {
            StopSyncAfterSeconds();
            facebook.OnGetFBInfo(profile =>
            {
                isSigningIn = false;
                if (profile is not { id: { Length: > 0 }, name: { Length: > 0 } })
                {
                    StayAsBefore(DataLoginUtils.IsLoginedServer());
                    return;
                }
                LoginFacebookCallBack(profile);
                TrackConnection();
            });
        });
    }

    /// <summary>Somebody has just signed in.</summary>
    public void LoginFacebookCallBack(FBProfile profile)
    {
        StopSyncAfterSeconds();
        EventManager.RaiseBeforeLoginEvent();
        var (social, facebook) = (Data.social, socialManager.facebookManager);
        (social.fbId, social.fbName, social.fbToken) = (profile.id!, profile.name!, facebook.AccessToken);
        social.fbAvatarUrl = FacebookManager.GetPictureUrl(profile.id!);
        if (!string.IsNullOrEmpty(profile.email)) DataLoginUtils.FBEmail = profile.email;
        FetchFriends(null);
        SendAPILoginByFacebook();
    }

    public void LoginByApple()
    {
        isAwaited = true;
        if (!ENABLE)
        {
            Tween.Delay(0).InRealTime().Finally(TellNoLogin);
            return;
        }
        if (IsLinking) return;
        isSigningIn = true;
        socialManager.appleManager.TryQuickLogin((id, name, token) =>
        {
            isSigningIn = false;
            StopSyncAfterSeconds();
            if (string.IsNullOrEmpty(id))
            {
                StayAsBefore(DataLoginUtils.IsLoginedServer());
                return;
            }
            var social = Data.social;
            (social.appleId, social.appleName, social.appleToken) = (id, name ?? "", token ?? "");
            SendAPILoginByApple();
        });
    }

    public void SendAPILoginByFacebook() => SaveGuest(() => SendCloudLogin(LOGIN_TYPE.FACEBOOK));

    public void SendAPILoginByApple() => SaveGuest(() => SendCloudLogin(LOGIN_TYPE.APPLE));

    /// <summary>
    /// A log-out brings back what the server has of the guest. So it gets the rest before he becomes somebody else, and one whom it has never seen gets an
    /// account for it. The login goes on whatever comes of that.
    /// </summary>
    void SaveGuest(Action logIn)
    {
        if (DataLoginUtils.SyncLoginType > (int)LOGIN_TYPE.DEVICE)
        {
            logIn();
            return;
        }
        isSigningIn = true;
        if (DataLoginUtils.IsLoginedServer()) PushGuest(logIn, true);
        else Send(new APILoginByDevice(), answer =>
        {
            if (answer.IsSucessRequest() && answer.needForcePush == 1) OnDeviceAnswer(answer); // an older game of this device stays as it is
            StopSyncAfterSeconds();
            PushGuest(logIn, true);
        }, () => PushGuest(logIn, true));
    }

    /// <param name="isFirst">The rest follows, as the whole save does not hold everything.</param>
    void PushGuest(Action logIn, bool isFirst)
    {
        if (DataLoginUtils.UserIdOfSave == 0) GoOn(logIn);
        else if (!PushUnsent(OnPushed)) PushStars();

        void OnPushed(APIPushDataResult? answer)
        {
            StopSyncAfterSeconds();
            if (answer?.IsSucessRequest() != true) GoOn(answer?.showChoicePopup == 1 ? TellNoLogin : logIn); // that question comes first
            else if (isFirst) PushGuest(logIn, false);
            else PushStars();
        }

        void PushStars() => WorldTourUserDataManager.PushBeforeLeaving(_ => GoOn(logIn));

        void GoOn(Action then)
        {
            isSigningIn = false;
            then();
        }
    }

    /// <param name="asNew">The account here belongs to somebody else: this one gets its own.</param>
    void SendCloudLogin(LOGIN_TYPE type, bool asNew = false) =>
        Send(type == LOGIN_TYPE.FACEBOOK ? new APILoginByFacebook(Data.social, asNew) : new APILoginByApple(Data.social, asNew),
            answer => OnCloudAnswer(type, answer), () => OnNoCloudLogin(type));

    void OnCloudAnswer(LOGIN_TYPE type, APILoginResult answer)
    {
        if (!answer.IsSucessRequest())
        {
            if (answer.reloginAsNew == 1) SendCloudLogin(type, true);
            else if (answer.status == ProofRefused && !isProvenAnew) ProveAnew(type);
            else OnNoCloudLogin(type);
            return;
        }
        isProvenAnew = isAwaited = false;
        if (DataLoginUtils.SyncLoginType == (int)type) answer.firstLoginCloud = 0; // new to the server, but not to the player, who has had the gift
        TimeUtils.SyncServerTime(answer.serverTime);
        var isFacebook = type == LOGIN_TYPE.FACEBOOK;
        if (!isFacebook) Data.social.avatarUrl = answer.avatar_url;
        else if (answer.firstLoginCloud == 1) InviteManager.SendAPIInviteSetInviteMe();
        // The picture of the account itself, until the player picks another.
        Data.social.avatarId = isFacebook && answer.firstLoginCloud == 1 && Data.social.fbAvatarUrl != "" ? -1 : answer.avatar_id;
        if (!ProfileManager.KeepsOwnProfile()) DataLoginUtils.SyncFullName = answer.fullName;
        DataLoginUtils.SyncLoginType = (int)type;
        Tell(() => EventManager.RaiseAfterLoginEvent(answer, true));
        if (answer.showChoicePopup == 1)
        {
            StopSyncAfterSeconds();
            DoChooseDataAuto(answer, () => TakeCloudAccount(answer));
            return;
        }
        DataSyncUtils.CacheLastUserId();
        TakeCloudAccount(answer);
        if (answer.needForcePush == 1) DataSyncUtils.HandleDataForRoyalPassConflict(answer.allDatas);
        GoOnWithSave(answer);
    }

    /// <summary>A server that has begun anew knows no old proof, and neither does another one.</summary>
    void ProveAnew(LOGIN_TYPE type)
    {
        isSigningIn = true;
        if (type == LOGIN_TYPE.FACEBOOK) socialManager.facebookManager.OnSignIn(end => Take(end.Id, end.Token));
        else socialManager.appleManager.TryQuickLogin((id, _, token) => Take(id, token));

        void Take(string? id, string? token)
        {
            isSigningIn = false;
            var social = Data.social;
            if (string.IsNullOrEmpty(token) || id != (type == LOGIN_TYPE.FACEBOOK ? social.fbId : social.appleId))
            {
                var mayComeLater = Services.HasSignIn && string.IsNullOrEmpty(id);
                if (mayComeLater || DataLoginUtils.SyncLoginType != (int)type) OnNoCloudLogin(type);
                else LoginByDevice(); // here nobody will ever prove it
                return;
            }
            isProvenAnew = true;
            if (type == LOGIN_TYPE.FACEBOOK) social.fbToken = token;
            else social.appleToken = token;
            SendCloudLogin(type);
        }
    }

    void TakeCloudAccount(APILoginResult answer)
    {
        var isNamed = answer.showChoicePopup == 1 && !IsOwn(answer) && !ProfileManager.IsNameless(answer.fullName); // a guest does not name it anew
        DataLoginUtils.SyncUserId = answer.userId;
        TakeAccount(answer);
        if (!isNamed && ProfileManager.KeepsOwnProfile() && !ProfileManager.IsNameless(DataLoginUtils.SyncFullName)) PushProfile();
        else DataLoginUtils.SyncFullName = answer.fullName;
        CheckSendFriendDataToServer();
    }

    void OnNoCloudLogin(LOGIN_TYPE type) => StayAsBefore(DataLoginUtils.IsLoginedServer() && DataLoginUtils.SyncLoginType != (int)type);

    /// <param name="isIn">The player still is in, by the account that he had.</param>
    void StayAsBefore(bool isIn)
    {
        if (isIn) DoSyncAfterSeconds();
        else DoRetryLogin();
        TellNoLogin();
    }

    void TellNoLogin()
    {
        if (isAwaited) TipText.Create(null, TipDirection.Up, "unexpected_error_msg");
        isAwaited = false;
        EventManager.RaiseAfterLoginEvent(null, true);
    }

    static void TrackConnection()
    {
        DailyQuestManager.TrackConnectFacebook();
        var newest = DataManager.GetInstance().GetNewestResData();
        GameAnalyticManager.TrackEvent("Connected_Facebook", new() { ["rest_id"] = newest.Id, ["gem"] = Data.currency.Gems, ["level"] = newest.Levels });
    }

    // Friends who play too

    public void CheckSendFriendDataToServer()
    {
        if (DataLoginUtils.SyncLoginType != (int)LOGIN_TYPE.FACEBOOK) return;
        if (DataLoginUtils.FetchFBFriendData == 1) SendAPIFacebookFriendAdd();
        else if (socialManager.facebookManager.IsLoggedIn()) FetchFriends(SendAPIFacebookFriendAdd);
    }

    static void FetchFriends(Action? onFetched)
    {
        var facebook = socialManager.facebookManager;
        facebook.ClearFriendDatas();
        facebook.GetAllFBFriend("", () =>
        {
            (DataLoginUtils.FBFriendData, DataLoginUtils.FetchFBFriendData) = (facebook.FBFriendListToJson(), 1);
            onFetched?.Invoke();
        });
    }

    /// <summary>They go again with the next login if the server did not take them.</summary>
    static void SendAPIFacebookFriendAdd()
    {
        if (DataLoginUtils.FBFriendData == "") return;
        APIHandler.SendPost(new APIFriendFaceBookAdd(DataLoginUtils.FBFriendData), answer =>
        {
            if (answer.IsSucessRequest()) DataLoginUtils.FBFriendData = "";
        });
    }
}
