/*
 * Connects the manager to login, save choice, logout, network, scene and link events, and resets
 * or fetches what belongs to the player or the moment. Subscribe and Unsubscribe must list the
 * same handlers. The handlers share small helpers for invites, races, tournaments, offers and
 * stars, so a change to a helper reaches several of these moments.
 */
using Gameplay;
using LeaderBoard;

namespace SkilletStorm;

/// <summary>What starts anew when somebody logs in, chooses a save, comes online or enters a scene.</summary>
public sealed partial class GameManager
{
    /// <summary>
    /// Calling this twice without Unsubscribe between would run every handler twice per event.
    /// </summary>
    void Subscribe()
    {
        EventManager.onAfterLoginEvent += OnAfterLogin;
        EventManager.onAfterChooseDataEvent += OnAfterChooseData;
        EventManager.onAfterChooseDataEvent2 += OnAfterChooseData2;
        EventManager.onLogoutEvent += OnLogout;
        EventManager.onNewRestUnlocked += OnNewRestUnlocked;
        Scenes.Loaded += OnSceneLoaded;
        InternetManager.onNetWorkStateEvent += OnNetworkState;
        App.LinkOpened += onDeepLinkActivated;
    }

    /// <summary>
    /// Mirrors Subscribe: a handler missing here would keep this manager referenced and still be
    /// called after it is gone.
    /// </summary>
    void Unsubscribe()
    {
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        EventManager.onAfterChooseDataEvent -= OnAfterChooseData;
        EventManager.onAfterChooseDataEvent2 -= OnAfterChooseData2;
        EventManager.onLogoutEvent -= OnLogout;
        EventManager.onNewRestUnlocked -= OnNewRestUnlocked;
        Scenes.Loaded -= OnSceneLoaded;
        InternetManager.onNetWorkStateEvent -= OnNetworkState;
        App.LinkOpened -= onDeepLinkActivated;
    }

    void OnSceneLoaded(string scene)
    {
        // Both counters get the scene that is being left, so they must run before lastActiveScene
        // takes the new name.
        EventPopupManager.Instance.IncreaseMapCount(lastActiveScene);
        InviteManager.IncreaseMapCount(lastActiveScene);
        lastActiveScene = scene;
        // The blank scene clears leftovers of the session; the map scene, during a special event,
        // makes the event's restaurant the current one.
        if (scene == SceneName.SCENE_BLANK)
        {
            StarterPackManager.ResetShowPackFail();
            AudioManager.Instance?.ResetMusicMap();
        }
        else if (scene == SceneName.SCENE_MAP && EventSP.SpecialEventManager.IsPlaySpecialEvent())
            GameplayManager.CurrentRestaurant = EventSP.SpecialEventManager.mapCurrent;
    }

    static void OnNetworkState(NetStatus state)
    {
        // States other than NetVerified are ignored, so the retries and fetches wait for a
        // verified connection.
        if (state != NetStatus.NetVerified) return;
        ProfileManager.NeedCheckAndDoRetryPush();
        if (!PopupManager.Instance.IsActivePopup<UIEventLeaderBoard>()) APIEventManager.GetEventData(); // the next week takes the places away
        EventChampion.EventManager.FetchEventAndRewardEventIfNeed();
    }

    static void OnAfterLogin(APIResultBase? result, bool loginCloud)
    {
        // The type test also turns away null, and a failed login changes nothing.
        if (result is not APILoginResult login || !login.IsSucessRequest()) return;
        ProfileManager.SetHaveShowPopup(false);
        APIEventManager.GetEventData();
        // The value 1 means the player must still pick a save. Until then neither races nor stars
        // are touched, and OnAfterChooseData does the rest later.
        if (login.showChoicePopup == 1) return; // all else follows the choice
        FetchInvites();
        ResetRaces();
        PushStars();
    }

    static void OnAfterChooseData()
    {
        EventPopupManager.Instance.StartDownloadEventPopupData(null);
        FetchInvites();
        SpecialOfferManagerV2.ResetParseLastTimeActive();
        SpecialOfferManagerV2.ParseLastTimeActive();
        ResetTournaments();
        ResetRaces();
        PushStars();
    }

    /// <summary>
    /// Races are reset whichever save wins. The steps below the return run only when the local save
    /// was not chosen.
    /// </summary>
    static void OnAfterChooseData2(bool chooseLocal)
    {
        RirarerEdedu.EventManager.ResetAllIfNeed();
        ResetRaces();
        if (chooseLocal) return;
        // The invitation is renewed only if the current user differs from the last cached one.
        if (DataSyncUtils.IsLastCacheUserIdAndCurrentUserIdDiff()) EventRace1vs1.EventManager.RenewInvitation();
        ResetOffers();
        NotificationManager.CacheIsFirstTime();
    }

    static void OnLogout()
    {
        ProfileManager.SetHaveShowPopup(false);
        SpecialOfferManager.Reset();
        EventPopupManager.Instance.ResetListShowEventPopupIds();
        ResetOffers();
        SpecialOfferManagerV2.ResetParseLastTimeActive();
        ResetTournaments();
        // ResetRaces is not used here because it would also fetch the events again.
        EventRace1vs1.EventManager.ResetMatch();
        EventRace1vs1.EventManager.RenewInvitation();
        AnHourEvent.EventManager.ResetAll();
        TsmEvent.EventManager.ResetAll();
        // The server does not tell a newcomer that there are none, so what the last player has heard would stay.
        EventRace1vs1.EventManager.GetRaceEvent().SetEventData(null);
        AnHourEvent.EventManager.ForgetEvent();
        Social.Guild.GuildQuestManager.ForgetQuests();
    }

    static void OnNewRestUnlocked() => TsmEvent.EventManager.InitializeDataIfNeed();

    static void FetchInvites()
    {
        InviteManager.FetchInviteClaimData();
        InviteManager.FetchInviteMeData();
    }

    static void ResetRaces()
    {
        AnHourEvent.EventManager.ResetAllAndFetchEventIfNeed();
        EventRace1vs1.EventManager.ResetAllAndFetchEventIfNeed();
    }

    /// <summary>
    /// Each reset comes before the setup or fetch of the same event, which would otherwise lose its
    /// new data. The logout handler also runs this, so it fetches the championship too.
    /// </summary>
    static void ResetTournaments()
    {
        APIEventManager.ResetAll();
        RirarerEdedu.EventManager.ResetAll();
        RirarerEdedu.EventManager.SetupData();
        EventChampion.EventManager.ResetAll();
        EventChampion.EventManager.FetchEvent();
    }

    /// <summary>
    /// These static values outlive a change of player, so losses counted for one must not carry
    /// over to the next.
    /// </summary>
    static void ResetOffers()
    {
        StarterPackV2Manager.autoPopupCalled = false;
        BoostRecommendLogic.countLevelLose = 0;
        GemSpecialOfferManager.countLevelLose = 0;
    }

    /// <summary>
    /// The total is read at the time of the call, so the right save must be in place first. The
    /// leaderboard is refreshed in the callback, if it is open.
    /// </summary>
    static void PushStars() =>
        LeaderBoard.LeaderBoardManager.PushTotalKeys(DataManager.GetInstance().GetTotalStarAllRest(), () => UILeaderBoard.Instance?.UpdateLeaderBoard());
}
