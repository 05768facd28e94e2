/*
 * Brings a gift box in and leaves its opening to GiftBoxRewardAnimation. StartOpenBox must come
 * first, as it stores the type and both callbacks. BoxFlight then starts the idle loop through one
 * callback and OpenGiftBox through the other, and events in the open animation run the stored
 * actions.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>A gift box that flies in, opens, and stays open until the player has taken its rewards.</summary>
public sealed class GiftBoxReward : Component
{
    [FromTemplate] GiftBoxRewardAnimation giftBoxAnimation = null!;
    [FromTemplate] Node objStarEffect = null!;
    [FromTemplate] float scaleTarget = 1, scaleTargetDuration = 0.6f;

    public GiftBoxType GiftBoxType { get; private set; }

    public void StartOpenBox(IReadOnlyList<Route> routes, Action showReward, Action? onCompleted, float speedModifier, GiftBoxType type)
    {
        // Kept because the flight's callbacks and Close need it later to pick the animation of the
        // right variant.
        GiftBoxType = type;
        Open();
        objStarEffect.Active = false;
        giftBoxAnimation.SetShowRewardAction(showReward);
        giftBoxAnimation.SetEndOpenEvent(onCompleted);
        BoxFlight.Start(this, routes, scaleTarget, scaleTargetDuration, speedModifier, () => giftBoxAnimation.PlayIdleAnim(GiftBoxType), OpenGiftBox);
    }

    public void OpenGiftBox()
    {
        objStarEffect.Active = true;
        giftBoxAnimation.PlayOpenAnim(GiftBoxType);
    }

    /// <summary>Grows once more, as it did when it came.</summary>
    public void ReplayScale()
    {
        var setup = RouteController.Instance.RouteGameRewardSetup;
        if (setup?.ScaleOrigin is { } first) Node.ScaleTo(first.Duration, first.Value).Eased(first.EaseType);
        if (setup?.ScaleTarget is { } second) Node.ScaleTo(second.Duration, second.Value).Eased(second.EaseType);
    }

    public void Open() => Node.Active = true;

    /// <summary>
    /// The node stays active here; only the animation hides the box.
    /// </summary>
    public void Close() => giftBoxAnimation.PlayHideAnim(GiftBoxType);
}
