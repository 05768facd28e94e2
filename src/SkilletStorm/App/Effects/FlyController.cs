using System.Collections;

namespace SkilletStorm;

/// <summary>Flies icons into a counter.</summary>
public static class FlyController
{
    const float PathSeconds = 3, ArcStep = 0.165f, Rise = 5;

    /// <summary>Along the given points.</summary>
    public static void PlayAnimation(Component owner, Node obj, Vector3 destination, int sequence, float scale, bool isHorizontal, int count,
        Action? onItemDone, Action? onAllDone, bool isRotate, List<Vector3> path) =>
        obj.Follow(PathSeconds, Curve.Through([.. path])).Eased(Ease.OutBack);

    /// <summary>One of several icons, each a little slower than the one before, on a high curve.</summary>
    /// <param name="sequence">Its number, from 0.</param>
    public static IEnumerator PlayFlyAnimation(Node obj, Vector3 destination, int sequence, float scale, bool isHorizontal, int count, Action? onItemDone,
        Action? onAllDone, bool isRotate = false)
    {
        var first = obj.WorldPosition;
        var middle = new Vector3((first.X + destination.X) / 2, (first.Y + destination.Y) / 2 + Rise, 0);
        float speed = Math.Max(0.025f - 0.003f * sequence, 0), progress = 0;
        var last = Clock.Real;
        while (true)
        {
            yield return Wait.FixedStep;
            speed += 0.02f * (float)(Clock.Real - last);
            last = Clock.Real;
            progress += speed;
            if (progress < 0.8f) yield return null;
            if (!obj.IsAlive()) yield break;
            if (isRotate) obj.LocalAngle = progress * 360;
            obj.WorldPosition = Bezier.Bezier2(first, middle, destination, progress);
            if (progress > 1) break;
            yield return null;
        }
        obj.Active = false;
        onItemDone?.Invoke();
        if (sequence + 1 == count) onAllDone?.Invoke();
    }

    /// <summary>Along a part of a circle, in a fixed number of frames.</summary>
    public static IEnumerator MoveObjectParabol(Node mover, Vector2 start, Vector2 end, float radius, Action? callback = null) =>
        Arc.Follow(mover, start, end, end.X > start.X ? -radius : radius, static () => ArcStep, callback);
}
