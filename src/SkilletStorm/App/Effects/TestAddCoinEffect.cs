namespace SkilletStorm;

/// <summary>Tries out the flight of a reward, from a node of a test scene.</summary>
public sealed class TestAddCoinEffect : Component
{
    public REWARD_TYPE rewardType;
    public int RestID = 1;
    public Vector2 deltaP;
    public Node? target;
    public float scaleFrom = 0.2f, scaleTo = 1.1f;

    [FromTemplate] public void Test()
    {
        var end = (target ?? TopbarMap.Instance.iconCoin!.Node).WorldPosition;
        RewardEffectController.Create(new GameRewardItem { type = (int)rewardType, quantity = 10, resId = RestID }, null, Node.WorldPosition, end, deltaP,
            scaleFrom, scaleTo);
    }
}
