using Hearthkit;

namespace Gameplay;

/// <summary>Delays and moves that stand still while the level is paused. Emptied when a level is set up or ends.</summary>
public static class GameplayTweenManager
{
    static readonly SafeList<GPTween> tweens = [];

    static GameplayTweenManager() => StageHost.Stopped += Clear;

    public static GPTween Delay(float time, Action cb, string? tag)
    {
        var tween = new GPTween(0, 1, time, cb, null, tag);
        Add(tween);
        return tween;
    }

    public static void MoveWorldPosition(Node? go, Vector3 to, float duration, Action? onFinished)
    {
        if (!go.IsAlive()) throw new ArgumentException("GPTween MoveWorldPosition go is null");
        var from = go.WorldPosition;
        Add(new GPTween(0, 1, duration, onFinished, at =>
        {
            if (go.IsAlive()) go.WorldPosition = Vector3.Lerp(from, to, at);
        }, null));
    }

    public static void Add(GPTween tween) => tweens.Add(tween ?? throw new ArgumentException("GPTween tween is null"));

    /// <summary>Ends it without a call.</summary>
    public static void Kill(GPTween? tween)
    {
        if (tween != null) tweens.Remove(tween);
    }

    public static void Clear() => tweens.Clear();

    public static void Update()
    {
        if (GameplayManager.IsPausedOrStoppedAllMotions != BOOL_EXTRA.FALSE) return;
        // What a delay starts anew at its end must not end in the same frame: time would stand still while they follow each other.
        foreach (var tween in tweens)
            if (!tween.IsNew) tween.Update(Clock.Delta);
        tweens.RemoveAll(static t => t.IsFinished);
    }
}
