namespace SkilletStorm;

/// <summary>The new kitchen flies to the button of the upgrades, over the open map.</summary>
public sealed class UIStarterPackV2Collect : UIPopWindows
{
    const float Waits = 1, NextCard = 0.2f, Flight = 0.6f, Lasts = 3.2f;

    [FromTemplate] List<Node> listCard = [];

    public override void OnShowAnimation() { } // the map stays as it is

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        for (var i = 0; i < listCard.Count; i++) Fly(listCard[i], Waits + i * NextCard);
        this.InvokeSafe(OnClickBtnClose, Lasts);
    }

    static void Fly(Node card, float delay)
    {
        var button = WorldMapUIController.Instance?.btnUpgrade?.Node;
        var target = button?.WorldPosition ?? Vector3.Zero;
        card.LocalScale = new(0.5f, 0.5f, 1);
        new Sequence().Then(card.ScaleTo(0.15f, 1.2f)).Then(card.ScaleTo(0.15f, 0.9f)).Then(card.ScaleTo(0.15f, 1)).Wait(delay)
            .Then(card.MoveWorld(Flight, target.X, target.Y).Eased(Ease.InQuad)).For(card).OnDone(() =>
            {
                card.Active = false;
                WorldMapUIController.Instance?.ScaleBtnUpgrade();
            });
    }
}
