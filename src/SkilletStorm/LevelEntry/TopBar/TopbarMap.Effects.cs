namespace SkilletStorm;

// Rewards that land make the bar jump.
public sealed partial class TopbarMap
{
    Tween? slide;

    public Destination GetPosCoin() => PlaceOf(iconCoin);
    public Destination GetPosGem() => PlaceOf(iconGem);
    public Destination GetPosInfiniteHeart() => PlaceOf(imgHeart);

    Destination PlaceOf(Image? icon) => icon?.Node ?? Node;

    public void ScaleIconCoin() => Bump(iconCoin.Node, 0.2f);
    public void ScaleIconGem() => Bump(iconGem.Node, 0.2f);
    public void ScaleAllBooster() => Bump(imgAllBoosts.Node, 0.2f);
    public void ZoomCoinTopbar() => Bump(txtCoin.Node, 0.4f);
    public void ZoomGemTopbar() => Bump(txtGem.Node, 0.4f);
    public void ZoomHeartTopBar() => Bump(imgHeart.Node, 0.4f);
    public void BounceCoinBar() => Bump(iconCoin.Node, 0.1f);

    /// <summary>One that lands during the last one's jump begins a new one.</summary>
    static void Bump(Node? node, float seconds)
    {
        if (node == null) return;
        Tween.KillAll(node);
        node.LocalScale = Vector3.One;
        node.ScaleTo(seconds / 2, 1.2f).Loop(2, back: true).InRealTime();
    }

    public void EmitGotCoinEffect() => particleGotCoin.Play();

    /// <summary>Slides in from above. Whoever asks for it meanwhile waits for the same slide.</summary>
    public void PlayAnimMove(Action? onCompleted)
    {
        if (slide is not { IsActive: true })
        {
            rootRect.AnchorOffset = place + distanceAnchoredPos;
            slide = rootRect.MoveAnchored(durationMoveAnchoredPos, place.X, place.Y).Eased(Ease.OutBack);
        }
        slide.Finally(() => onCompleted?.Invoke());
    }
}
