namespace SkilletStorm;

/// <summary>
/// For shows that the player has to wait for. One click hastens this one and all later ones of its screen. Nothing is left out, so whatever follows
/// them still comes in its turn.
/// </summary>
public sealed class ClickToSkip : Component
{
    const float Haste = 12, FadeSeconds = 0.2f;

    [FromTemplate] Group hint = null!;

    bool isInHurry;

    /// <summary>Whether such a show runs.</summary>
    public Func<bool>? IsHeldUp { get; set; }

    /// <summary>Leaves the clock alone unless it changes: another screen may be using it.</summary>
    bool IsHastening
    {
        get;
        set
        {
            if (field != value) Clock.Haste = value ? Haste : 1;
            field = value;
        }
    }

    protected override void OnFrame()
    {
        var isHeldUp = IsHeldUp?.Invoke() == true;
        isInHurry |= isHeldUp && Input.Pressed;
        IsHastening = isHeldUp && isInHurry;
        hint.Alpha = Math.Clamp(hint.Alpha + (isHeldUp && !isInHurry ? Clock.RealDelta : -Clock.RealDelta) / FadeSeconds, 0, 1);
    }

    protected override void OnDisabled() => IsHastening = false;
}
