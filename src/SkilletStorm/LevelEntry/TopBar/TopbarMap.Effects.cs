namespace SkilletStorm;

// Rewards that land make the bar jump.
public sealed partial class TopbarMap
{
    public Vector3 GetPosCoin() => PlaceOf(iconCoin);
    public Vector3 GetPosGem() => PlaceOf(iconGem);
    public Vector3 GetPosInfiniteHeart() => PlaceOf(imgHeart);

    Vector3 PlaceOf(Image? icon) => (icon?.Node ?? Node).WorldPosition;

    public void ScaleIconCoin() => Bump(iconCoinScale);
    public void ScaleIconGem() => Bump(iconGemScale);
    public void ScaleAllBooster() => Bump(iconAllBoosterScale);

    static void Bump(Motions? icon) => icon?.Play("Bump");

    public void ZoomCoinTopbar() => Pulse(txtCoin.Node);
    public void ZoomGemTopbar() => Pulse(txtGem.Node);
    public void ZoomHeartTopBar() => Pulse(imgHeart?.Node);

    static void Pulse(Node? node)
    {
        if (node == null || Tween.IsMoving(node)) return;
        node.ScaleTo(PulseSeconds, node.LocalScale + new Vector3(0.2f, 0.2f, 0)).Loop(2, back: true);
    }

    public void BounceCoinBar()
    {
        if (btnAddCoin == null) return;
        Tween.KillAll(btnAddCoin.Node);
        btnAddCoin.Node.LocalScale = Vector3.One;
        btnAddCoin.Node.ScaleTo(BounceSeconds, new Vector3(1.2f, 1.2f, 1)).Loop(2, back: true);
    }

    public void EmitGotCoinEffect() => particleGotCoin?.Play();

    /// <summary>Slides in from above.</summary>
    public void PlayAnimMove(Action? onCompleted)
    {
        Tween.KillAll(rootRect);
        rootRect.AnchorOffset = place + distanceAnchoredPos;
        rootRect.MoveAnchored(durationMoveAnchoredPos, place.X, place.Y).Eased(Ease.OutBack).OnDone(() => onCompleted?.Invoke());
    }
}
