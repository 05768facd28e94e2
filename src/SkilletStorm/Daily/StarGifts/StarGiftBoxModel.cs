namespace SkilletStorm;

/// <summary>A gift box for a number of stars.</summary>
public sealed class StarGiftBoxModel
{
    public GameRewards? rewards;
    public int requireStar;
    public int stage;
    public int giftId;
}
