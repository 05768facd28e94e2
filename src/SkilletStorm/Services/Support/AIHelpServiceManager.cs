using System.Globalization;
using System.Text.Json.Nodes;
using Hearthkit;

namespace SkilletStorm;

/// <summary>Help for the player: answers to common questions, and people to write to.</summary>
public sealed partial class AIHelpServiceManager : SingletonTiny<AIHelpServiceManager>
{
    const int PushPlatform = 2;

    Action? onClose;

    /// <summary>Whether there is something unread may have changed.</summary>
    public static event Action? onAiHelpNewMsg;

    static AIHelpServiceManager() => StageHost.Stopped += () => onAiHelpNewMsg = null;

    /// <summary>Without it nothing leads there.</summary>
    public static bool IsAvailable => Services.SupportChat.IsAvailable;

    public int unreadMsgCount { get; private set; }

    public bool hasNewMessage => unreadMsgCount > 0;

    public void DoInit() => Services.SupportChat.Start(count =>
    {
        unreadMsgCount = count;
        onAiHelpNewMsg?.Invoke();
    });

    /// <summary>Tells who asks. The chat has to know it before every talk, as the player may be another one by now.</summary>
    public static void UpdateUserInfo()
    {
        var (currency, id) = (DataManager.GetDataModel().currency, DataLoginUtils.GetUserIdSetting());
        Services.SupportChat.Tell(new(id, DataLoginUtils.SyncFullName, GameUtils.GetUserType(), new JsonObject
        {
            ["user_id"] = id, ["device_id"] = DataLoginUtils.GetDeviceID(), ["os"] = App.SystemName, ["device_name"] = App.DeviceName, ["version"] = App.Version,
            ["fb_id"] = DataManager.GetDataModel().social.fbId, ["gem"] = DataUtils.Key(currency.Gems),
            ["money_spent"] = currency.TotalMoneySpent.ToString(CultureInfo.InvariantCulture), ["buy_inapp"] = DataUtils.Key(currency.BuyInAppCount),
        }.ToJsonString()));
        Services.SupportChat.SetPushToken(DataLoginUtils.GetPushToken(), PushPlatform);
    }

    /// <summary>What help buttons do: the answer that waits, or the questions that others ask.</summary>
    /// <param name="FAQid">The question that fits the place.</param>
    public void OpenHelp(int FAQid = 0)
    {
        if (hasNewMessage)
        {
            ShowConversationWithConfig();
            Reset();
        }
        else if (FAQid > 0) ShowFAQsWithConfig1(FAQid);
        else ShowFAQsWithConfig();
    }

    public void ShowFAQsWithConfig() => Open(HomeSupport.Questions);

    public void ShowFAQsWithConfig1(int FAQid) => Open(DataUtils.Key(FAQid));

    public void ShowConversationWithConfig() => Open(HomeSupport.Conversation);

    /// <summary>The player is not happy with the game.</summary>
    public void ShowCustomRateMessage() => Open(HomeSupport.Rating);

    /// <summary>The player misses a key that a level should have given.</summary>
    public void ShowMissKeyMessage() => Open(HomeSupport.MissingKey);

    /// <summary>Runs once, when the next chat closes.</summary>
    public void SetOnCloseAiHelpCallBack(Action? callback) => onClose = callback;

    /// <summary>The player has seen what there was.</summary>
    public void Reset()
    {
        unreadMsgCount = 0;
        onAiHelpNewMsg?.Invoke();
    }

    void Open(string page)
    {
        UpdateUserInfo();
        Services.SupportChat.Open(page, () =>
        {
            var closed = onClose;
            onClose = null;
            closed?.Invoke();
        });
    }
}
