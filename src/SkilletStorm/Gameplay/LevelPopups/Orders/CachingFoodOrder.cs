using Gameplay;

namespace SkilletStorm;

/// <summary>The pictures of dishes in orders and on their way to them.</summary>
public sealed partial class CachingFoodOrder : SingletonPersistent<CachingFoodOrder>
{
    /// <summary>Seconds from the kitchen to the customer.</summary>
    public const float TimeFoodFlyFromTableToBubble = 0.25f;

    readonly Dictionary<string, Node> ListFoodCaching = [];
    Dictionary<string, Node?>? dicFoodServe;

    /// <summary>A dish shrinks on its way.</summary>
    [FromTemplate] Vector3 scaleStart = new(1.4f, 1.4f, 1);

    /// <summary>The dishes as their upgrades make them look.</summary>
    public Dictionary<string, Sprite>? dicSpriteFood { get; private set; }

    public void OnSetupLevel()
    {
        if (dicSpriteFood is not { Count: > 0 }) dicSpriteFood = LoadRestaurantManager.Instance.GetBubbleSprites(GameplayManager.CurrentRestaurant);
        if (dicFoodServe is not { Count: > 0 }) dicFoodServe = LoadRestaurantManager.Instance.GetGameplaySupportObject(GameplayManager.CurrentRestaurant);
    }

    /// <summary>To be copied. Null when the dish is not on this menu.</summary>
    public Node? LoadFoodFromCache(string foodName)
    {
        if (ListFoodCaching.TryGetValue(foodName, out var ready)) return ready;
        if (dicFoodServe?.GetValueOrDefault(foodName) is not { } template)
        {
            StageLog.Error("food order not contain key " + foodName);
            return null;
        }
        template.Get<LoadFoodSupport>()?.StartLoadImageFood();
        return ListFoodCaching[foodName] = template;
    }

    /// <summary>Puts a dish into a slot of an order.</summary>
    public void CreateFoodOrder(string foodName, Node parent)
    {
        if (Create(foodName, parent) is not { } dish) return;
        dish.LocalScale = Vector3.One;
        dish.LocalPosition = Vector3.Zero;
    }

    Node? Create(string foodName, Node? parent)
    {
        if (LoadFoodFromCache(foodName) is not { } template || !parent.IsAlive()) return null;
        var dish = template.Copy(parent);
        dish.Name = foodName;
        return dish;
    }

    /// <summary>A served dish flies to its customer.</summary>
    public void CreateFoodToMove(string foodName, Vector3 startPoint, Vector3 endPoint, Action? onComplete)
    {
        if (Create(foodName, APIManager.Instance.ServeFoodParentTransform) is not { } dish)
        {
            onComplete?.Invoke();
            return;
        }
        dish.WorldPosition = startPoint;
        dish.LocalScale = scaleStart;
        dish.ScaleTo(TimeFoodFlyFromTableToBubble, Vector3.One);
        dish.MoveWorld(TimeFoodFlyFromTableToBubble, endPoint.X, endPoint.Y).Finally(() =>
        {
            onComplete?.Invoke();
            dish.Destroy();
        });
    }

    /// <param name="all">The restaurant goes; otherwise only the looks of its dishes changed.</param>
    public void ClearCacheFoodOrder(bool all)
    {
        ListFoodCaching.Clear();
        dicSpriteFood?.Clear();
        dicSpriteFood = null;
        if (all) dicFoodServe = null;
    }
}
