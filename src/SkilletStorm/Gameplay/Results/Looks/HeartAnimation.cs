using QX.Tools;

namespace SkilletStorm;

/// <summary>The heart that a lost level costs.</summary>
public sealed class HeartAnimation : SetupAnimationCanvas
{
    [FromTemplate] string strIdle = "", strBroken = "";

    public void PlayIdle() => SetAnimation(strIdle, true);

    public void PlayBroken() => SetAnimation(strBroken, true);
}
