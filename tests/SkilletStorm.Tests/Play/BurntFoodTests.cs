using Gameplay;

namespace SkilletStorm.Tests.Play;

public sealed class BurntFoodTests
{
    [Theory]
    [InlineData(1, "Fryer", "burnt")]
    [InlineData(1, "Grill", "burnt")]
    [InlineData(2, "NoodlePot", "burnt")]
    [InlineData(3, "Pan", "burnt")]
    [InlineData(3, "WaffleIron", "burnt")]
    [InlineData(4, "Grill", "burnt")]
    [InlineData(5, "Oven", "charred")]
    public void It_is_seen_on_its_way_to_the_bin_while_the_pot_is_free(int restaurant, string item, string state)
    {
        using var game = new LevelStage();
        game.Enter(restaurant, 30);
        var pot = RestaurantController.Instance!.TryGetHierachyItem(item)!.GetPart(0);
        pot.SetState(state, false, false);
        pot.go.Get<Skeleton>()!.BonePosition("food"); // it has one
        pot.item.OnTap(USER_INTERACTION_TYPE.POINTER_DOWN, pot);
        var flying = APIManager.Instance.ServeFoodParentTransform!;
        Assert.Equal(("empty", 1), (pot.AnimationName, flying.ChildCount));
        game.Stage.Advance(0.3);
        Assert.Equal(0, flying.ChildCount);
    }
}
