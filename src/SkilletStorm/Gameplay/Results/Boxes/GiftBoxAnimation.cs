namespace SkilletStorm;

/// <summary>A simple box whose animation tells when it has ended.</summary>
public sealed class GiftBoxAnimation : Component
{
    [FromTemplate] Image imgBox = null!, imgFlare = null!;

    [NonSerialized] public Action? onFinish;

    public void SetOnAnimationFinish(Action? callback) => onFinish = callback;

    [FromTemplate] public void OnAnimationFinished() => onFinish?.Invoke();

    public void HideBox() => imgBox.Node.Active = imgFlare.Node.Active = false;
}
