/*
 * ActiveSmoke and HideSmoke are the entries for the template, and both switch the smoke node
 * through Show.
 */
namespace SkilletStorm;

/// <summary>Smoke that a template's motion switches.</summary>
public sealed class AnimationEventUtils : Component
{
    [FromTemplate] Node smoke = null!;

    [FromTemplate] public void ActiveSmoke() => Show(true);
    [FromTemplate] public void HideSmoke() => Show(false);

    void Show(bool isShown) => smoke.Active = isShown;
}
