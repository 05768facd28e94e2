/*
 * Plays a card's way from back to front and on to its place. Init resets the card and, after a
 * pause, StartFront turns it and lets it bounce; then a tap on the backdrop makes it fly to
 * endPos, hides it and calls onFinishAction. The flag isActive is set during the pause, the turn
 * and the flight, and taps are ignored meanwhile.
 */
namespace EventSP;

/// <summary>A new card in the middle of the screen: it turns over, and a tap sends it to its place.</summary>
public sealed class CardTurnOver : Component
{
    const float Dim = 0.8f, Waits = 1, Fades = 0.5f, Flies = 1, EdgeOn = 0.001f;

    [FromTemplate] Button blurBtn = null!;
    [FromTemplate] Image mFront = null!, mBack = null!;
    [FromTemplate] Node root = null!, flare = null!, txtTap = null!;

    /// <summary>Half a turn.</summary>
    [FromTemplate] float mTime = 0.3f;

    Node? endPos;
    Action? onFinishAction;

    /// <summary>Still turning.</summary>
    public bool isActive { get; private set; }

    protected override void OnCreated() => blurBtn.Clicked.Add(OnClickBlur);

    public void Init(Action onFinish, Sprite? back, Sprite? front, Node endPos)
    {
        (onFinishAction, this.endPos, isActive) = (onFinish, endPos, true);
        (mBack.Sprite, mFront.Sprite) = (back, front);
        Node.Active = flare.Active = blurBtn.Node.Active = true;
        txtTap.Active = false;
        blurBtn.Node.Get<Image>()!.Alpha = Dim;
        // An earlier flight leaves the root moved and scaled, so both are put back before the card
        // is shown again.
        root.LocalScale = Vector3.One;
        root.AnchorOffset = Vector2.Zero;
        Narrow(mFront.Node, EdgeOn);
        Narrow(mBack.Node, 1);
        Tween.Delay(Waits, StartFront).For(this).InRealTime();
    }

    /// <summary>
    /// A face at EdgeOn or narrower is switched off, so only the side that is turned to the player
    /// is drawn.
    /// </summary>
    static void Narrow(Node face, float width)
    {
        face.LocalScale = new(width, 1, 1);
        face.Active = width > EdgeOn;
    }

    /// <summary>
    /// The tap is accepted once the bounce is over: with the default mTime that is 0.6 seconds of
    /// turning plus 0.4 of bouncing.
    /// </summary>
    public void StartFront()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Goal_In);
        Turn(mBack.Node, mFront.Node).Then(root.ScaleTo(0.2f, 1.2f)).Then(root.ScaleTo(0.15f, 0.9f)).Then(root.ScaleTo(0.05f, 1)).Finally(() =>
        {
            isActive = false;
            txtTap.Active = true;
        });
    }

    public void StartBack() => Turn(mFront.Node, mBack.Node).Finally(() => isActive = false);

    /// <summary>One side gets narrow, then the other one wide.</summary>
    Sequence Turn(Node from, Node to)
    {
        isActive = true;
        var turn = new Sequence().Then(Tween.Value(mTime, 1, EdgeOn, width => Narrow(from, width))).Then(Tween.Value(mTime, EdgeOn, 1, width => Narrow(to, width)));
        turn.For(this).InRealTime();
        return turn;
    }

    void OnClickBlur()
    {
        if (isActive || endPos is not { } place) return;
        isActive = true;
        txtTap.Active = flare.Active = false;
        blurBtn.Node.Get<Image>()!.FadeTo(Fades, 0).InRealTime();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        // The scale that makes the front as wide as its place: 150 over a front of 300 gives 0.5.
        var (target, size) = (place.WorldPosition, place.Size.X / mFront.Node.Size.X);
        root.MoveWorld(Flies, target.X, target.Y).Eased(Ease.InOutQuad).InRealTime();
        // Takes as long as the move, so its end also stands for the landing.
        root.ScaleTo(Flies, size).InRealTime().Finally(() =>
        {
            isActive = Node.Active = false;
            if (this.IsAlive()) onFinishAction?.Invoke();
        });
    }
}
