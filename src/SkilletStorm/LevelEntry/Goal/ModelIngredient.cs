namespace SkilletStorm;

/// <summary>The toppings that appear in a restaurant, level by level.</summary>
public sealed class ModelIngredient
{
    public int res_id;
    public List<ItemIngredient> list_food = [];
}

public sealed class ItemIngredient
{
    public int level;
    public List<string> topping = [];
}
