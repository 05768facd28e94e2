/*
 * Plays the entrance of the result panel each time the component is enabled: the panel fades in
 * and pops at once, and the other pieces follow on delays.
 */
namespace SkilletStorm;

/// <summary>Shows the end of a run piece by piece: the score, the title, then the buttons.</summary>
public sealed class EffectGameLoseEvent : Component
{
    const float Each = 0.5f, FadeSeconds = 0.4f;

    [FromTemplate] Node objPanelMid = null!, objCongrat = null!, btnGreat = null!, btnRetry = null!;

    protected override void OnEnabled() => StartAnimation();

    public void StartAnimation()
    {
        if (Node.Get<Group>() is { } canvasGroup)
        {
            canvasGroup.Alpha = 0.2f;
            canvasGroup.FadeTo(FadeSeconds, 1).InRealTime();
        }
        Pop(objPanelMid);
        foreach (var (before, piece) in new[] { objCongrat, btnGreat, btnRetry }.Index())
        {
            // A replay may find the piece still shown, so it is hidden until its own Pop.
            piece.Active = false;
            // The index starts at 0, so the pieces pop after 0.5, 1 and 1.5 seconds.
            Tween.Delay(Each * (before + 1), () => Pop(piece)).For(this).InRealTime();
        }
    }

    static void Pop(Node piece)
    {
        piece.LocalScale = new(0.5f, 0.5f, 1);
        piece.Active = true;
        // The four steps last 0.2 + 3 × 0.1 = 0.5 seconds, so one piece settles just as the next
        // begins.
        new Sequence().Then(piece.ScaleTo(0.2f, 1.1f)).Then(piece.ScaleTo(0.1f, 0.95f)).Then(piece.ScaleTo(0.1f, 1.05f)).Then(piece.ScaleTo(0.1f, 1))
            .For(piece).InRealTime();
    }
}
