using System.Collections;

namespace Hearthkit;

public static partial class Utilities
{
    public static readonly Wait WAIT_FOR_ONE_SECOND = Wait.Seconds(1);

    // Routines: they do nothing until a component runs them.

    /// <summary>Moves along a bow in 1 / speedScale seconds.</summary>
    public static IEnumerator ArcWorldMove_CRT(Node? go, Vector3 mid, Vector3 end, float speedScale, Action? onFinish)
    {
        if (!go.IsAlive() || speedScale <= 0)
        {
            StageLog.Error($"ArcWorldMove_CRT: {go} {speedScale}");
            yield break;
        }
        var start = go.WorldPosition;
        try
        {
            for (var t = 0f; t < 1 && go.IsAlive();)
            {
                t = Math.Min(t + Clock.Delta * speedScale, 1);
                go.WorldPosition = Vector3.Lerp(Vector3.Lerp(start, mid, t), Vector3.Lerp(mid, end, t), t);
                yield return null;
            }
        }
        finally { onFinish?.Invoke(); }
    }

    /// <summary>One child in each frame.</summary>
    public static IEnumerator DestroyAllChilds_CRT(Node? t)
    {
        while (t.IsAlive() && t.ChildCount > 0)
        {
            t.Child(0).Destroy();
            yield return null;
        }
    }

    /// <summary>Hides and shows an image or a node so many times.</summary>
    public static IEnumerator Twinkle_CRT(StageObject? target, float interval, int times)
    {
        if (interval <= 0) yield break;
        var wait = Wait.Seconds(interval);
        for (; times > 0 && target.IsAlive(); times--)
        {
            Show(target, false);
            yield return wait;
            Show(target, true);
            yield return wait;
        }

        static void Show(StageObject target, bool show)
        {
            if (target is Node node) node.Active = show;
            else ((Component)target).Enabled = show;
        }
    }

    /// <summary>Goes from colour to colour without end.</summary>
    public static IEnumerator LerpColors_CRT(Color[] colors, float lerpStep, float stepTime, Action<Color> callback)
    {
        if (colors.IsNullOrEmpty()) throw new ArgumentException("Colors are null.");
        if (lerpStep is not (> 0 and < 1)) throw new ArgumentException($"lerpStep is invalid (must > 0 and < 1): {lerpStep}");
        if (stepTime <= 0) throw new ArgumentException($"stepTime is <= 0: {stepTime}");
        if (callback == null) throw new ArgumentException("Callback is null.");
        var wait = Wait.Seconds(stepTime);
        for (var k = 0; ; k = (k + 1) % colors.Length)
            for (var s = 0f; s < 1; s += lerpStep)
            {
                callback(Color.Lerp(colors[k], colors[(k + 1) % colors.Length], s));
                yield return wait;
            }
    }

    /// <summary>Turns by the step in each frame, which must lead onto the angle.</summary>
    public static IEnumerator RotateToZ_CRT(Node transform, int to, int step, Action? done = null)
    {
        while ((MathF.Round(transform.WorldAngle) - to) % 360 != 0)
        {
            transform.LocalAngle += step;
            yield return null;
        }
        done?.Invoke();
    }

    /// <summary>Swings out to both sides, each time less by dec, until it hangs straight.</summary>
    public static IEnumerator RotateNewsEffect_CRT(Node transform, int startAngle, int step, int dec, Action? done = null)
    {
        if (!transform.IsAlive() || Rest(startAngle, dec) != 0 || Rest(dec, step) != 0)
            throw new ArgumentException(CreateLogContent("invalid params", transform, startAngle, dec, step));
        for (var a = startAngle; ; a -= dec)
        {
            yield return RotateToZ_CRT(transform, -a, -step);
            if (a <= 0) break;
            yield return RotateToZ_CRT(transform, a, step);
        }
        done?.Invoke();

        static int Rest(int number, int by) => by == 0 ? number : number % by;
    }

    /// <summary>Types a text, character by character.</summary>
    public static IEnumerator WriteText_CRT(string? content, float stepTime, Action<string>? onUpdate)
    {
        if (onUpdate == null) yield break;
        var wait = stepTime > 0 ? Wait.Seconds(stepTime) : null;
        for (var shown = 1; shown <= content?.Length; shown++)
        {
            onUpdate(content[..shown]);
            yield return wait;
        }
    }

    /// <summary>Stops what <see cref="MonoManager"/> runs.</summary>
    public static bool StopCoroutineSafe(Routine? routine)
    {
        if (routine == null) return false;
        if (!MonoManager.IsInstanced) throw new InvalidOperationException("need an instance of mono manager!");
        routine.Stop();
        return true;
    }

    // Tweens: they start at once.

    /// <summary>Shrinks or grows to so many per cent, and back. With checkLeaning it leaves alone what moves already.</summary>
    public static void PressEffect(Node? go, bool checkLeaning, int scalePercent, float time)
    {
        if (time <= 0 || scalePercent <= 0 || !go.IsAlive() || checkLeaning && Tween.IsMoving(go)) return;
        go.ScaleTo(time, go.LocalScale * (scalePercent / 100f)).Loop(2, back: true);
    }

    /// <summary>Grows to the given scale, or to its own where x or y is 0; or shrinks to nothing and stays active.</summary>
    public static void ActiveAnimation(Node? go, bool active, Action? onComplete, Vector3 activeScale, float time)
    {
        if (!go.IsAlive()) return;
        Tween tween;
        if (active)
        {
            if (activeScale.X == 0 || activeScale.Y == 0) activeScale = go.LocalScale;
            go.LocalScale = Vector3.Zero;
            go.Active = true;
            tween = go.ScaleTo(time, activeScale).Eased(Ease.OutBack);
        }
        else tween = go.ScaleTo(time, Vector3.Zero);
        if (onComplete != null) tween.Finally(onComplete);
    }

    /// <summary>Fades in, then grows to full size; or shrinks a little before its owner hides it.</summary>
    public static void ActiveAnimation2(Node? go, bool active, Action? onComplete, Vector3 activeScale, float time)
    {
        if (!go.IsAlive()) return;
        Tween last;
        if (active)
        {
            go.LocalScale = Vector3.Zero;
            go.Active = true;
            var group = go.GetOrAdd<Group>();
            group.Alpha = 0;
            last = go.ScaleTo(time, Vector3.One);
            new Sequence().Then(group.FadeTo(time, 1)).Then(last);
        }
        else
        {
            go.LocalScale = Vector3.One;
            last = go.ScaleTo(0.2f, new Vector3(0.96f));
        }
        if (onComplete != null) last.Finally(onComplete);
    }
}
