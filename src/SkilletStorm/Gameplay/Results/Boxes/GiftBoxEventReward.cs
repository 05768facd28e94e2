/*
 * Runs the opening of one box as a chain of callbacks. StartOpenBox clears the stage and hands the
 * routes to BoxFlight; its last callback, OnArrived, shows the title and starts the jump. The end
 * of the jump leads through GiftBoxEventAnimation to OnOpened, which swaps the closed box for the
 * open one and calls showReward. Dim and OnPlayAnimationStart, called from outside, take the scene
 * apart again. HasHint and activeImgTitle are read late in that chain, so they can still be
 * changed while the box flies.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>The box of most rewards: it flies in, jumps and bursts into light, out of which the rewards come.</summary>
public sealed class GiftBoxEventReward : Component
{
    const float HintAfter = 1.5f, HintFades = 0.5f, DimSeconds = 0.6f;

    /// <summary>Whether the congratulations show.</summary>
    [NonSerialized] public bool activeImgTitle = true;

    [FromTemplate] Node bigBox = null!, imgFlare = null!, particleRoot = null!;
    [FromTemplate] Image imgBox = null!;
    [FromTemplate] Group txtTapAnyWhere = null!;
    [FromTemplate] Node imgCongratulationText = null!;
    [FromTemplate] Motions congratsAnimation = null!;
    [FromTemplate] GiftBoxEventAnimation giftBoxEventAnimation = null!;
    [FromTemplate] float scaleTarget = 1, scaleTargetDuration = 0.6f;

    readonly List<Particles> particleRenderers = [];
    Action? onShowRewardAction;

    /// <summary>Whether its own button fades in. A click anywhere takes the rewards too.</summary>
    public bool HasHint { get; private set; } = true;

    protected override void OnCreated() => Node.AllBelow(particleRenderers, true);

    public void StartOpenBox(IReadOnlyList<Route> routes, Action showReward, Action? onCompleted, float speedModifier, GiftBoxType typeGift)
    {
        onShowRewardAction = showReward;
        Node.Active = giftBoxEventAnimation.Node.Active = true;
        imgCongratulationText.Active = false;
        txtTapAnyWhere.Node.Active = false;
        // The popup order is read at each opening, so the sparks get the order that holds at that
        // moment.
        foreach (var sparks in particleRenderers) sparks.Sort(PopupManager.UI_LAYER, PopupManager.popupOrderInLayer);
        BoxFlight.Start(this, routes, scaleTarget, scaleTargetDuration, speedModifier, () => imgFlare.Active = false, OnArrived);
    }

    void OnArrived()
    {
        imgFlare.Active = true;
        imgCongratulationText.Active = activeImgTitle;
        congratsAnimation.Play("Open");
        giftBoxEventAnimation.SetFinshAnimationCallBack(OnOpened);
        giftBoxEventAnimation.Jump();
    }

    void OnOpened()
    {
        particleRoot.Active = true;
        giftBoxEventAnimation.Node.Active = false;
        bigBox.Active = true;
        onShowRewardAction?.Invoke();
        Tween.Delay(HintAfter, () =>
        {
            // Checked when the wait ends: if the rewards were taken within the 1.5 seconds, Dim
            // has cleared HasHint and the hint stays away.
            if (!HasHint) return;
            txtTapAnyWhere.Alpha = 0;
            txtTapAnyWhere.Node.Active = true;
            txtTapAnyWhere.FadeTo(HintFades, 1);
        }).For(this).InRealTime();
    }

    /// <summary>The player has taken the rewards: the light behind them goes out with the veil.</summary>
    public void Dim()
    {
        bigBox.GetOrAdd<Group>().FadeTo(DimSeconds, 0);
        HasHint = txtTapAnyWhere.Node.Active = false;
    }

    /// <summary>The rewards fly off.</summary>
    public void OnPlayAnimationStart()
    {
        congratsAnimation.Play("Close");
        txtTapAnyWhere.Node.Active = false;
        bigBox.Active = false;
    }

    public void Setup(BoxTypeEvent look) => RirarerEdedu.EventManager.LoadSprite(GetBoxName(look), sprite =>
    {
        // The box may be gone by the time the sprite arrives, and a missing sprite keeps the
        // present picture.
        if (!imgBox.IsAlive() || sprite == null) return;
        imgBox.Sprite = sprite;
        imgBox.UseSpriteSize();
    });

    public static string GetBoxName(BoxTypeEvent look) => look switch
    {
        BoxTypeEvent.Chest_2 => "box2",
        BoxTypeEvent.Chest_3 => "box3",
        BoxTypeEvent.Box_1 => "hopqua1",
        BoxTypeEvent.Box_2 => "hopqua2",
        BoxTypeEvent.Box_3 => "hopqua3",
        _ => "box1",
    };

    /// <summary>
    /// Has an effect only before the hint appears; one that already shows is hidden by Dim or
    /// OnPlayAnimationStart.
    /// </summary>
    public void DisableHint() => HasHint = false;

    /// <summary>
    /// Hiding the node is not enough before the box has landed, as OnArrived sets it again from the
    /// flag.
    /// </summary>
    public void DisableCongratulations()
    {
        imgCongratulationText.Active = false;
        activeImgTitle = false;
    }
}
