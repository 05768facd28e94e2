namespace SkilletStorm;

// The panels return once, when the map has nothing more to show. Until then they may slide in, but only what a flight or a lesson aims at is seen.
public sealed partial class WorldMapUIController
{
    const float FadeSeconds = 0.25f;

    /// <summary>All that makes the map look ready.</summary>
    [FromTemplate] List<Group> readyLook = [];
    [FromTemplate] ClickToSkip skip = null!;

    readonly List<Group> targets = [];
    float shown;
    Action? onBack;

    /// <summary>From the beginning of a visit, and from each popup on, until the player has the map to himself.</summary>
    public bool IsAway { get; private set; } = true;

    /// <summary>Slides the panels in for the sake of one thing on them.</summary>
    /// <param name="onShown">When it stands in its place.</param>
    public void ShowFor(Node target, Action? onShown = null)
    {
        var map = MapController.Instance;
        KeepInSight(target);
        ShowCanvas(onShown == null ? null : () => map.WhenFree(() =>
        {
            KeepInSight(target); // something may have opened meanwhile
            onShown();
        }));
    }

    /// <summary>Until the next popup. What does not lie on the panels is in sight anyway.</summary>
    public void KeepInSight(Node target)
    {
        if (!IsAway || target.GetAbove<WorldMapUIController>() != this || target.Get<Group>() is { StandsAlone: true }) return;
        var group = target.GetOrAdd<Group>();
        (group.StandsAlone, group.Alpha) = (true, shown);
        targets.Add(group);
    }

    /// <summary>For a flourish that nobody has to wait for: it begins when all stands in its place.</summary>
    public void WhenBack(Action then)
    {
        if (IsAway) onBack += then;
        else then();
    }

    bool IsHeldUpByFlight() => IsAway && !IsHideCanvas && (IsTouchPrevented || PopupManager.Instance.IsActivePopup<KD.Event.Common.FlightPopup>());

    protected override void OnFrame()
    {
        if (IsAway && !IsHideCanvas && MapController.Instance is not { IsAtRest: false }) IsAway = false;
        var step = Clock.RealDelta / FadeSeconds;
        shown = Math.Clamp(shown + (IsAway ? -step : step), 0, 1);
        foreach (var part in readyLook) (part.Alpha, part.TakesHits) = (shown, !IsAway);
        foreach (var target in targets) target.Alpha = Math.Min(target.Alpha + step, 1);
        if (IsAway || shown < 1 || slide.Count > 0) return;
        ForgetTargets();
        var waiting = onBack;
        onBack = null;
        waiting?.Invoke();
    }

    void ForgetTargets()
    {
        foreach (var target in targets) (target.StandsAlone, target.Alpha) = (false, 1);
        targets.Clear();
    }
}
