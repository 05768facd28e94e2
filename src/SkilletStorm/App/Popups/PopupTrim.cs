namespace SkilletStorm;

/// <summary>A ribbon or a close button. Of popups that lie on each other, only the upper one shows them. A panel inside a popup, such as its help, lies on it.</summary>
public sealed class PopupTrim : Component
{
    const float FadeSeconds = 0.15f;
    static readonly List<PopupTrim> shown = [];

    /// <summary>It belongs to a panel that opens inside its popup.</summary>
    [FromTemplate] bool isOfPanel = false;

    UIPopWindows? popup;
    bool isCovered;

    protected override void OnEnabled()
    {
        popup = Node.GetAbove<UIPopWindows>();
        if (popup != null) shown.Add(this);
    }

    protected override void OnDisabled() => shown.Remove(this);

    protected override void OnLateFrame()
    {
        if (popup == null || isCovered == LiesBelowAnother()) return;
        isCovered = !isCovered;
        Node.GetOrAdd<Group>().FadeTo(FadeSeconds, isCovered ? 0 : 1).InRealTime();
    }

    bool LiesBelowAnother()
    {
        foreach (var other in shown)
            if (other.popup == popup ? other.isOfPanel && !isOfPanel : other.popup!.orderInLayer > popup!.orderInLayer) return true;
        return false;
    }
}
