/*
 * Do_Fade takes the outline's alpha from 1 to 0, then calls itself with ends and waits swapped,
 * and so goes on: timeWait_1 passes before a fade out, timeWait_2 before a fade in.
 */
namespace SkilletStorm;

/// <summary>The outline of the season pass comes and goes.</summary>
public sealed class RoyalPassShader : Component
{
    [FromTemplate] Outline uiOutline = null!;
    [FromTemplate] float timeWait_1, timeWait_2, timeAnim;

    public float alpha
    {
        get => uiOutline.Color.A;
        set => uiOutline.Color = uiOutline.Color.WithAlpha(value);
    }

    protected override void OnFirstFrame() => Do_Fade(1, 0, timeWait_1, timeWait_2);

    void Do_Fade(float from, float to, float wait_1, float wait_2) =>
        Tween.Value(timeAnim, from, to, value => alpha = value).Eased(Ease.InOutQuad).After(wait_1).For(this).OnDone(() => Do_Fade(to, from, wait_2, wait_1));
}
