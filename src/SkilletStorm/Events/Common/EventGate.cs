namespace SkilletStorm;

/// <summary>What the events' buttons on the map share.</summary>
public static class EventGate
{
    static readonly Color grey = new(0.6f, 0.65f, 0.72f, 1);

    /// <summary>A short pulse: something has arrived in the button.</summary>
    public static void ZoomIcon(this Component button)
    {
        const float Each = 0.15f;
        var node = button.Node;
        new Sequence().Then(node.ScaleTo(Each, 0.9f)).Then(node.ScaleTo(Each, 1.1f)).Then(node.ScaleTo(Each, 1)).For(node);
    }

    /// <summary>Asks what an event has brought that has just ended. Its last second counts as over here, while for the server it still runs.</summary>
    public static void AskAfterEnd(this Component button, Action ask) => Tween.Delay(2, ask).For(button).InRealTime();

    /// <summary>Whoever cannot take part yet sees the button grey, with a lock.</summary>
    public static void ShowLock(Image icon, Node imgLock, bool isLocked) => (icon.Color, imgLock.Active) = (isLocked ? grey : Color.White, isLocked);
}
