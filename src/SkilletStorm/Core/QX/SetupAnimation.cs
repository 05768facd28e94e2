namespace QX.Tools;

/// <summary>Drives the skeleton on its node, if there is one.</summary>
public class SetupAnimation : Component
{
    protected Skeleton? mySkeletonAnimation { get => field ??= Node.Get<Skeleton>(); private set; }

    protected override void OnFirstFrame() => mySkeletonAnimation?.Marked += Event;

    /// <summary>For derived components: a mark in the animation was passed.</summary>
    protected virtual void Event(SkeletonRun entry, string name) { }

    public virtual void SetFlipX(bool value) => mySkeletonAnimation?.FlipX = value;

    public virtual void SetFlipY(bool value) => mySkeletonAnimation?.FlipY = value;

    public virtual void SetSkin(string name) => mySkeletonAnimation?.Skin = name;

    /// <summary>An animation that plays already goes on.</summary>
    public virtual void SetAnimation(string? name, bool loop)
    {
        if (name != mySkeletonAnimation?.Current?.Animation) ResetAnimation(name, loop);
    }

    public virtual void ResetAnimation(string? name, bool loop)
    {
        if (!string.IsNullOrEmpty(name) && mySkeletonAnimation is { IsReady: true } skeleton) skeleton.Play(name, loop);
    }

    public virtual void SetTimeScale(float value) => mySkeletonAnimation?.Speed = value;

    public virtual float GetTimeScale() => mySkeletonAnimation?.Speed ?? -1;
}
