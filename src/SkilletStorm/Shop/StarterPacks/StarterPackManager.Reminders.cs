/*
 * Schedules notifications on the device that warn before a pack runs out. Each public check works
 * out the seconds left and the text for its pack, and Remind schedules one notification for each
 * lead time that still lies ahead.
 */
namespace SkilletStorm;

// Reminders before a pack ends.
public static partial class StarterPackManager
{
    /// <summary>Only of a pack that the player has seen.</summary>
    public static void CheckPushNotification()
    {
        var restaurant = DataManager.GetInstance().GetNewestResId();
        var pack = GetNextPackType(restaurant);
        // The row is looked up only for a pack that has started, and one without a name is skipped
        // because the title is built from it.
        if (pack == STARTERPACK_TYPE.NONE || !IsStarted(restaurant, pack) || FindDataForStarterPack(restaurant, pack) is not { name: { } name }) return;
        var term = pack switch
        {
            STARTERPACK_TYPE.BEGINNER_PACK => "starterpack_welcome_push_noti",
            STARTERPACK_TYPE.SUPER_WELCOME => "starterpack_super_push_noti",
            STARTERPACK_TYPE.MEGA_WELCOME => "starterpack_mega_push_noti",
            _ => "starterpack_ultimate_push_noti",
        };
        // The name is a text key with a place for the restaurant, so it is translated first and
        // then put into the message as PACK_NAME.
        var title = I18nExtension.GetTextI18n(name, new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });
        Remind((GetCountDownNewPack(restaurant, pack) - Clock.Local).TotalSeconds, GameConfigManager.Instance.tableGlobal.starterPackPushNoti, term, title,
            LocalNotificationEnum.Starter_Pack);
    }

    public static void CheckPushStarterPackV2()
    {
        if (StarterPackV2Manager.CanShowButton(out var left))
            Remind(left.TotalSeconds, GameConfigManager.Instance.tableGlobal.starterPackV2PushNoti, "starterpack_v2_push_noti", "",
                LocalNotificationEnum.Special_Offer_Rest1);
    }

    /// <param name="before">Seconds before the end.</param>
    static void Remind(double left, List<int> before, string term, string packName, LocalNotificationEnum kind)
    {
        // With 5000 seconds left and lead times of 3600 and 7200, only the first is scheduled,
        // 1400 seconds from now, and its text gives 3600 as the time left.
        foreach (var seconds in before)
            if (left > seconds)
                DeviceNotification.SendNotification(left - seconds, I18nExtension.GetTextI18n(term, new Dictionary<string, string>
                {
                    ["PACK_NAME"] = packName, ["TIME"] = GameUtils.GetTimeString(seconds),
                }), "", kind);
    }
}
