namespace SkilletStorm;

/// <summary>Stands on the template of a dish, whose images are named after the sprites that they show.</summary>
public sealed class LoadFoodSupport : Component
{
    /// <summary>All images below it, if none are given.</summary>
    public List<Image> imgFood = [];

    /// <summary>Images without a picture of their name keep what they have.</summary>
    public void StartLoadImageFood()
    {
        if (imgFood.Count == 0) Node.AllBelow(imgFood, true);
        foreach (var image in imgFood)
            if (image.Node.Active && CachingFoodOrder.Instance.dicSpriteFood?.GetValueOrDefault(image.Node.Name) is { } sprite) image.Sprite = sprite;
    }
}
