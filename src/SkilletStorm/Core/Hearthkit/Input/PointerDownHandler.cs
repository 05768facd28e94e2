namespace Hearthkit;

/// <summary>Tells single presses from double and further ones. Count 0 is every press, at once; others wait whether more come.</summary>
public sealed class PointerDownHandler : Component
{
    /// <summary>The longest pause between presses that belong together, in seconds.</summary>
    public static float DISTANCE = 0.15f;
    readonly Dictionary<int, Action> onClicks = [];
    int count;
    double lastClickTick;

    public void AddAction(int clickNumber_s, Action? action_s)
    {
        if (clickNumber_s >= 0 && action_s != null) onClicks[clickNumber_s] = GetAction(clickNumber_s) + action_s;
    }

    public Action? GetAction(int clickNumber_s) => onClicks.GetValueOrDefault(clickNumber_s);

    protected override void OnPointerDown(in Pointer p)
    {
        count++;
        lastClickTick = Clock.Real;
        GetAction(0)?.Invoke();
    }

    protected override void OnFrame()
    {
        if (count == 0 || Clock.Real - lastClickTick <= DISTANCE) return;
        var pressed = count;
        count = 0;
        GetAction(pressed)?.Invoke();
    }
}
