/*
 * Looks through the features for rewards that wait, turns each into a title and a content, and
 * schedules one of them by chance. The getters return null when nothing waits, and Tell returns
 * null when there are no words for the reward; both drop out of the draw. The date kept in
 * Settings limits this to one a day.
 */
namespace SkilletStorm;

// Word of a reward that was earned and not taken, once a day.
public static partial class NotificationManager
{
    const string PushDate = "ready_to_claim_item_push_date";
    /// <summary>
    /// Seconds from the call to the notification.
    /// </summary>
    const int ReadyAfter = 60;

    /// <summary>
    /// Each getter is paired with the kind that its notification carries, which is what a click is
    /// later tracked as.
    /// </summary>
    static readonly (Func<GameRewardItem?> Find, LocalNotificationEnum Kind)[] rewards =
    [
        (GetRewardDailyQuestReadyToClaim, LocalNotificationEnum.Reward_New_Daily_Quest),
        (GetRewardDailyHappinessReadyToClaim, LocalNotificationEnum.Reward_New_Happiness),
        (GetRewardAchievementReadyToClaim, LocalNotificationEnum.Reward_New_Achiement),
        (GetRewardLollipopReadyToClaim, LocalNotificationEnum.Reward_New_Lollipop),
        (GetRewardFreeGemIAPReadyToClaim, LocalNotificationEnum.Reward_New_FreeGemShop),
    ];

    public static void ScheduleForReadyToClaimItem()
    {
        if (IsLimitReadyToClaimItemNotification()) return;
        List<(string Title, string Content, LocalNotificationEnum Kind)> waiting = [];
        // Find and Tell both have to give something.
        foreach (var (find, kind) in rewards)
            if (find() is { } reward && Tell(reward) is var (title, content)) waiting.Add((title, content, kind));
        // Leaves before the date is set, so a day on which nothing waited is still open for a
        // later call.
        if (waiting.Count == 0) return;
        var chosen = waiting[Chance.Int(0, waiting.Count)];
        SetReadyToClaimNotificationPushDate();
        // The title is finished text by now, while the content is still a term, which this Send
        // translates with the player's name.
        Send(ReadyAfter, chosen.Title, chosen.Content, chosen.Kind);
    }

    /// <summary>Today's was sent already.</summary>
    public static bool IsLimitReadyToClaimItemNotification() => Settings.GetText(PushDate) == DateTimeUtils.ToShortDateStringExact(Clock.Local);

    public static void SetReadyToClaimNotificationPushDate() => Settings.Set(PushDate, DateTimeUtils.ToShortDateStringExact(Clock.Local));

    // What waits in each feature.

    public static GameRewardItem? GetRewardDailyQuestReadyToClaim() =>
        DailyQuestManager.IsUnLock() && DailyQuestManager.GetUnClaimTask() is { } quest ? DailyQuestManager.RewardOf(quest) : null;

    public static GameRewardItem? GetRewardDailyHappinessReadyToClaim() =>
        HappinessManager.Instance.IsUnlockHappiness() ? HappinessManager.Instance.GetCurrentTaskTimerForNotification() : null;

    /// <summary>
    /// The gems of what can be claimed count as one reward, and a sum of 0 becomes null in Some.
    /// </summary>
    public static GameRewardItem? GetRewardAchievementReadyToClaim() =>
        AchievementManager.IsUnlocked() ? Some(REWARD_TYPE.GEM, AchievementManager.GetAllGemCanClaim()) : null;

    /// <summary>
    /// Needs the boost unlocked, room for more and a wait that has run out, so a full player hears
    /// nothing.
    /// </summary>
    public static GameRewardItem? GetRewardLollipopReadyToClaim() =>
        GameUtils.IsBoostUnlocked(BOOST_TYPE.LOLLIPOP) && !APILollipopSupport.IsCurrentFullCapacity() && APILollipopSupport.GetTimeRemainingNextClaim() <= 0
            ? Some(REWARD_TYPE.LOLLIPOP, APILollipopSupport.GetCurrentLevelLollipopConfigure().reward)
            : null;

    /// <summary>Who has yet to win the first level does not know the way to the shop.</summary>
    public static GameRewardItem? GetRewardFreeGemIAPReadyToClaim() =>
        IAPItem.IsFreeGemAvailable && !isFirstTime ? Some(REWARD_TYPE.GEM, GameConfigManager.Instance.tableGlobal.rewardGemInShop) : null;

    /// <summary>
    /// A quantity below 1 means that nothing waits.
    /// </summary>
    static GameRewardItem? Some(REWARD_TYPE type, int quantity) => quantity < 1 ? null : new() { type = (int)type, quantity = quantity };

    /// <summary>Null for kinds that nobody comes back for.</summary>
    static (string Title, string Content)? Tell(GameRewardItem reward)
    {
        var number = reward.quantity.ToShown();
        // For HEART the quantity is shown as a time, and IsTimeMod rather than a count above 1
        // picks the title. Other heart rewards are not told.
        if (reward.IsHeart())
            return reward.type == (int)REWARD_TYPE.HEART
                ? Write("infinite_heart", GameUtils.IsTimeMod(reward.quantity), GameUtils.GetTimeString(reward.quantity))
                : null;
        if (reward.IsGem()) return Write("gem", reward.quantity > 1, number);
        var name = GameUtils.GetBoostMultiKeyFromRewardType((REWARD_TYPE)reward.type);
        // A boost without a translated name is left out, as the title has to name it.
        return I18nExtension.CheckTermExist(name) ? Write("boost", reward.quantity > 1, number, I18nExtension.GetTextI18n(name)) : null;

        // A gem reward of 5 takes the title "Notification/gem_notification_title_more", one of 1
        // the same without "_more". Both share the content
        // "Notification/gem_notification_content", which is returned as a term and not as text.
        static (string, string) Write(string kind, bool isMore, string number, string name = "") =>
            (I18nExtension.GetTextI18n($"Notification/{kind}_notification_title{(isMore ? "_more" : "")}",
                new Dictionary<string, string> { ["NUMBER"] = number, ["BOOST_NAME"] = name }), $"Notification/{kind}_notification_content");
    }
}
