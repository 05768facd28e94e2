namespace SkilletStorm;

/// <summary>Ends the opening of a gift box with a burst.</summary>
public sealed class UIGiftBox : Component
{
    [FromTemplate] Node particleObj = null!;

    protected override void OnCreated()
    {
        var box = Node.GetBelow<GiftBoxAnimation>(true)!;
        box.SetOnAnimationFinish(() =>
        {
            particleObj.Active = true;
            box.HideBox();
        });
    }
}
