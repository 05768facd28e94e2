/*
 * Offers free hearts and shows the ways open to this player. SetUpWays picks the buttons from the
 * social unlock, team membership and sign-in state, on the first frame and again at each team data
 * event. A watched video leads through OnClickWatchAds to GiveHeart, which hands over one heart in
 * a gift box. The ask button leads to the team's chat or to joining a team, and the connect button
 * opens the login popup.
 */
namespace SkilletStorm;

/// <summary>Hearts that cost nothing: for watching a video, from the team, for signing in.</summary>
public sealed partial class UIFreeHeart : UIPopWindows
{
    const string adPlace = "HeartRecovery", Login = "Prefabs/UI/Map/UIRecomentLogin", SocialLocked = "Prefabs/UI/Map/social/UISocialUnlock";

    [FromTemplate] Button btnWatchAds = null!, btnAskHeart = null!, btnConnect = null!;
    [FromTemplate] Label txtAskHeart = null!, txtContent = null!;

    static AdsService Ads => Cores.ServiceContainer.Instance.AdsService;

    /// <summary>Whether any of the ways is open at all.</summary>
    public static bool CanHelp => Ads.IsRewardVideoAvailable(adPlace) || App.HasServer && SocialManager.IsUnlockSocial();

    protected override void OnCreated()
    {
        base.OnCreated();
        EventManager.onTeamDataEvent += OnTeamData;
    }

    protected override void OnDestroyed()
    {
        EventManager.onTeamDataEvent -= OnTeamData;
        base.OnDestroyed();
    }

    /// <summary>The player may have joined one from here.</summary>
    void OnTeamData(TeamData? before, TeamData? now) => SetUpWays();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnWatchAds.Clicked.Add(OnClickWatchAds);
        btnAskHeart.Clicked.Add(OnClickAskHeart);
        btnConnect.Clicked.Add(() => PopupManager.Instance.OpenPopupWindows(Login));
        SetUpWays();
    }

    void SetUpWays()
    {
        txtContent.Node.Active = DataLoginUtils.IsSignedIn;
        // While social features are locked, ShowAsk hides the ask button, so a player who is not
        // signed in gets the text and, unless login is disabled, the connect button. The video
        // button keeps its state.
        if (!SocialManager.IsUnlockSocial())
        {
            txtContent.Node.Active = !DataLoginUtils.IsSignedIn;
            ShowAsk(DataLoginUtils.IsSignedIn, "UIBuyHeart/ask_for_heart");
            return;
        }
        bool inTeam = SocialManager.Instance.IsJoinTeam(), once = SocialManager.IsJoinAnyTeamEver();
        // With a server, someone who was never in a team gets the button for joining one and no
        // video; without a server the video button is shown regardless.
        btnWatchAds.Node.Active = inTeam || once || !App.HasServer;
        txtContent.Node.Active &= btnWatchAds.Node.Active; // it speaks of the video
        if (inTeam || once) ShowAsk(DataLoginUtils.IsSignedIn, "UIBuyHeart/ask_for_heart");
        else ShowAsk(true, "UIBuyHeart/join_a_team");
    }

    /// <summary>Who cannot ask may connect first. Where nobody can, nobody has to.</summary>
    void ShowAsk(bool canAsk, string term)
    {
        canAsk |= DataLoginUtils.IsDisableLogIn();
        btnAskHeart.Node.Active = canAsk && App.HasServer && SocialManager.IsUnlockSocial();
        btnConnect.Node.Active = !canAsk;
        txtAskHeart.SetTextI18n(term);
    }

    protected override void OnFixedStep()
    {
        // Polled, since a video can become available or run out while the popup is open.
        if (btnWatchAds is { Node.ActiveInScene: true }) btnWatchAds.Node.Get<UIAdsButton>()?.SetAvailable(Ads.IsRewardVideoAvailable(adPlace));
    }

    void OnClickWatchAds()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice(title: "no_internet_connection", content: "please_check_internet");
            return;
        }
        // The button stays off while a video is pending, so a second tap cannot start another. The
        // first callback turns it on again, or the second when no video can be shown.
        btnWatchAds.Interactable = false;
        Ads.ShowRewardedVideo2(adPlace, isWatched =>
        {
            if (!this.IsAlive()) return;
            btnWatchAds.Interactable = true;
            if (isWatched) Schedule(GiveHeart, 0);
        }, canShow =>
        {
            if (canShow || !this.IsAlive()) return;
            btnWatchAds.Interactable = true;
            UIUtils.NoInternetNotice(title: "no_ads_available", content: "no_available_ads");
        });
    }

    void GiveHeart()
    {
        UIUtils.CreateGiftBox(new([new() { type = (int)REWARD_TYPE.HEART_ONE, quantity = 1 }], nameof(EVENT_NAME.WATCH_AD_MAP))
        {
            UpdateImmediately = true,
            OnTaken = () =>
            {
                // The popup stays open while hearts are missing, so another video can be watched.
                if (this.IsAlive() && HeartController.CheckMaxHeart()) OnClickBtnClose();
            },
        });
        DailyQuestManager.TrackWatchAd();
    }

    static void OnClickAskHeart()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (!GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.socialCfg)) PopupManager.Instance.OpenPopupWindows(SocialLocked);
        else if (!SocialManager.Instance.fetchDataSucess) UIUtils.UnexpectErrorNotice();
        else
        {
            // The same button serves asking and joining, so membership is read at the tap and
            // picks the tab.
            UIUtils.OpenSocial(SocialManager.Instance.IsJoinTeam() ? SOCIAL_TAB.CHAT : SOCIAL_TAB.JOIN_TEAM);
            SocialHelper.ResetChatNewMessage();
        }
    }
}
