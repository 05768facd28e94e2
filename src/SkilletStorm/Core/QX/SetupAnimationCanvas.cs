namespace QX.Tools;

/// <summary>Drives the skeleton of a popup. What was asked for last counts as current, whatever plays.</summary>
public class SetupAnimationCanvas : Component
{
    protected Skeleton? mySkeletonGraphic { get => field ??= Node.Get<Skeleton>(); private set; }

    protected override void OnFirstFrame() => InitEvent();

    public virtual void InitEvent()
    {
        if (mySkeletonGraphic is not { } skeleton) return;
        skeleton.Marked -= Event;    // a reset before the first frame has added it
        skeleton.Marked += Event;
    }

    /// <summary>For derived components: a mark in the animation was passed.</summary>
    protected virtual void Event(SkeletonRun entry, string name) { }

    public virtual void SetTimeScale(float value) => mySkeletonGraphic?.Speed = value;

    public virtual void SetSkin(string name)
    {
        if (mySkeletonGraphic is not { } skeleton || skeleton.StartSkin == name) return;
        skeleton.Skin = skeleton.StartSkin = name;
        skeleton.ResetSlots();
    }

    public virtual void SetAnimation(string? name, bool loop)
    {
        if (string.IsNullOrEmpty(name) || mySkeletonGraphic is not { } skeleton || skeleton.StartAnimation == name) return;
        skeleton.StartAnimation = name;
        if (skeleton.IsReady) skeleton.Play(name, loop);
    }

    /// <summary>Leaves alone what plays, too.</summary>
    public virtual void SetAnimation2(string? name, bool loop)
    {
        if (name != null && mySkeletonGraphic?.Current?.Animation == name) StageLog.Warning($"SetAnimation2 isPlayingAnim {name}", this);
        else SetAnimation(name, loop);
    }

    /// <summary>Builds the skeleton anew and plays from the start.</summary>
    public virtual void ResetAnimation(string? name, bool loop)
    {
        if (string.IsNullOrEmpty(name) || mySkeletonGraphic is not { } skeleton) return;
        skeleton.Restart();
        InitEvent();
        skeleton.StartAnimation = name;
        skeleton.Play(name, loop);
    }
}
