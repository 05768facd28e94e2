namespace SkilletStorm;

/// <summary>Ends the opening of a gift box with a burst.</summary>
public sealed class UIGiftBox : Component
{
    [FromTemplate] Node? particleObj;

    protected override void OnCreated()
    {
        if (Node.GetBelow<GiftBoxAnimation>(true) is not { } box) return;
        box.SetOnAnimationFinish(() =>
        {
            particleObj?.Active = true;
            box.HideBox();
        });
    }
}
