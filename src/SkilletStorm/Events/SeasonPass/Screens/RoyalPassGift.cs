namespace RoyalPass;

/// <summary>One reward of a gift, with its picture and amount.</summary>
public sealed class RoyalPassGift : Component
{
    public GameRewardItem? gameRewardItem { get; private set; }

    public void Init(GameRewardItem reward)
    {
        gameRewardItem = reward;
        RewardCell.Fill(Node, reward);
    }
}
