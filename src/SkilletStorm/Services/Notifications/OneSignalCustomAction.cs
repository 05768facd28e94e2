namespace SkilletStorm;

/// <summary>What a notification from the server asks for when the player opens it.</summary>
public static partial class OneSignalCustomAction
{
    const string REWARD = "REWARD", OPEN_MAIL_BOX = "OPEN_MAIL_BOX", OPEN_AI_HELP = "OPEN_AI_HELP";

    static IReadOnlyDictionary<string, string>? currentDict;

    static OneSignalCustomAction() => StageHost.Stopped += () => currentDict = null;

    /// <summary>Keeps it until the player is on the map. One that asks for nothing leaves what waits.</summary>
    public static void OnNotificationClicked(IReadOnlyDictionary<string, string>? additionalData) => currentDict = additionalData ?? currentDict;

    /// <summary>Does what is pending, then the next step.</summary>
    public static void CheckOneSignalCustomAction(Action? nextStep)
    {
        var pending = currentDict;
        currentDict = null;
        var data = pending?.GetValueOrDefault("data") ?? "";
        switch (data == "" ? "" : pending!.GetValueOrDefault("action"))
        {
            case REWARD: EventGift.Give(null, GameRewards.Read(data), BoxTypeEvent.Box_3, "NOTIFICATION_CLAIM_REWARD", null, nextStep); break;
            case OPEN_MAIL_BOX when Scenes.First<MenuMap>() != null: MenuMap.OnClickBtnEmail(nextStep); break;
            case OPEN_AI_HELP when AIHelpServiceManager.IsAvailable:
                AIHelpServiceManager.Instance.SetOnCloseAiHelpCallBack(nextStep);
                AIHelpServiceManager.Instance.ShowConversationWithConfig();
                break;
            default: nextStep?.Invoke(); break;
        }
    }
}
