namespace SkilletStorm;

/// <summary>The jump of a box before it bursts. Its motion calls back at the end.</summary>
public sealed class GiftBoxEventAnimation : Component
{
    Action? onFinish;

    public void SetFinshAnimationCallBack(Action? callback) => onFinish = callback;

    public void Jump() => Node.Get<Motions>()?.Play("Jump");

    [FromTemplate] public void OnGiftBoxAnimationFinish() => onFinish?.Invoke();
}
