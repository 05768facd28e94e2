namespace Gameplay;

/// <summary>A value that moves while the level runs. One of 0 seconds is over when it is made.</summary>
public sealed class GPTween
{
    readonly float from, to, duration;
    readonly Action? callbackFinished;
    readonly Action<float>? callbackUpdated;
    readonly double madeAt = Clock.Real;
    float passedTime;

    public GPTween(float from, float to, float duration, Action? callbackFinished, Action<float>? callbackUpdated, string? tag)
    {
        if (duration < 0) throw new ArgumentException("GPTween duration < 0");
        (this.from, this.to, this.duration, Tag) = (from, to, duration, tag);
        (this.callbackFinished, this.callbackUpdated) = (callbackFinished, callbackUpdated);
        if (duration == 0) Finish();
    }

    /// <summary>Tells a developer whose it is.</summary>
    public string? Tag { get; }
    public bool IsFinished => passedTime >= duration;

    /// <summary>It moves from the next frame on.</summary>
    internal bool IsNew => madeAt == Clock.Real;

    public void Update(float dt)
    {
        if (IsFinished) return;
        passedTime += dt;
        if (IsFinished) Finish();
        else callbackUpdated?.Invoke(from + Math.Clamp(passedTime / duration, 0, 1) * (to - from));
    }

    void Finish()
    {
        callbackUpdated?.Invoke(to);
        callbackFinished?.Invoke();
    }
}
