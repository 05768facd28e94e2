namespace SkilletStorm;

/// <summary>For trying out the flight of a reward: put it into a template, with a button that calls <see cref="Fly"/>.</summary>
public sealed class TestAddCoinEffect : Component
{
    public REWARD_TYPE rewardType;
    public int RestID = 1;
    public Vector2 deltaP;

    /// <summary>The coins of the top bar without it.</summary>
    public Node? target;
    public float scaleFrom = 0.2f, scaleTo = 1.1f;

    [FromTemplate]
    public void Fly() => RewardEffectController.Create(new() { type = (int)rewardType, quantity = 10, resId = RestID }, null, Node.WorldPosition,
        target?.WorldPosition ?? EffectManager.Instance.GetFlyEndPos(REWARD_TYPE.COIN), deltaP, scaleFrom, scaleTo);
}
