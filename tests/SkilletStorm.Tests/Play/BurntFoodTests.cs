/*
 * Sets a kitchen part to a given state, taps it and compares what stays behind with what flies to
 * the bin. Food on its way hangs below ServeFoodParentTransform, so the number of children there
 * tells how much is flying. No time passes between the tap and the first check, because the part
 * has to change within the tap itself.
 */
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
        // The flight must be over within 0.3 seconds and leave no node behind.
        game.Stage.Advance(0.3);
        Assert.Equal(0, flying.ChildCount);
    }

    /// <summary>Only what is thrown away flies: a plate shows at once what it got.</summary>
    [Theory]
    [InlineData("Grill", "cooked", USER_INTERACTION_TYPE.POINTER_DOWN, "empty", "Burger", 0)]
    [InlineData("Grill", "cooked", USER_INTERACTION_TYPE.DOUBLE_CLICK, "empty", "bun", 1)]
    [InlineData("Plate", "bun", USER_INTERACTION_TYPE.DOUBLE_CLICK, "empty", "empty", 1)]
    public void Food_is_on_the_plate_at_once_and_flies_into_the_bin(string item, string state, USER_INTERACTION_TYPE tap, string left, string plate, int flying)
    {
        using var game = new LevelStage();
        game.Enter(1, 30);
        var kitchen = RestaurantController.Instance!;
        // The bun must lie there before the tap: a single tap on the grill turns it into a Burger,
        // while a double click leaves it as it was. In the last case the plate itself is emptied.
        kitchen.TryGetHierachyItem("Plate")!.GetPart(0).SetState("bun", false, false);
        var part = kitchen.TryGetHierachyItem(item)!.GetPart(0);
        part.SetState(state, false, false);
        part.item.OnTap(tap, part);
        Assert.Equal((left, plate, flying), (part.AnimationNameOrImageCollectionState,
            kitchen.TryGetHierachyItem("Plate")!.GetPart(0).ImageCollectionState, APIManager.Instance.ServeFoodParentTransform!.ChildCount));
    }
}
