/*
 * Schedules device notifications when the game loses focus or quits and cancels them when it
 * regains focus. ScheduleNotification starts from an empty list and asks each feature in turn to
 * add its own, so the set reflects the state at that moment.
 */
namespace SkilletStorm;

/// <summary>While the player is away, notifications tell what waits.</summary>
public sealed partial class GameManager
{
    protected override void OnFocus(bool focused)
    {
        if (focused) UnscheduleNotification();
        else ScheduleNotification(false);
    }

    public void UnscheduleNotification() => DeviceNotification.CancelAll();

    public void ScheduleNotification(bool isQuiting)
    {
        // Cancelling first prevents duplicates when this runs again, as on losing focus and then
        // quitting. It also happens when the configuration is not ready and nothing new is
        // scheduled.
        DeviceNotification.CancelAll();
        if (!GameConfigManager.IsInstanced || !GameConfigManager.Instance.IsReadConfigOk()) return;
        // One block covers all the checks: an exception skips those after it, while the ones
        // already scheduled stay. It is logged and not passed on, so quitting can go on.
        try
        {
            CheckGemPackNotification();
            HeartController.CheckRegainHeartNotification2();
            StarterPackManager.CheckPushNotification();
            StarterPackManager.CheckPushStarterPackV2();
            WatchAdManager.CheckPushNoti();
            SpecialOfferManagerV2.CheckPushNotification();
            SpecialOfferManager.OnLeaveGame();
            IAPItem.CheckPushNotificationStoreFreeGem();
            WorldTourManager.CheckPushNoti();
            EventControler.CheckPushNoti();
            Social.Guild.GuildQuestManager.CheckPushNoti();
            EventCT.APIManager.CheckPushNoti();
            NotificationManager.EventRirarerEdeduEnd();
            RoyalPass.EventRoyalPassController.Check_PushNoti();
            UpgradeManager.CheckPushNoti();
            APILollipopSupport.CheckPushNotification();
            SocialHelper.CheckPushNotificationJoinTeam();
            NotificationManager.ScheduleFor2NdSession();
            NotificationManager.ScheduleForHeartFullyRefill();
            NotificationGeneralReminder.Push();
            NotificationManager.ScheduleForReadyToClaimItem();
        }
        catch (Exception e)
        {
            StageLog.Error("ScheduleNotification error:" + e);
        }
    }

    static void CheckGemPackNotification()
    {
        if (GemPackManager.GetActivePiggyBankData() == null || !GemPackManager.CanBuy() || !GemPackManager.IsCountDown()) return;
        // With 3600 seconds left on the timer and a lead of 600, the message comes in 3000
        // seconds. At 0 or below its time has passed and none is sent.
        var delay = (GemPackManager.GetGemPackTimer() - Clock.Local).TotalSeconds - GameConfigManager.Instance.tableStoreCommon.gemPackPushNoti3;
        if (delay > 0) DeviceNotification.SendNotification(delay, I18nExtension.GetTextI18n("piggy_bank_nofication_3"), "", LocalNotificationEnum.Piggy_Bank);
    }
}
