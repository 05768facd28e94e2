namespace SkilletStorm;

/// <summary>The panel of the restaurant that the map shows: its name, its next level, its gifts.</summary>
public sealed partial class UISelectLevel : Singleton<UISelectLevel>
{
    public void ResetLevel() { }

    /// <summary>Nothing to give yet.</summary>
    /// <param name="onDontShowGift">When there is no gift to show.</param>
    /// <param name="onShowComingSoon">After the gift for the last level, with the restaurant.</param>
    public void CheckShowAnimGiftBox(bool isAuto, Action? onDontShowGift, Action<int>? onShowComingSoon) => onDontShowGift?.Invoke();

    public void ScrollToIndexAndOpenGoal(int level) { }
}
