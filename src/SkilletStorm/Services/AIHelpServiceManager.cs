using Hearthkit;

namespace SkilletStorm;

/// <summary>The support chat.</summary>
public sealed partial class AIHelpServiceManager : SingletonTiny<AIHelpServiceManager>
{
    Action? onClose;

    /// <summary>Whether there is something unread has changed.</summary>
    public static event Action? onAiHelpNewMsg;

    static AIHelpServiceManager() => StageHost.Stopped += () => onAiHelpNewMsg = null;

    /// <summary>Without it nothing leads there.</summary>
    public static bool IsAvailable => Services.SupportChat.IsAvailable;

    public bool hasNewMessage { get; private set; }

    public void DoInit()
    {
        hasNewMessage = Services.SupportChat.Unread > 0;
        if (hasNewMessage) onAiHelpNewMsg?.Invoke();
    }

    public void ShowConversationWithConfig() => Open("conversation");

    public void ShowFAQsWithConfig() => Open("faq");

    /// <summary>The player is not happy with the game.</summary>
    public void ShowCustomRateMessage() => Open("rate message");

    /// <summary>Runs once, when the next chat closes.</summary>
    public void SetOnCloseAiHelpCallBack(Action? callback) => onClose = callback;

    /// <summary>The player has seen what there was.</summary>
    public void Reset()
    {
        hasNewMessage = false;
        onAiHelpNewMsg?.Invoke();
    }

    void Open(string page) => Services.SupportChat.Open(page, () =>
    {
        var closed = onClose;
        onClose = null;
        closed?.Invoke();
    });
}
