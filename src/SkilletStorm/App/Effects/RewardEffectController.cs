/*
 * Copies a reward icon from a template onto the popup canvas and flies it along a curve with one
 * bend to its counter. The long Create puts the bend and both sizes into static fields and calls
 * the short one, whose Init sorts the layers, samples the path and starts the tweens with those
 * values. When the flight ends, the caller's callback runs, and the copy destroys itself shortly
 * after.
 */
namespace SkilletStorm;

/// <summary>One reward's icon that flies on a curve, with sparks behind it, and ends.</summary>
public sealed class RewardEffectController : Component
{
    const string Template = "Prefabs/UI/Common/reward_effect";
    const float FlightSeconds = 1, StaysSeconds = 0.2f, LeastBend = 0.1f;
    const int PathPoints = 5;

    /// <summary>Where the curve bends, in parts of the way, and the icon's size at both ends.</summary>
    static Vector2 deltaP1;
    static float scaleFrom = 0.2f, scaleTo = 1.1f;

    public Image imgIcon = null!;
    public Label txtRewards = null!;
    public List<Particles> particleSystemRenderers = [];

    readonly Vector3[] vector3 = new Vector3[PathPoints];
    Canvas canvasRenderer = null!, imgIconCanvas = null!;
    Action? onAnimationEnd;

    /// <summary>
    /// The static values outlive every copy, so they are put back when the stage stops. A zero bend
    /// lies on the start point.
    /// </summary>
    static RewardEffectController() => StageHost.Stopped += () => (deltaP1, scaleFrom, scaleTo) = (Vector2.Zero, 0.2f, 1.1f);

    /// <summary>
    /// The bend and sizes stay set after this call, so a later call of the short overload flies
    /// with them too.
    /// </summary>
    public static void Create(GameRewardItem rewardItem, Action? onEnd, Vector3 start, Destination end, Vector2 deltaP1, float scaleFrom, float scaleTo)
    {
        (RewardEffectController.deltaP1, RewardEffectController.scaleFrom, RewardEffectController.scaleTo) = (deltaP1, scaleFrom, scaleTo);
        Create(rewardItem, onEnd, start, end);
    }

    /// <summary>What has been paid flies from a button to its counters, which follow when it lands.</summary>
    public static void FlyToCounters(List<GameRewardItem> paid, Node from)
    {
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        // Each reward gets its own copy and callback, so the currency event is raised once per
        // landing, not once per list.
        foreach (var reward in paid)
            Create(reward, () => DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0), from.WorldPosition,
                EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)reward.type), new(0.2f, 0.3f), 0.6f, 0.6f);
    }

    /// <summary>
    /// Without the template or its component Init is not reached, and onEnd does not run.
    /// </summary>
    public static void Create(GameRewardItem rewardItem, Action? onEnd, Vector3 start, Destination end) =>
        Content.Get<Node>(Template)?.Copy(PopupManager.Instance.uiCanvas!.Node).Get<RewardEffectController>()?.Init(rewardItem, onEnd, start, end);

    /// <summary>
    /// Must have run before Init, because Sort writes to both canvases.
    /// </summary>
    protected override void OnCreated()
    {
        canvasRenderer = Node.GetOrAdd<Canvas>();
        imgIconCanvas = imgIcon.Node.GetOrAdd<Canvas>();
    }

    public void Init(GameRewardItem rewardItem, Action? onEnd, Vector3 start, Destination end)
    {
        // The sprite comes through a callback, and no later step here needs it to be set.
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(rewardItem, false), sprite => imgIcon.Sprite = sprite);
        txtRewards.Text = UIUtils.GetPrefixTextItem(rewardItem.type) + rewardItem.quantity.ToShown();
        txtRewards.Node.Active = false;
        // Fly takes the scale that the node has by then as its full size, so parent and reset come
        // before it.
        Node.SetParent(PopupManager.Instance.uiCanvas!.Node);
        UIUtils.Reset(Node);
        onAnimationEnd = onEnd;
        Sort();
        // Fills the point array that Fly reads, so it has to come first.
        FindPath(start, end);
        Fly(end);
    }

    /// <summary>Above all popups: the sparks, then the icon.</summary>
    void Sort()
    {
        // With a popup order of 10 and two spark systems, the canvas gets 11, the sparks 12 and
        // 13, and the icon 14.
        var order = PopupManager.popupOrderInLayer + 1;
        (canvasRenderer.Layer, canvasRenderer.Order) = (PopupManager.UI_LAYER, order);
        foreach (var sparks in particleSystemRenderers) sparks.Sort(PopupManager.UI_LAYER, ++order);
        (imgIconCanvas.Layer, imgIconCanvas.Order) = (PopupManager.UI_LAYER, order + 1);
    }

    void FindPath(Vector3 start, Vector3 end)
    {
        // The distances are absolute, so a positive part bends to the right of and above the start
        // wherever the end lies. From (0, 0) to (4, 0) with parts (0.2, 0.3), the bend is at (0.8,
        // 0.03): the height difference of 0 counts as 0.1.
        var bend = new Vector3(
            start.X + Math.Max(Math.Abs(start.X - end.X), LeastBend) * deltaP1.X,
            start.Y + Math.Max(Math.Abs(start.Y - end.Y), LeastBend) * deltaP1.Y, 0);
        // Samples at 0, 0.25, 0.5, 0.75 and 1, so the first point is the start and the last the
        // end. The float divisor prevents integer division.
        for (var i = 0; i < PathPoints; i++) vector3[i] = Bezier.Bezier2(start, bend, end, i / (PathPoints - 1f)) with { Z = 0 };
    }

    void Fly(Destination end)
    {
        Node.WorldPosition = vector3[0];
        // Read before the node shrinks; otherwise the final size would be a part of the small one,
        // 0.2 * 1.1 instead of 1.1.
        var full = Node.LocalScale;
        Node.LocalScale = full * scaleFrom;
        Node.ScaleTo(FlightSeconds, full * scaleTo);
        Node.Follow(FlightSeconds, Curve.Through(vector3), end).Finally(() =>
        {
            onAnimationEnd?.Invoke();
            Tween.Delay(StaysSeconds, Dispose).For(this).InRealTime();
        });
    }

    /// <summary>
    /// The path sets world positions, so the local depth is held at 0 in every frame.
    /// </summary>
    protected override void OnFrame() => Node.SetLocalZ(0);

    public void Dispose() => Node.Destroy();

    /// <summary>Where a reward goes on the map: what has no counter goes to the shop.</summary>
    public static Vector3 GetTargetPos(REWARD_TYPE type)
    {
        var bar = TopbarMap.Instance;
        var icon = !bar.IsAlive() ? null : type switch
        {
            REWARD_TYPE.COIN => bar.iconCoin,
            REWARD_TYPE.GEM => bar.iconGem,
            REWARD_TYPE.HEART or REWARD_TYPE.HEART_ONE => bar.imgHeart,
            _ => null,
        };
        // A missing bar and a type without an icon both fall through to the shop button; without
        // that, the result is zero.
        if (icon != null) return icon.Node.WorldPosition;
        var map = WorldMapUIController.Instance;
        return map.IsAlive() && map.storeBtnCtrl is { } store ? store.Node.WorldPosition : Vector3.Zero;
    }
}
