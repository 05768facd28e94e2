using System.Collections;
using Hearthkit;

namespace Gameplay;

// Everything in a level that moves or counts stands still together.
public sealed partial class GameplayManager
{
    /// <summary>Stops all motions for good, pauses them, or, with neither, lets them go on.</summary>
    public void PauseAllMotions(bool isStop, bool isPause)
    {
        var state = isStop ? BOOL_EXTRA.USELESS : isPause ? BOOL_EXTRA.TRUE : BOOL_EXTRA.FALSE;
        if (IsPausedOrStoppedAllMotions == state) return;
        IsPausedOrStoppedAllMotions = state;
        switch (state)
        {
            case BOOL_EXTRA.TRUE:
                SpineController.PauseAll(SPINE_TAG.GAMEPLAY);
                Countdown.PauseAll(COUNTDOWN_TAG.GAMEPLAY);
                AudioManager.Instance.HoldCooking();
                break;
            case BOOL_EXTRA.FALSE:
                SpineController.ResumeAll(SPINE_TAG.GAMEPLAY);
                Countdown.ResumeAll(COUNTDOWN_TAG.GAMEPLAY);
                AudioManager.Instance.HoldCooking();
                break;
            default:
                Countdown.StopAll(COUNTDOWN_TAG.COUNTDOWN_TAG_COUNT);
                SpineController.PauseAll(SPINE_TAG.GAMEPLAY);
                if (GeneralResourcesManager.IsInstanced) GeneralResourcesManager.Instance.HideFoodTimerAll();
                break;
        }
    }

    /// <summary>Lets an object grow out of nothing within ten frames, or shrink to nothing. It stays active.</summary>
    /// <param name="activeScale">How large it becomes; without one as large as it is.</param>
    public Routine ActiveAnimation(Node go, bool active, Action? onComplete = null, Vector3 activeScale = default, float time = 0) =>
        Run(active ? Grow(go, activeScale, onComplete) : Shrink(go, time > 0 ? time : 0.2f, onComplete));

    static IEnumerator Grow(Node go, Vector3 scale, Action? onComplete)
    {
        if (!go.IsAlive()) yield break;
        if (IsFlat(scale)) scale = go.LocalScale;
        if (IsFlat(scale)) scale = CustomersManager.Instance.GetAnyScaleBubbleValid();
        go.LocalScale = Vector3.Zero;
        go.Active = true;
        for (var step = 1; step <= 10; step++)
        {
            go.LocalScale = new(scale.X * step / 10);
            yield return null;
            if (!go.IsAlive()) yield break;
        }
        go.LocalScale = scale;
        onComplete?.Invoke();
    }

    static IEnumerator Shrink(Node go, float time, Action? onComplete)
    {
        for (var start = Clock.Real; go.IsAlive(); )
        {
            if (go.LocalScale == Vector3.Zero)
            {
                onComplete?.Invoke();
                yield break;
            }
            go.LocalScale *= 1 - Math.Min(1, (float)(Clock.Real - start) / time);
            yield return null;
        }
    }

    static bool IsFlat(Vector3 scale) => scale.X == 0 || scale.Y == 0;
}
