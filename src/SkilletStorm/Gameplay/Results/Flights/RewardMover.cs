namespace SkilletStorm;

/// <summary>Carries a reward from one node to another on a bow. Both may move meanwhile.</summary>
public sealed class RewardMover : Component
{
    const float SparksAfter = 0.2f;

    [FromTemplate] Image imgReward = null!;
    [FromTemplate] Label txtNumber = null!;
    [FromTemplate] Node objFx = null!;

    /// <summary>How far the bow leaves the straight way at its middle, and where it ends beside the target.</summary>
    [FromTemplate] Vector2 lerpOffset, offsetMove;

    public void DoMove(Node startPos, Node target, float timeMove, GameRewardItem? reward, Action? onFinish)
    {
        if (reward != null)
        {
            txtNumber.Text = reward.quantity.ToShown();
            ItemMover.ShowIcon(imgReward, reward);
        }
        Node.WorldPosition = startPos.WorldPosition;
        Tween.Value(timeMove, 0, 1, t => Node.WorldPosition = new(
            Vector2.Lerp(startPos.WorldPosition.Flat(), target.WorldPosition.Flat() + offsetMove, t) + lerpOffset * lerpCurve(t), 0)).Eased(Ease.Linear).For(this);
        Tween.Delay(SparksAfter, () => objFx.Active = true).For(this).InRealTime();
        Tween.Delay(timeMove).For(this).InRealTime().Finally(() =>
        {
            onFinish?.Invoke();
            Node.Destroy();
        });
    }

    static float lerpCurve(float t) => 4 * t * (1 - t);
}
