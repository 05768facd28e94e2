namespace SkilletStorm;

/// <summary>Rises from a step that was claimed, and is gone.</summary>
public sealed class FxRewardAchievement : Component
{
    const float Rises = 100, Seconds = 1;

    public void OnPlayEffect()
    {
        Node.Active = true;
        Node.MoveAnchored(Seconds, y: Node.AnchorOffset.Y + Rises).InRealTime().OnDone(() => Node.Destroy());
    }
}
