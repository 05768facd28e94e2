/*
 * Chooses the starter configuration, asks for consent and push permission, and brings up the
 * tables and the services behind them. LoadStarterConfig runs just before the file lists are
 * fetched, since it sets how RemoteFileMetaValidator checks them. The questions to the player
 * start from CheckingGDPR, and the steps of the start do not wait for their answers.
 * ReadDataConfigure is static and needs nothing from the instance; without internet UpdateContent
 * calls it directly.
 */
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>What is read and asked on the way.</summary>
public sealed partial class GameStartPoint
{
    void LoadStarterConfig()
    {
        GameAnalyticManager.TrackEventWithBB("Load_Starter_Config");
        // Without internet Config keeps what it has, which is fallbackConfig since OnCreated, and
        // the flags of the validator are not touched.
        if (!InternetManager.Instance.HasInternet())
        {
            StageLog.Info("Offline: the starter configuration of the build holds");
            return;
        }
        // Stays null when the remote text is empty or parsing throws; both count as an error below
        // and lead to fallbackConfig.
        StarterConfig? read = null;
        try
        {
            var text = FirebaseController.GetRemoteConfigValue(CONFIG_REMOTE_KEY);
            if (text != "") read = Json.Read<StarterConfig>(text);
        }
        catch (Exception e)
        {
            StageLog.Warning("LoadStarterConfig error: " + e.Message);
        }
        GameAnalyticManager.TrackEventWithBB(read != null ? "Load_Starter_Config_Success" : "Load_Starter_Config_Error");
        Config = read ?? fallbackConfig;
        (RemoteFileMetaValidator.IgnoreValidate, RemoteFileMetaValidator.IgnoreHash) = (Config.IgnoreValidate, Config.IgnoreHash);
    }

    static void CheckingGDPR()
    {
        var config = FirebaseController.Instance.GlobalRemoteConfig;
        ConsentManager.Log("enable_gdpr_prompt " + config.enable_gdpr_prompt);
        // The push question comes after the consent check, in its callback, and whatever the
        // result: the argument is ignored. So the two do not compete for the screen.
        if (config.enable_gdpr_prompt == 1) GoogleConsentManager.Instance.Checking(_ => CheckAskPushPermission(config));
        else CheckAskPushPermission(config);
    }

    static void CheckAskPushPermission(GlobalRemoteConfig config)
    {
        if (config.enable_ask_push_permission == 1) DeviceNotification.CheckAskForPushPermission();
    }

    /// <summary>Reads the tables and brings up all that depends on them. A failure ends the list, not the start.</summary>
    public static void ReadDataConfigure()
    {
        TimeMeasure.Instance.LogWithSinceTime("ReadDataConfigure");
        try
        {
            // The tables come first, as later calls build on them. The first exception skips all
            // calls after it: if DoLogin throws, the word filter, the invites and the build info
            // are not set up in this run.
            GameConfigManager.Instance.Init();
            OneSignalController.Instance.DoInit();
            SocialManager.Instance.Start();
            APIServerManager.Instance.DoLogin();
            APIItemMapSupport.RecheckAllRestKey();
            MaxSdkController.Instance.Initialize();
            GameManager.Instance.NeedCheckTesterDevice();
            AIHelpServiceManager.Instance.DoInit();
            WordFilterManager.Instance.Init();
            InviteManager.FetchInviteClaimData();
            InviteManager.FetchInviteMeData();
            WorldTourManager.FetchEvent();
            RirarerEdedu.EventManager.SetupData();
            GameAnalyticManager.TrackScene("S1");
            IOUtils.ClearCacheFiles(IOUtils.USER_PROFILE_AVATAR);
            // A SyncUserId of 0 leaves out the event requests.
            if (DataLoginUtils.SyncUserId != 0) FetchEvents();
            NotificationManager.CacheIsFirstTime();
            NotificationManager.CountSessionForNotification();
            DeviceNotification.TrackLastLocalNotificationClick();
            GameManager.LoadBuildInfo();
        }
        catch (Exception e)
        {
            StageLog.Error(e);
            GameAnalyticManager.TrackEvent("ReadDataConfigure_Error");
        }
        TimeMeasure.Instance.LogWithSinceTime("ReadDataConfigure end");
    }

    static void FetchEvents()
    {
        APIEventManager.GetEventData(APIEventManager.CheckLastTimeEvent);
        AnHourEvent.EventManager.GetEvent();
        EventCT.APIManager.GetCurrentEvent();
        EventCT.APIManager.GetRewardEndEvent();
        EventChampion.EventManager.FetchEvent();
        EventRace1vs1.EventManager.FetchEvent();
    }
}
