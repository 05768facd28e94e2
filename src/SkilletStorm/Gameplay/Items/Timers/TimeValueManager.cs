using Hearthkit;

namespace Gameplay;

/// <summary>Moves the rings of all food timers while the level runs.</summary>
public sealed class TimeValueManager : Component
{
    static readonly List<TimeValueEntity> entities = [];

    static TimeValueManager() => StageHost.Stopped += ClearAll;

    public static TimeValueEntity CreateEntity()
    {
        GameplayManager.Instance.Node.GetOrAdd<TimeValueManager>();
        var entity = new TimeValueEntity();
        entities.Add(entity);
        return entity;
    }

    public static void ClearAll() => entities.Clear();

    public static void InactiveAll()
    {
        foreach (var entity in entities) entity.Inactive();
    }

    protected override void OnFrame()
    {
        if (GameplayManager.IsPausedOrStoppedAllMotions != BOOL_EXTRA.FALSE) return;
        for (var i = 0; i < entities.Count; i++) entities[i].Update(Clock.Delta);
    }
}

/// <summary>A value that moves from one number to another.</summary>
public sealed class TimeValueEntity
{
    Action<float>? updater;
    Action? onCompleted;
    float from, to, time, currentTotalTime;

    public bool IsActive { get; private set; }

    /// <summary>Without time it is over at once.</summary>
    public void Active(float from, float to, float time, Action<float>? updater, Action? onCompleted)
    {
        IsActive = false;
        if (time <= 0)
        {
            onCompleted?.Invoke();
            return;
        }
        (this.from, this.to, this.time, this.updater, this.onCompleted) = (from, to, time, updater, onCompleted);
        currentTotalTime = 0;
        IsActive = true;
    }

    /// <summary>Ends it without a call.</summary>
    public void Inactive() => IsActive = false;

    internal void Update(float delta)
    {
        if (!IsActive) return;
        currentTotalTime += delta;
        var t = Math.Clamp(currentTotalTime / time, 0, 1);
        IsActive = t < 1; // what is called may start it again
        updater?.Invoke(from + t * (to - from));
        if (t == 1) onCompleted?.Invoke();
    }
}
