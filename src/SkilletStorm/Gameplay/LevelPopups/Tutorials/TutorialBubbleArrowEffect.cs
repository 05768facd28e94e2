namespace Gameplay;

/// <summary>The arrow that asks to tap on. Who does not see it for a while sees it grow, and then a hand.</summary>
public sealed class TutorialBubbleArrowEffect : Component
{
    const float START_EFFECT_TIME = 3, START_EFFECT_HAND_TIME = 5, Large = 1.3f;

    [FromTemplate] Node hand = null!;

    protected override void OnEnabled()
    {
        Schedule(Grow, START_EFFECT_TIME);
        Schedule(ShowHand, START_EFFECT_HAND_TIME);
    }

    protected override void OnDisabled()
    {
        UnscheduleAll();
        Tween.KillAll(Node);
        Node.LocalScale = Vector3.One;
        hand.Active = false;
    }

    void Grow() => Node.ScaleTo(0.5f, Large).Loop(-1, back: true).InRealTime();
    void ShowHand() => hand.Active = true;
}
