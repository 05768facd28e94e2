namespace SkilletStorm;

/// <summary>One spin of the wheel: its price and what each slot holds.</summary>
public sealed class SpinWheelModel
{
    public int price;
    public List<List<GameRewardItem>> listRewardAll = [];
}
