namespace SkilletStorm;

/// <summary>Tells one tap on a hole from two. A tap acts at once where a second one would mean nothing.</summary>
public sealed class FocusActionHandle : Component
{
    const float timeBetweenTaps = 0.25f;

    [NonSerialized] public UIFocusType focusIndex;
    double firstTapTime = double.MinValue;

    protected override void OnDisabled()
    {
        firstTapTime = double.MinValue;
        Unschedule(OneTap);
    }

    protected override void OnPointerDown(in Pointer pointer)
    {
        var isSecond = Clock.Real - firstTapTime < timeBetweenTaps;
        var waits = UIFocusHelper.Instance.WaitsForDoubleTap(focusIndex);
        firstTapTime = isSecond ? double.MinValue : Clock.Real;
        if (isSecond)
        {
            Unschedule(OneTap);
            if (waits) UIFocusHelper.Instance.OnTap(focusIndex, true);
        }
        else if (waits) Schedule(OneTap, timeBetweenTaps);
        else OneTap();
    }

    void OneTap() => UIFocusHelper.Instance.OnTap(focusIndex, false);
}
